import { closeAccount } from '@/api/account'
import { device, hideLoading, onBackPress, showLoading, systemDialog, usePage } from '@/platform'
import { confirmLoss } from '@/util/modal'
import { wasDone } from './page'

/** Asks whoever is about to leave whether they mean it; on an iPhone the system does. */
export const meansToLeave = (question: string, yes: string) =>
  device.platform === 'ios'
    ? systemDialog({ title: '温馨提示', content: question, cancelText: '我再想想', confirmText: yes, confirmColor: 'var(--danger)' })
    : confirmLoss(question, yes)

/** Closes the account for good, if the user is sure; answers whether it is gone. What the phone keeps of it is up to the page. */
export function useAccountEnd() {
  const page = usePage()
  let closing = false
  onBackPress(() => closing) // what the phone keeps must go with the account

  return async () => {
    if (closing || !(await page.live(meansToLeave('是否注销账户？', '立即注销')))) return false
    closing = true
    showLoading()
    const outcome = await page.live(closeAccount())
    hideLoading()
    closing = false
    return wasDone(outcome)
  }
}
