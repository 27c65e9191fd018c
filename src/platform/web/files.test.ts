// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { pick } from './files'

/** The user chooses a file in one of the open pickers. `at` is its number, from 0. */
function choose(at: number, name: string) {
  const field = document.querySelectorAll<HTMLInputElement>('[type=file]')[at]!
  Object.defineProperty(field, 'files', { value: [new File(['%PDF'], name)] })
  field.dispatchEvent(new Event('change'))
}

test.each([true, false])('a file that the user chooses late still counts; the browser reports a closed picker: %s', async tells => {
  vi.useFakeTimers()
  if (!tells) Reflect.deleteProperty(HTMLElement.prototype, 'popover')
  const first = pick({})
  await expect(pick({})).rejects.toThrow('a picker is open') // a second tap
  vi.advanceTimersByTime(2000)
  window.dispatchEvent(new Event('pointerdown'))
  const second = pick({})
  if (tells) await expect(second).rejects.toThrow('a picker is open')
  else choose(1, '证书.pdf')
  choose(0, '简历.pdf')
  expect(await first).toMatchObject([{ name: '简历.pdf' }])
  if (!tells) expect(await second).toMatchObject([{ name: '证书.pdf' }])
})
