import type { ResumeAttachment } from '../../src/api/resumes.ts'
import { SITE_DOMAIN } from '../../src/app/settings.ts'
import { positionsIn } from '../../src/util/jobs.ts'
import { daysAgo } from '../../src/util/time.ts'
import { DAY, HOUR } from '../days.ts'
import { placeOf } from '../places/cities.ts'
import { ofEachUser, resident, type User } from '../users.ts'
import { firstMarketOf } from './market.ts'
import { noticesOf } from './notices.ts'

/** A job or a company that a user has kept or looked at, and the time in ms. */
interface Kept {
  id: string
  time: number
}

/** The work that a user looks for. Personal data is in the resume. */
interface Intention {
  post: string
  post_arr: { post_id: string; name: string }[]
  citycode: string
  city: string
  position: string
  min_salary: number
  max_salary: number
}

/** A resume that was sent to a job or to a notice. */
export interface Application {
  job?: string
  notice?: string
  time: number
}

interface Seeker {
  jobs: Kept[]
  companies: Kept[]
  footprints: Kept[]
  intention?: Intention
  /** The subscription to new jobs. `followed` says that the user has scanned the code of the official account. */
  subscription: { id: number; followed: boolean }
  /** Companies that can't see the resume, the latest first. With `hidden`, no recruiter can see it. */
  blocked: { id: string; com_name: string }[]
  hidden: boolean
  /** The latest first. */
  applications: Application[]
  files: (ResumeAttachment & {
    /** The time when its review began, in ms. */
    sent?: number
  })[]
}

const intention: Intention = {
  post: '',
  citycode: 'sz',
  city: '深圳',
  position: '',
  min_salary: 12,
  max_salary: 20,
  post_arr: [
    { post_id: '111211', name: '前端开发' },
    { post_id: '121111', name: '产品经理' },
  ],
}

const resumeFile = (id: number, name: string, status: string, days: number): ResumeAttachment => ({
  id: String(id),
  file_name: name,
  file_url: `https://www.${SITE_DOMAIN}/files/${encodeURIComponent(name)}`,
  created_at: daysAgo(days),
  status,
  audit_description: status === '3' ? '文件里没有内容，请填写后重新上传' : '',
})

/** Samples: 25 applications on three days, one of them to a notice. */
function sentBefore(): Application[] {
  const place = placeOf('sz')
  const notice = noticesOf(place).find(({ way }) => way.includes('@'))!
  return firstMarketOf(place)
    .jobs.filter(({ send_type }) => send_type === '1')
    .slice(12, 37)
    .map(({ id: job }, at) => ({
      ...(at === 3 ? { notice: notice.id } : { job }),
      time: Date.now() - [1, 3, 8][Math.floor(at / 9)]! * DAY - at * 1_200_000,
    }))
}

/** Samples: jobs and companies that the user has kept, and jobs that the user has looked at. */
function keptBefore() {
  const { jobs, companies } = firstMarketOf(placeOf('sz'))
  const kept = (rows: { id: string }[], from: number, to: number): Kept[] =>
    rows.slice(from, to).map(({ id }, at) => ({ id, time: Date.now() - (at + 1) * 7 * HOUR }))
  return { jobs: kept(jobs, 4, 16), companies: kept(companies, 1, 4), footprints: kept(jobs, 2, 25) }
}

const newcomer = () => ({
  jobs: [],
  companies: [],
  footprints: [],
  blocked: [],
  hidden: false,
  subscription: { id: 0, followed: false },
  applications: [],
  files: [],
})

/** The data of each job seeker. The user of the simulated phone begins with samples. */
export const seekerOf = ofEachUser('seeker', (user): Seeker => ({
  ...newcomer(),
  ...(user.uid === resident.uid && {
    ...keptBefore(),
    blocked: [
      { id: '9', com_name: '深圳市南粤生活科技有限公司' },
      { id: '8', com_name: '深圳市宏信人力资源服务有限公司' },
    ],
    intention,
    applications: sentBefore(),
    files: [
      resumeFile(71, '小南-前端开发-5年.pdf', '2', 20),
      resumeFile(72, '小南-产品经理.docx', '2', 12),
      resumeFile(73, '作品集.pdf', '1', 0),
      resumeFile(74, '空白简历.docx', '3', 6),
    ],
  }),
}))

/** The names of the positions that a user wants. */
export function wishesOf(user: User) {
  const { intention } = seekerOf(user)
  return intention ? positionsIn(intention).map(({ name }) => name) : []
}
