import { closeAccount } from '@/api/account'
import { device, hideLoading, onBackPress, say, showLoading, systemDialog, usePage } from '@/platform'
import { confirmLoss } from '@/util/modal'
import { wasDone } from './send'

/** Asks before the user signs out or closes the account. Gives whether it was a yes. On an iPhone, the question has the system's style. */
export const agreesToLeave = (question: string, yes: string) =>
  device.platform === 'ios'
    ? systemDialog({ title: '温馨提示', content: question, cancelText: '我再想想', confirmText: yes, confirmColor: 'var(--danger)' })
    : confirmLoss(question, yes)

/**
 * Closes the account for good, after a question. Gives whether it is closed. The page then has to remove the user's data from the phone.
 */
export function useAccountEnd() {
  const page = usePage()
  let closing = false
  onBackPress(() => closing) // the page must stay open, because it removes the user's data from the phone afterwards

  return async () => {
    if (closing || !(await page.live(agreesToLeave('是否注销账户？', '立即注销')))) return false
    closing = true
    showLoading()
    const outcome = await page.live(closeAccount())
    hideLoading()
    closing = false
    const done = wasDone(outcome)
    if (done) say('账户已注销')
    return done
  }
}
