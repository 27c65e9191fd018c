// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import type { ExamFacts, ExamRecord } from '@/api/exams'
import { sectionsOf } from './sections'

/** An exam with only these facts. */
const exam = (facts: Partial<ExamFacts>, lists: Partial<ExamRecord> = {}) =>
  sectionsOf({
    exam: new Proxy(facts, { get: (known, field) => Reflect.get(known, field) ?? '' }) as ExamFacts,
    zkgg: [],
    tool: [],
    ...lists,
  })
const PAGE = { title: '', url: 'https://a.cn/' }

test('the sections of an exam have a fixed order, and those without content are left out', () => {
  const all = exam(
    {
      job_quick_inquiry: 'x',
      registration_num: 'x',
      payment_fee: 'x',
      ticket_time: 'x',
      exam_place: 'x',
      score_way: 'x',
      health_time: 'x',
      admission_time: 'x',
    },
    { zkgg: [PAGE], tool: [PAGE], important_exam_schedule: [], subject: [], important_exam_zixun_way: [] },
  )
  expect(all.map(({ tab }) => tab)).toEqual([
    '招考公告及最新消息',
    '岗位表查询',
    '日程安排表',
    '报名入口',
    '报名缴费',
    '各科考试时间表',
    '准考证打印',
    '考点查询',
    '成绩查询',
    '体检指南',
    '面试及录用',
    '咨询方式',
    '报名常用工具及操作指引',
  ])
  expect(exam({}, { tool: [PAGE] }).map(({ tab }) => tab)).toEqual(['报名常用工具及操作指引'])
  expect(exam({})).toEqual([])
})

test('an entry with a web address is shown as a link, and one without it as a text', () => {
  const [ticket] = exam({ ticket_entrance: '考前一周发短信', ticket_strategy: '登录 https://a.cn/p 查看' })
  expect(ticket).toMatchObject({ rows: [['打印入口', '考前一周发短信']], links: [['打印指南', 'https://a.cn/p']] })
  expect(exam({ registration_info: '带身份证' })[0]).toMatchObject({ rows: [['考试类型', '']], links: [] })

  const contacts = [
    { time: '工作日', title: '电话', url: '12345' },
    { time: '', title: '各单位电话', url: 'https://a.cn/t' },
  ]
  expect(exam({}, { important_exam_zixun_way: contacts })[0]).toMatchObject({
    title: '咨询电话',
    rows: [
      ['咨询时间', '工作日'],
      ['电话', '12345'],
    ],
    links: [['各单位电话', 'https://a.cn/t']],
  })
})
