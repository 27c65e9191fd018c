import { App } from '@capacitor/app'
import { Capacitor } from '@capacitor/core'
import { CapacitorWechat, type CapacitorWechatPlugin } from '@capgo/capacitor-wechat'
import { accounts } from './accounts'

/** An iPhone takes the messenger only with a link by which it comes back. */
export const hasWechat = () => Boolean(accounts.wechat && (accounts.wechatLinks || Capacitor.getPlatform() !== 'ios'))

let started: Promise<void> | undefined

/** Asks something of WeChat. It begins only then, since nothing of it may run before the user has agreed to the terms. */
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

/** Between the return from the messenger and its answer; on the way it may come and go once more. */
const PATIENCE = 3000

/** Whoever leaves the messenger by another way than its own buttons brings no answer: the wait ends then. */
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
