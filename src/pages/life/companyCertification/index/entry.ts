import { Refusal } from '@/api/ask'
import { certification, CERTIFICATION, hasEmployerSession, hasRecruiterCard, openEmployerSession } from '@/api/employer'
import { earlyPostings } from '@/api/postings'
import { storage, toast } from '@/platform'
import { SEEKER_LOGIN, SessionEnded } from '@/util/session'

const FORM = 'pages/life/companyCertification/certification/index'
const RESULT = 'pages/life/companyCertification/result/index'
const FAILED = '服务器出错，请稍后重试'

type Target = [path: string, query?: Record<string, unknown>]

/** The next page for an employer, by the state of the company's certification. */
const PAGES: Record<string, Target> = {
  [CERTIFICATION.review]: [RESULT, { status: CERTIFICATION.review }],
  [CERTIFICATION.certified]: ['pages/life/jobListPage/jobListPage'],
  [CERTIFICATION.refused]: [RESULT, { status: CERTIFICATION.refused }],
  [CERTIFICATION.begun]: [FORM],
}

/** A new employer fills in their own name, then the first job, and then the company's certification. */
async function firstSteps(): Promise<Target> {
  if (!(await hasRecruiterCard())) return ['pages/life/companyCertification/comMessage/index']
  return [(await earlyPostings()) > 0 ? FORM : 'pages/life/postPositon/postPositon']
}

/** Starts an employer's session and gives the next page. Gives nothing if there is none, after a toast, or if the login is already open. */
export async function nextPage(): Promise<Target | undefined> {
  if (!hasEmployerSession() || !storage.get('isAuth_phone')) return [SEEKER_LOGIN]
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
