import { Refusal } from '@/api/ask'
import { certification, CERTIFICATION, hasRecruiterCard, mayAct, openEmployerSession } from '@/api/employer'
import { earlyPostings } from '@/api/postings'
import { storage, toast } from '@/platform'
import { SEEKER_LOGIN, SessionEnded } from '@/util/session'

const FORM = 'pages/life/companyCertification/certification/index'
const RESULT = 'pages/life/companyCertification/result/index'
const FAILED = '服务器出错，请稍后重试'

type Target = [path: string, query?: Record<string, unknown>]

/** Where an employer goes on, by the code of the company's certification. */
const PAGES: Record<string, Target> = {
  [CERTIFICATION.review]: [RESULT, { status: CERTIFICATION.review }],
  [CERTIFICATION.certified]: ['pages/life/jobListPage/jobListPage'],
  [CERTIFICATION.refused]: [RESULT, { status: CERTIFICATION.refused }],
  [CERTIFICATION.begun]: [FORM],
}

/** A new employer first introduces themselves, then writes a job, and proves the company last. */
async function firstSteps(): Promise<Target> {
  if (!(await hasRecruiterCard())) return ['pages/life/companyCertification/comMessage/index']
  return [(await earlyPostings()) > 0 ? FORM : 'pages/life/postPositon/postPositon']
}

/** Opens an employer's session and finds the page that comes next; nothing where there is none, which the user hears, or where the login is open already. */
export async function nextPage(): Promise<Target | undefined> {
  if (!mayAct() || !storage.get('isAuth_phone')) return [SEEKER_LOGIN]
  let words = '登录企业端失败'
  try {
    await openEmployerSession()
    words = FAILED
    const { status } = await certification()
    if (status === CERTIFICATION.none) return await firstSteps()
    if (!PAGES[status]) toast('暂时没有查到企业的认证进度，请稍后再试')
    return PAGES[status]
  } catch (failure) {
    if (failure instanceof SessionEnded) return
    if (!(failure instanceof Refusal)) return void toast(FAILED)
    toast(words, { icon: 'fail' })
    return [SEEKER_LOGIN]
  }
}
