import type { JobRecord } from '@/api/jobs'
import { clipboard, share, systemDialog, toast, usePage } from '@/platform'
import { copyText } from '@/util/copy'
import { openTopicWeb } from '@/util/navigate'
import { unbroken } from '@/util/phones'

/**
 * Some jobs take applications elsewhere: in a mini program, on a web page, by telephone or in a messenger. The returned function opens that
 * way, and returns whether the job has one.
 */
export function useWays(job: () => Pick<JobRecord, 'send_type' | 'email'>, count: () => void) {
  const page = usePage()

  async function toMiniProgram(program: string) {
    if (!(await page.live(systemDialog({ content: '本职位来源于第三方平台，是否跳转至第三方平台查看职位？' })))) return
    if (await page.live(share.openMiniProgram({ id: program, path: '' }))) return count()
    await clipboard.write(program).then(
      () => toast('微信小程序没有打开，链接已复制'),
      () => {},
    )
  }

  async function offerCopy(invitation: string, number: string) {
    if (!(await page.live(systemDialog({ content: `${invitation}  ${unbroken(number)}`, confirmText: '复制' })))) return
    count()
    await copyText(number)
  }

  return async () => {
    const { send_type, email } = job()
    const address = typeof email === 'string' ? email : email.short_link
    if (send_type === '2' || send_type === '6') await toMiniProgram(address)
    else if (send_type === '3') await openTopicWeb(address)
    else if (send_type === '4') await offerCopy('请拨打下方电话进行报名', address)
    else if (send_type === '5') await offerCopy('请添加下方微信进行报名', address)
    else return false
    return true
  }
}
