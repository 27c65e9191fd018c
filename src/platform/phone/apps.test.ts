import { expect, test, vi } from 'vitest'

const onPhone = vi.hoisted(() => ({ url: '' }))
vi.mock('@capacitor/app-launcher', () => ({
  AppLauncher: {
    async canOpenUrl({ url }: { url: string }) {
      if (url.startsWith('com.baidu')) throw new Error('the system does not say')
      return { value: url === onPhone.url }
    },
  },
}))

test.each([
  ['android', 'com.tencent.mm'],
  ['ios', 'weixin://'],
] as const)('the app finds a messenger on %s', async (platform, url) => {
  vi.resetModules()
  const { hasApp, lookForApps } = await import('./apps')
  onPhone.url = url
  await lookForApps(platform)
  expect([hasApp('wechat'), hasApp('qq')]).toEqual([true, false])
})
