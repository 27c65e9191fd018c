import { CapacitorWechat, type CapacitorWechatPlugin } from '@capgo/capacitor-wechat'
import { accounts } from './accounts'

let started: Promise<void> | undefined

/** Asks something of WeChat. It begins only then, since nothing of it may run before the user has agreed to the terms. */
export async function askWechat<T>(ask: (messenger: CapacitorWechatPlugin) => Promise<T>) {
  if (!accounts.wechat) throw new Error('no account with WeChat')
  started ??= CapacitorWechat.initialize({ appId: accounts.wechat, universalLink: accounts.wechatLinks && `https://${accounts.wechatLinks}/` })
  await started.catch(error => {
    started = undefined
    throw error
  })
  return ask(CapacitorWechat)
}
