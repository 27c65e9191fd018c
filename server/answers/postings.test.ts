/*
 * Follows jobs and companies through their whole life: handing in, review, search, applications,
 * messages and closing. Reviews depend on time, so the tests use a fake clock and move it forward.
 * They share one employer and the same stored state, and jobs from earlier tests remain, which is
 * why each test searches for names of its own. Some calls go directly to the job functions, others
 * through the answers as the app would make them.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { candidatesFor } from '../jobs/candidates.ts'
import { newsOf } from '../jobs/employerNews.ts'
import { employerOf } from '../jobs/employers.ts'
import { filters, searchJobs } from '../jobs/filters.ts'
import { marketOf } from '../jobs/market.ts'
import { end, handIn, postingsOf, type Posting } from '../jobs/postings.ts'
import { placeOf } from '../places/cities.ts'
import { signIn, userWith, type User } from '../users.ts'
import { account } from './account.ts'
import { applications } from './applications.ts'
import { companyReviews } from './companyReviews.ts'
import { employers } from './employers.ts'
import { postings } from './postings.ts'

/**
 * This employer already has a company, so its jobs only wait for their own review.
 */
const employer = employerOf(userWith({ uid: 100001 })!)
const found = (keywords: string) => searchJobs({ citycode: 'gz', keywords, pagesize: 100, page: 1 }).length
const job = {
  name: '鸿蒙工程师',
  content: '开发应用',
  job_post_id: '111215',
  cityid: '440100',
  work_cityid: '440100',
  work_areaid: '440106',
  email: 'hr@yunzhan.example.com',
  education: '0',
  experience: '2',
}

// The fake clock must not leak into the next test.
afterEach(() => void vi.useRealTimers())

test('seekers find a job after its review, until the employer stops it', () => {
  vi.useFakeTimers()
  // `handIn` returns undefined when it accepts a job. The job can't be found until the clock has
  // moved on, here by six seconds.
  expect(handIn(employer, job)).toBeUndefined()
  expect(found('鸿蒙工程师')).toBe(0)
  vi.advanceTimersByTime(6000)
  expect(found('鸿蒙工程师')).toBe(1)
  expect(newsOf(employer.user)[0]).toMatchObject({ title: '职位“鸿蒙工程师”已通过审核', read: 0 })
  const { uid: qy_user_id } = employer.user
  const { data } = postings['qywx/enterprise_side.php position_dropdown_list']!({ qy_user_id, token: employer.token }, undefined!) as any
  expect(data).toContainEqual(expect.objectContaining({ name: '鸿蒙工程师', cityname: '广州' }))
  expect(candidatesFor(postingsOf(employer)[0]!).length).toBeGreaterThan(5)
  // The newest job stands first in `postingsOf`, so index 0 is the one just handed in.
  end(employer, postingsOf(employer)[0]!, '0')
  expect(found('鸿蒙工程师')).toBe(0)

  // This name leads to a rejection after the same wait: state 3, with a reason that the message to
  // the employer must repeat.
  expect(handIn(employer, { ...job, name: '驳回测试' })).toBeUndefined()
  vi.advanceTimersByTime(6000)
  const [{ status, audit_description }] = postingsOf(employer) as [Posting]
  expect(status).toBe('3')
  expect(newsOf(employer.user)[0]!.content).toContain(audit_description)
})

test('a job that offers 包吃住 in its text is found by these filters', () => {
  vi.useFakeTimers()
  // Hands in one job, waits for its review and returns those of the two offers whose filter finds
  // it. The filter takes the position of an option, not its text.
  const fits = (name: string, content: string) => {
    handIn(employer, { ...job, name, content })
    vi.advanceTimersByTime(6000)
    const options = Object.keys(filters.welfare!.options)
    return ['包吃', '包住'].filter(
      offer => searchJobs({ citycode: 'gz', keywords: name, welfare: options.indexOf(offer), pagesize: 9, page: 1 }).length,
    )
  }
  expect(fits('甲面馆', '煮面，包吃住')).toEqual(['包吃', '包住'])
  // "包吃不包住" contains the characters "包住" but denies the offer, so searching for the bare words
  // would give a wrong match.
  expect(fits('乙面馆', '煮面，包吃不包住')).toEqual(['包吃'])
})

