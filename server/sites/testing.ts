/*
 * Builds four pages about one place for tests: how to book, a booking form, the queue and the
 * certificate form. `testingPages` maps a path to a builder, which gets the city and the fields of
 * the request. The field `site` names the place in three of them. The forms hand the same fields
 * on to `formPage`, while the other two pages end with news.
 */
import { getCurrentTime } from '../../src/util/time.ts'
import { dice } from '../dice.ts'
import { epidemicNews } from '../epidemic/news.ts'
import type { Place } from '../places/cities.ts'
import { formPage, intro, phone } from './forms.ts'
import { escapeHtml, prose, type Site } from './page.ts'
import { storyList } from './stories.ts'

type Fields = Record<string, string>
const news = (city: Place) => storyList('相关消息', epidemicNews(city, '核酸').slice(0, 4))

const guide = (city: Place, { site = '核酸检测' }: Fields): Site => ({
  title: '预约方式',
  body: `<section class="card">${intro(escapeHtml(site), '提前预约，到场就能采样')}</section>
<article class="card prose">${prose(`# 怎么预约
- 在预约入口选好日期和时段，当天的号约满为止；
- 填写受检人的姓名和证件号码，一次最多为5位家人预约；
- 按时到场，出示预约成功的短信。
# 带什么
身份证、护照或社保卡，任选一种。孩子没有身份证的，带户口本。
# 多久出结果
一般在采样后6到24小时，可以在检测点的公众号里查看。`)}</article>${news(city)}`,
})

/**
 * The name comes from the request, so it is escaped before it goes into the markup, as in `guide`
 * and `queue`.
 */
const booking = (_: Place, fields: Fields) =>
  formPage(
    {
      title: '预约入口',
      head: intro(escapeHtml(fields.site ?? '核酸检测'), '每个时段名额有限，请按预约的时间到场。'),
      questions: [
        { name: 'day', label: '哪一天？', choices: ['今天', '明天', '后天'] },
        { name: 'time', label: '什么时段？', choices: ['8:00—10:00', '10:00—12:00', '14:00—16:00', '16:00—18:00'] },
        { name: 'person', label: '受检人姓名', hint: '和证件上的一致' },
        phone(),
      ],
      send: '提交预约',
      thanks: '预约成功后会收到短信，到场时请出示。',
    },
    fields,
  )

/** The queue at a place for tests. It changes every hour. */
function queue(city: Place, { site = '核酸检测' }: Fields): Site {
  const now = getCurrentTime('minute')
  // The seed is the name and the first 13 characters of the time, so the numbers hold while the
  // shown minute moves on. The city isn't part of it.
  const { between } = dice(site + now.slice(0, 13))
  // Waiting time: 45 people at 4 windows give 45 / 4 / 2 = 5.6, rounded up to 6, plus 1, so 7
  // minutes. An empty queue still shows 1 minute.
  const [waiting, windows] = [between(0, 60), between(1, 4)]
  return {
    title: '排队实时情况',
    body: `<section class="card">${intro(escapeHtml(site), `${now} 更新`)}<p class="wait"><b>${waiting}</b>人在排队</p><p>开放${windows}个采样窗口，大约要等${Math.ceil(waiting / windows / 2) + 1}分钟。</p></section>${news(city)}`,
    css: '.wait{margin:16px 0 4px}.wait b{margin-right:6px;font-size:44px;line-height:1.2;color:var(--accent-ink)}',
  }
}

const certificate = ({ cityname }: Place, fields: Fields) =>
  formPage(
    {
      title: '核酸证明',
      head: intro(`${cityname}核酸证明`, '查看最近14天的检测结果'),
      questions: [{ name: 'person', label: '姓名', hint: '请输入受检人姓名' }, phone('采样时登记的号码')],
      send: '查看证明',
      thanks: '核对登记的信息之后，证明会以短信发到这个号码。',
    },
    fields,
  )

/** The pages about a place for tests. `site` is its name. */
export const testingPages: Record<string, (city: Place, fields: Fields) => Site> = {
  '/news/hesuanjiance/yuyue/': guide,
  '/news/hesuanjiance/guahao/': booking,
  '/news/hesuanjiance/paidui/': queue,
  '/news/hesuanjiance/zhengming/': certificate,
}
