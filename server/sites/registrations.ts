/*
 * Finds the registration form that belongs to an outside address, and defines the two exam pages
 * that ask for a name and an identity number. `registration` searches notices, jobs, campus firms
 * and fairs in this order, and the first match decides the form. It returns a description of the
 * form, whereas the exam handlers go on to `formPage` and return a finished page.
 */
import type { AppRequest } from '../answer.ts'
import { campusFirms } from '../jobs/exams.ts'
import { fairsOf } from '../jobs/fairs.ts'
import { marketOf } from '../jobs/market.ts'
import { noticesOf } from '../jobs/notices.ts'
import type { Place } from '../places/cities.ts'
import { formPage, IDENTITY, intro, phone, type Form } from './forms.ts'
import { escapeHtml, type Site } from './page.ts'

/** The registration for one of these posts. The page with the thanks names the chosen post. */
const forPost = (unit: string, posts: string[], when: string, post = posts[0]!): Form => ({
  title: '岗位报名',
  head: intro(escapeHtml(posts.length > 1 ? `${unit}招聘报名` : `${unit}：${posts[0]}`), when),
  questions: [
    { name: 'post', label: '报名岗位', choices: posts },
    { name: 'applicant', label: '姓名', hint: '和身份证一致' },
    phone('审核结果会发到这里'),
    { name: 'education', label: '最高学历', choices: ['高中及以下', '大专', '本科', '硕士', '博士'] },
  ],
  send: '提交报名',
  thanks: `您报名的是${escapeHtml(unit)}的“${escapeHtml(post)}”。两个工作日内会用短信告诉您审核结果，请留意手机。`,
})

/**
 * Needs at least one date, because the first stands in when the request has none. The date in the
 * thanks can come from the request, hence the escaping.
 */
const forFair = (name: string, dates: string[], date = dates[0]!): Form => ({
  title: '招聘会报名',
  head: intro(escapeHtml(name), '提前登记，到场直接进入。不能来时请取消，把名额留给别人。'),
  questions: [
    { name: 'date', label: '哪一场？', choices: dates },
    { name: 'visitor', label: '姓名', hint: '入场时核对身份证' },
    phone('会收到一条入场短信'),
  ],
  send: '提交登记',
  thanks: `已为您登记${escapeHtml(name)}，${escapeHtml(date)}。入场时请出示短信和身份证。`,
})

/** The registration at an address. A notice, a job, a company or a fair has this address. */
export function registration(city: Place, address: string, { post, date }: AppRequest['fields']): Form | undefined {
  // The way of a notice is a text with the address somewhere in it, so this looks inside it. The
  // other sources hold the bare address and are compared as a whole.
  const notice = noticesOf(city).find(({ way }) => way.includes(address))
  // A notice has one post, which `forPost` names by default, so the sent post isn't passed on. The
  // same goes for a job.
  if (notice) return forPost(notice.unit, [notice.position], notice.time ? `报名时间：${notice.time.join(' 至 ')}` : '')
  const job = marketOf(city).jobs.find(({ email }) => email === address)
  if (job) return forPost(job.abbreviation, [job.name], '长期招聘，招满为止')
  const firm = campusFirms(city).find(({ 投递官网 }) => 投递官网 === address)
  // A firm lists its posts in one text: "A、B" gives two choices. The thanks must name the chosen
  // one, so `post` is handed over here.
  if (firm) return forPost(firm.企业名称, firm.校招岗位.split('、'), `面向${firm.面向人群}，招聘时间：${firm.招聘时间}`, post)
  // Several fairs can share one address. Their dates become the choices of a single form, under
  // the name of the first fair.
  const fairs = fairsOf(city).filter(({ baoming }) => baoming === address)
  return (
    fairs[0] &&
    forFair(
      fairs[0].name,
      fairs.map(({ date_at }) => date_at),
      date,
    )
  )
}

/** A page where candidates of an exam enter their name and identity number. */
const entrance =
  (title: string, text: string, send: string, thanks: string) =>
  (_: Place, fields: AppRequest['fields']): Site =>
    formPage(
      {
        title,
        head: intro(title, text),
        questions: [{ name: 'candidate', label: '姓名' }, IDENTITY],
        send,
        thanks,
      },
      fields,
    )

/**
 * The keys are paths. The handlers ignore the city and differ only in their texts.
 */
export const examEntrances = {
  '/job/kgkb/chengji.html': entrance(
    '成绩查询',
    '对成绩有疑问，可以在公布后七天内申请复核。',
    '查询成绩',
    '成绩单会发到您报名时登记的手机号。还没有公布的，公布当天上午发出。',
  ),
  '/job/kgkb/zhunkaozheng.html': entrance(
    '打印准考证',
    '手机里的电子版不能代替纸质准考证。',
    '获取准考证',
    '准考证会用短信发到您报名时登记的手机号，还没有开始打印的，开始当天发出。请用A4纸打印，黑白、彩色都可以，多打一份放在包里。',
  ),
}
