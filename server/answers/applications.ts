import type { DeliveryRecord } from '../../src/api/applications.ts'
import { same } from '../../src/util/records.ts'
import { ok, pageOf, refused, type Answers } from '../answer.ts'
import { DAY, HOUR } from '../days.ts'
import { dice } from '../dice.ts'
import { tell } from '../jobs/employerNews.ts'
import { isPublished, jobWith } from '../jobs/market.ts'
import { noticeWith } from '../jobs/notices.ts'
import { resumeOf } from '../jobs/onlineResume.ts'
import { postingWith } from '../jobs/postings.ts'
import { seekerOf, type Application } from '../jobs/seekers.ts'
import { withSession, type User } from '../users.ts'

/** The time until an employer reads a resume, in ms. */
const READ_AFTER = 5000
const READ = '简历已被查看'
/** The decisions of employers, and the time until they are made, in ms. Status "1" is a yes, "2" a no, "0" no decision. */
const outcomes: [status: string, remark: string, after: number][] = [
  ['0', READ, READ_AFTER],
  ['0', READ, READ_AFTER],
  ['1', '对方想了解你的到岗时间，请保持电话畅通', HOUR],
  ['2', '这次没有合适的机会，对方留下了你的简历', DAY],
]
/** The outcome depends only on the user and the job, so a user gets the same answer for good. */
function outcomeOf(user: User, { job, notice, time }: Application) {
  if (job && isPublished(job)) return ['0', ''] // somebody's own job: only they know whether they have read it
  const passed = Date.now() - time
  const [status, remark, after] = dice(`application ${user.uid} ${job ?? notice}`).pick(outcomes)
  return passed < after ? ['0', passed < READ_AFTER ? '' : READ] : [status, remark]
}

/** Tells the employer who has sent a resume, and how to reach them. */
function announce(seeker: User, job: string) {
  const offer = postingWith(job)
  if (!offer) return
  const { name = '求职者' } = resumeOf(seeker).basic
  tell(offer.user, Date.now(), {
    title: `${name}投递了简历`,
    content: `${name}想应聘“${offer.posting.name}”${seeker.mobile && `，电话${seeker.mobile}`}。\n简历已发送到${offer.posting.email}。`,
  })
}

function recordOf(user: User, application: Application): DeliveryRecord {
  const { job: id, notice: noticeId, time } = application
  const job = jobWith(id ?? '')
  const notice = noticeWith(noticeId ?? '')
  return {
    created_at: Math.floor(time / 1000),
    name: job?.name ?? '',
    article_position: notice?.position ?? '',
    job_status: job?.status ?? '1',
    min_salary: job?.min_salary ?? '',
    max_salary: job?.max_salary ?? '',
    monthly_salary: job?.monthly_salary ?? '',
    tag_id_list: job?.tag_id_list ?? [],
    education: job?.education ?? '',
    experience: job?.experience ?? '',
    abbreviation: job?.abbreviation ?? notice?.company?.abbreviation ?? '',
    financing: job?.financing ?? '',
    scale: job?.scale ?? '',
    remark: outcomeOf(user, application)[1]!,
    position_id: id ?? '0',
    article_id: noticeId ?? '0',
  }
}

const RECRUITING = 'qywx/recruitment.php'

export const applications: Answers = {
  [`${RECRUITING} send_resume`]: withSession((user, { position_id, article_id, resume_id, is_online }) => {
    const seeker = seekerOf(user)
    const application = same(position_id, 0) ? { notice: String(article_id) } : { job: String(position_id) }
    const job = jobWith(application.job ?? '')
    if (!job && !noticeWith(application.notice ?? '')) return refused('该职位不存在', { msg: '该职位不存在' })
    if (same(resume_id, 0) && !same(is_online, 1)) return refused('请选择简历', { msg: '请选择简历' })
    if (seeker.applications.some(({ job, notice }) => job === application.job && notice === application.notice))
      return ok({ msg: '已投递过该职位' })
    // A change to an open job is reviewed. Seekers who are looking at the job can apply all the same.
    if (job && !['1', '2'].includes(job.status)) return refused('该职位已关闭', { msg: '该职位已关闭' })
    seeker.applications.unshift({ ...application, time: Date.now() })
    if (job) announce(user, job.id)
    return ok({ msg: '投递成功' })
  }),
  [`${RECRUITING} view_resume_record`]: withSession((user, { status, page, page_size }) => {
    const found = seekerOf(user).applications.filter(application => same(status, 0) || same(outcomeOf(user, application)[0], status))
    return ok({ data: pageOf(found, page, page_size).map(application => recordOf(user, application)), count: found.length }, 'success')
  }),
}
