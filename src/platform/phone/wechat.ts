import { App } from '@capacitor/app'
import { Capacitor } from '@capacitor/core'
import { CapacitorWechat, type CapacitorWechatPlugin } from '@capgo/capacitor-wechat'
import { accounts } from './accounts'

/** Whether this build can use WeChat. On an iPhone, that also needs a link by which WeChat returns to the app. */
export const hasWechat = () => Boolean(accounts.wechat && (accounts.wechatLinks || Capacitor.getPlatform() !== 'ios'))

let started: Promise<void> | undefined

/** Calls WeChat's plugin. The plugin starts at the first call, because it must not run before the user has agreed to the terms. */
export async function askWechat<T>(ask: (messenger: CapacitorWechatPlugin) => Promise<T>) {
  if (!hasWechat()) throw new Error('no account with WeChat')
  started ??= CapacitorWechat.initialize({
    appId: accounts.wechat,
    universalLink: accounts.wechatLinks && `https://${accounts.wechatLinks}/`,
  })
  await started.catch(error => {
    started = undefined
    throw error
  })
  return ask(CapacitorWechat)
}

/** The longest time in ms between the return to the app and the messenger's answer. The app may become inactive once more in between. */
const PATIENCE = 3000

/** Waits for the messenger's answer. If the user returns without tapping a button there, no answer comes, and this fails. */
export function orReturn<T>(answer: Promise<T>) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let fail: (error: Error) => void
  const returned = new Promise<never>((_, reject) => (fail = reject))
  const listener = App.addListener('appStateChange', ({ isActive }) => {
    clearTimeout(timer)
    if (isActive) timer = setTimeout(() => fail(new Error('no answer from the messenger')), PATIENCE)
  })
  return Promise.race([answer, returned]).finally(() => {
    clearTimeout(timer)
    void listener.then(heard => heard.remove())
  })
}