test('an employer hears of each resume with the phone number, and a closed job takes none', () => {
  vi.useFakeTimers()
  handIn(employer, { ...job, name: '丙面馆' })
  vi.advanceTimersByTime(6000)
  const [posting] = postingsOf(employer) as [Posting]
  const apply = (openid: string) => {
    // Each call signs in under another openid, so each application comes from a new seeker. The
    // phone number is set here because the message to the employer has to contain it.
    const { token } = Object.assign(signIn(openid), { mobile: '13500000000' })
    const fields = { token, position_id: posting.id, is_online: 1 }
    return (applications['qywx/recruitment.php send_resume']!(fields, undefined!) as any).data.msg
  }
  expect(apply('o-cook')).toBe('投递成功')
  expect(newsOf(employer.user)).toContainEqual(expect.objectContaining({ content: expect.stringMatching(/丙面馆.*13500000000/) }))
  // Passing the posting as the third argument changes that job instead of adding one. It must go
  // on taking applications during the review.
  handIn(employer, { ...job, name: '丙面馆', content: '有空调' }, posting)
  expect(apply('o-cook-2'), 'while a change is under review').toBe('投递成功')
  end(employer, posting, '0')
  expect(apply('o-cook-3')).toBe('该职位已关闭')
})

test('the first job of a new employer appears after the review of the company, with its name', () => {
  vi.useFakeTimers()
  const newcomer = employerOf(signIn('o-new'))
  handIn(newcomer, { ...job, name: '咖啡师（晴川）' })
  // Even a full minute isn't enough while the employer has no company.
  vi.advanceTimersByTime(60_000)
  expect(found('晴川')).toBe(0)
  // Filling in the company and the time of submission starts its review. `Date.now()` reads the
  // fake clock, so six seconds later the waiting job appears under the new company's name.
  Object.assign(newcomer, { company: { ...employer.company!, qy_id: '10999', com_name: '广州晴川餐饮有限公司' }, submitted: Date.now() })
  vi.advanceTimersByTime(6000)
  expect(searchJobs({ citycode: 'gz', keywords: '咖啡师（晴川）', pagesize: 9, page: 1 })).toMatchObject([
    { status: '1', com_id: '10999', com_name: '广州晴川餐饮有限公司' },
  ])
})

test('two accounts cannot certify the same company, and deleting one removes its company and jobs', () => {
  vi.useFakeTimers()
  const papers = { com_name: '广州吴苑冷链有限公司', cityid: '440100', areaid: '440106', auth_type: '2' }
  const [first, second] = ['o-first', 'o-second'].map(signIn) as [User, User]
  // Sends a request with the session of the given user and returns the state, 1 for success and 0
  // for refusal. The session is spread last, so `fields` can't replace it.
  const ask = (user: User, action: string, fields: object = papers) => {
    const session = { qy_user_id: user.uid, token: employerOf(user).token }
    const answer = { ...employers, ...companyReviews }[`qywx/enterprise_side.php ${action}`]!
    return (answer({ ...fields, ...session }, undefined!) as { state: number }).state
  }
  expect([first, second].map(user => ask(user, 'store_qy_base_info'))).toEqual([1, 1])
  // Both accounts may store the basic data, but the name goes to the first one that asks for
  // certification.
  expect([first, second].map(user => ask(user, 'update_qy_info'))).toEqual([1, 0])
  handIn(employerOf(first), { ...job, name: '冷库调度员' })
  vi.advanceTimersByTime(12_000)
  expect(ask(second, 'update_qy_info')).toBe(0)
  // The second account must not get the company by leaving out its name or by sending an
  // introduction, and an established employer can't rename itself to it.
  expect(ask(second, 'update_qy_info', { auth_type: '2' })).toBe(0)
  expect(ask(second, 'info_audit', { type: '2', com_intro: '我们没有证件' })).toBe(0)
  expect(ask(employer.user, 'info_audit', { type: '1', com_name: papers.com_name })).toBe(0)
  expect(found('冷库调度员')).toBe(1)

  // This logout deletes the account. Its job and company must disappear, and after that the name
  // is free, so the second account succeeds.
  account['user.php logout']!({ token: first.token }, undefined!)
  expect(found('冷库调度员')).toBe(0)
  expect(marketOf(placeOf('gz')).companies.some(({ com_name }) => com_name === papers.com_name)).toBe(false)
  expect(ask(second, 'update_qy_info')).toBe(1)
})

test('messages to an employer name only jobs of the company', () => {
  const names = postingsOf(employer).map(({ name }) => name)
  const named = newsOf(employer.user).flatMap(({ title, content }) => [...`${title}${content}`.matchAll(/“(.+?)”(?:未|已通过|收到)/g)])
  // Without this, the loop below would pass if the pattern matched nothing.
  expect(named.length).toBeGreaterThan(3)
  for (const [, name] of named) expect(names).toContain(name)
})

test('the sample company has 25 jobs in all four states, each with its place and category', () => {
  const before = postingsOf(employer).filter(({ id }) => Number(id) % 1000 < 600)
  expect(before).toHaveLength(25)
  expect(new Set(before.map(({ status }) => status)).size).toBe(4)
  // An empty code or "-1" counts as missing, and the job's name tells which entry failed.
  for (const { name, path, work_areaid, education, experience } of before)
    expect(
      [path, work_areaid, education, experience].every(code => code && code !== '-1'),
      name,
    ).toBe(true)
})
