import { closeAccount } from '@/api/account'
import { wasDone } from '@/composables/page'
import { device, hideLoading, onBackPress, relaunch, showLoading, storage, systemDialog, usePage } from '@/platform'
import { confirmLoss } from '@/util/modal'
import { signOut, toEmployerEntry } from '@/util/session'

/** How an employer leaves: for today, or with the account and all that the phone keeps of it. */
export function useLeaving() {
  const page = usePage()

  function logOut() {
    signOut()
    void toEmployerEntry()
  }

  const isSure = () =>
    device.platform === 'ios'
      ? systemDialog({
          title: '温馨提示',
          content: '是否注销账户？',
          cancelText: '我再想想',
          confirmText: '立即注销',
          confirmColor: 'var(--danger)',
        })
      : confirmLoss('是否注销账户？', '立即注销')

  let closing = false
  onBackPress(() => closing) // what the phone keeps must go with the account
  async function closeForGood() {
    if (closing || !(await page.live(isSure()))) return
    closing = true
    showLoading()
    const outcome = await page.live(closeAccount())
    hideLoading()
    closing = false
    if (!wasDone(outcome)) return
    storage.clear()
    void relaunch('pages/index/index')
  }

  return { logOut, closeForGood }
}
