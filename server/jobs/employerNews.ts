import { postings } from '../content/jobs/postings.ts'
import { HOUR } from '../days.ts'
import { ofEachUser, resident, type User } from '../users.ts'

interface News {
  title: string
  content: string
}

/** The message after a review. `reason` says why something was refused, `more` is the text after a success. */
export const reviewed = (what: string, reason = '', more = '求职者现在可以看到。'): News =>
  reason
    ? { title: `${what}未通过审核`, content: `${what}未通过审核。\n原因：${reason}。` }
    : { title: `${what}已通过审核`, content: `${what}已通过审核，${more}` }

const [first, second] = postings.filter(([state]) => state === '1').map(([, [name]]) => name)
const [, [refused], reason] = postings.findLast(([state]) => state === '3')!

/** The first messages to the company of the user of the simulated phone, the latest first. `hours` is their age. */
const HEARD: [hours: number, news: News][] = [
  [3, reviewed(`职位“${refused}”`, reason)],
  [
    26,
    {
      title: '您收到3份新简历',
      content: `“${first}”收到2份简历，“${second}”收到1份简历，已发送到您的接收邮箱。\n请在7天内查看并联系求职者，及时回复的企业会排在更前面。`,
    },
  ],
  [
    74,
    {
      title: '线下招聘会企业报名开始',
      content:
        '线下专场招聘会将在下周六上午9:00举行，企业展位免费，数量有限。\n报名时请准备：\n1. 营业执照副本复印件；\n2. 招聘岗位清单；\n3. 到场人员姓名和电话。',
    },
  ],
  [170, reviewed('公司介绍')],
  [410, reviewed('企业认证', '', '您可以发布职位、查看推荐人才。\n请完善公司主页：有照片的公司，收到的简历平均多一倍。')],
]
const WELCOME: News = {
  title: '欢迎来到企业端',
  content: '完成企业认证后，您就可以发布职位、接收简历、查看推荐人才。\n准备好营业执照和身份证，几分钟就能提交。',
}

const FIRST_ID = 900

/** The messages to each employer, the latest first. */
export const newsOf = ofEachUser('news for the employer', user =>
  (user.uid === resident.uid ? HEARD : ([[0, WELCOME]] as typeof HEARD)).map(([hours, news], at) => ({
    id: FIRST_ID - at,
    ...news,
    created_at: Math.floor((Date.now() - hours * HOUR) / 1000),
    read: at < 2 ? 0 : 1,
  })),
)

/** Sends a message to an employer about something that happened at `time`, in ms. It sends the same message only once. */
export function tell(user: User, time: number, news: News) {
  const told = newsOf(user)
  const created_at = Math.floor(time / 1000)
  if (told.some(other => other.title === news.title && other.created_at === created_at)) return
  told.unshift({ id: FIRST_ID + told.length, ...news, created_at, read: 0 })
  told.sort((a, b) => b.created_at - a.created_at)
}
