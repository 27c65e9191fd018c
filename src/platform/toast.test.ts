// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { toast } from './toast'

test('if the same message comes again, it stays for its whole time once more', async () => {
  vi.useFakeTimers()
  const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms)
  const isShown = () => !document.querySelector('.van-toast')!.matches('[class*=leave], [style*="display: none"]')
  toast('没有成功，请检查网络后再试')
  await pass(1400)
  toast('没有成功，请检查网络后再试')
  await pass(1400)
  expect(isShown()).toBe(true)
  await pass(200)
  expect(isShown()).toBe(false)
})
