import type { ExamFacts, ExamRecord } from '@/api/exams'
import { addressIn } from '@/util/text'

/** One part of an exam's page. */
export interface ExamSection {
  /** Its name in the strip of tabs. */
  tab: string
  /** Its heading; the exam's name comes before it. */
  title: string
  /** Links to web pages, one in each row. */
  pages: { title: string; url: string }[]
  rows: [label: string, text: string][]
  /** Web pages that belong to the rows. */
  links: [label: string, address: string][]
  table?: string[][]
}

/** For these rows, only the web address in the text counts. */
export const ENTRANCES = [
  '岗位查询入口',
  '报名条件',
  '年龄要求',
  '报名入口',
  '报名人数',
  '缴费入口',
  '考点文章链接',
  '历年进面分数线',
  '今年进面分数线',
]

type Field = keyof Omit<ExamFacts, 'keywords'>

interface Facts {
  tab: string
  rows: [label: string, field: Field][]
  links: [label: string, field: Field][]
  /** Links that may also be plain texts. Then they are shown as rows. */
  words?: Field[]
}

const facts: Record<'posts' | 'registration' | 'payment' | 'ticket' | 'place' | 'score' | 'health' | 'admission', Facts> = {
  posts: {
    tab: '岗位表查询',
    rows: [
      ['岗位查询时间', 'job_inquiry_time'],
      ['岗位查询入口', 'job_inquiry_entrance'],
    ],
    links: [
      ['岗位快捷查询', 'job_quick_inquiry'],
      ['减少/取消提醒', 'reduce_or_cancel'],
    ],
  },
  registration: {
    tab: '报名入口',
    rows: [
      ['报名时间', 'registration_time'],
      ['报名条件', 'registration_condition'],
      ['年龄要求', 'registration_age'],
      ['报名入口', 'registration_entrance'],
      ['报名人数', 'registration_num'],
      ['资格审查时间', 'registration_qualification_time'],
    ],
    links: [
      ['报名材料', 'registration_info'],
      ['报名指南', 'registration_strategy'],
      ['资格审查结果查询入口', 'registration_qualification_entrance'],
    ],
  },
  payment: {
    tab: '报名缴费',
    rows: [
      ['缴费时间', 'payment_time'],
      ['报名费用', 'payment_fee'],
      ['缴费入口', 'payment_entrance'],
    ],
    links: [
      ['报名费减免政策', 'payment_policy'],
      ['缴费指南', 'payment_strategy'],
    ],
  },
  ticket: {
    tab: '准考证打印',
    rows: [['打印时间', 'ticket_time']],
    links: [
      ['打印入口', 'ticket_entrance'],
      ['打印指南', 'ticket_strategy'],
    ],
    words: ['ticket_entrance', 'ticket_strategy'],
  },
  place: {
    tab: '考点查询',
    rows: [
      ['考试时间', 'exam_time'],
      ['考试地点', 'exam_place'],
      ['考点文章链接', 'exam_place_strategy'],
    ],
    links: [],
  },
  score: {
    tab: '成绩查询',
    rows: [
      ['成绩查询类别', 'score_type'],
      ['成绩查询时间', 'score_time'],
      ['成绩查询方式', 'score_way'],
    ],
    links: [
      ['成绩查询入口', 'score_entrance'],
      ['成绩查询指南', 'score_strategy'],
    ],
  },
  health: {
    tab: '体检指南',
    rows: [['体检时间', 'health_time']],
    links: [
      ['体检名单', 'health_list'],
      ['体检标准', 'health_level'],
      ['体检指南', 'health_strategy'],
    ],
  },
  admission: {
    tab: '面试及录用',
    rows: [
      ['历年进面分数线', 'interview_fractional_line_old'],
      ['今年进面分数线', 'interview_fractional_line'],
      ['面试时间安排', 'interview_time'],
      ['拟录用人员公示查询时间', 'admission_time'],
    ],
    links: [
      ['进面名单', 'interview_list'],
      ['公示查询入口', 'admission_entrance'],
    ],
    words: ['interview_list', 'admission_entrance'],
  },
}

/** The parts of an exam's page, in the order in which people need them. Parts without content are left out. */
export function sectionsOf({
  exam,
  zkgg,
  important_exam_schedule,
  subject,
  important_exam_zixun_way: contacts,
  tool,
}: ExamRecord): ExamSection[] {
  const section = (tab: string, more: Partial<ExamSection>, title = tab): ExamSection => ({
    tab,
    title,
    pages: [],
    rows: [],
    links: [],
    ...more,
  })

  function known(name: keyof typeof facts): ExamSection[] {
    const { tab, rows, links, words = [] } = facts[name]
    if (![...rows, ...links].some(([, field]) => exam[field])) return []
    const told = [...rows, ...links.filter(([, field]) => words.includes(field) && !addressIn(exam[field]))]
    return [
      section(tab, {
        rows: [
          ...(name === 'registration' ? [['考试类型', exam.type] as [string, string]] : []),
          ...told.flatMap(([label, field]): [string, string][] => (exam[field] ? [[label, exam[field]]] : [])),
        ],
        links: links.flatMap(([label, field]): [string, string][] => (addressIn(exam[field]) ? [[label, addressIn(exam[field])]] : [])),
      }),
    ]
  }
  const table = (tab: string, head: string[], lines?: string[][]) => (lines ? [section(tab, { table: [head, ...lines] })] : [])

  return [
    ...(zkgg.length ? [section('招考公告及最新消息', { pages: zkgg }, '公告及最新消息')] : []),
    ...known('posts'),
    ...table(
      '日程安排表',
      ['日期', '事项'],
      important_exam_schedule?.map(({ day, item }) => [day, item]),
    ),
    ...known('registration'),
    ...known('payment'),
    ...table(
      '各科考试时间表',
      ['日期', '时间', '科目'],
      subject?.map(({ day, time, subject }) => [day, time, subject]),
    ),
    ...known('ticket'),
    ...known('place'),
    ...known('score'),
    ...known('health'),
    ...known('admission'),
    ...(contacts
      ? [
          section(
            '咨询方式',
            {
              rows: contacts.flatMap(({ time, title, url }): [string, string][] => [
                ...(time ? [['咨询时间', time] as [string, string]] : []),
                ...(addressIn(url) ? [] : [[title, url] as [string, string]]),
              ]),
              links: contacts.flatMap(({ title, url }): [string, string][] => (addressIn(url) ? [[title, addressIn(url)]] : [])),
            },
            '咨询电话',
          ),
        ]
      : []),
    ...(tool.length ? [section('报名常用工具及操作指引', { pages: tool })] : []),
  ]
}
