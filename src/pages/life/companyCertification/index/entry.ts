import { askAsEmployer, CERTIFICATION, openEmployerSession } from '@/api/employer'
import { hasSession } from '@/api/seeker'
import { storage, toast } from '@/platform'
import { recordOf, same } from '@/util/records'
import { SEEKER_LOGIN } from '@/util/session'

const FORM = 'pages/life/companyCertification/certification/index'
const RESULT = 'pages/life/companyCertification/result/index'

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
  const card = await askAsEmployer('is_creat_card')
  if (!same(card?.state, 1) || card.message !== '已填写') return ['pages/life/companyCertification/comMessage/index']
  const jobs = await askAsEmployer('position_list', { platform: 'wx', page: 1, page_size: 10, is_certified: 0 })
  return [recordOf(jobs?.data, { count: 0 }).count > 0 ? FORM : 'pages/life/postPositon/postPositon']
}

/** Opens an employer's session and finds the page that comes next; nothing where there is none, or where the login is open already. */
export async function nextPage(): Promise<Target | undefined> {
  const login = (words: string): Target | undefined => {
    if (!hasSession()) return
    toast(words, { icon: 'fail' })
    return [SEEKER_LOGIN]
  }
  if (!hasSession() || !storage.get('isAuth_phone')) return [SEEKER_LOGIN]
  if (!(await openEmployerSession())) return login('登录企业端失败')
  const reply = await askAsEmployer('qy_certified_status')
  if (!same(reply?.state, 1)) return login('服务器出错，请稍后重试')
  const { status } = recordOf(reply.data, { status: '' })
  return status === CERTIFICATION.none ? firstSteps() : PAGES[status]
}
