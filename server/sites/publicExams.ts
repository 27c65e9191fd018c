/*
 * Answers the addresses under /job/kgkb/ and /job/gwyks/ with pages about exams. The table at the
 * end pairs a pattern with a handler, which receives the city and the captured parts of the path
 * and returns a page, or undefined when a lookup finds nothing. The pattern for numbers stands
 * before the one for \w+, because \w+ matches digits too. The lists link back to the same
 * addresses, so a change to a pattern must also reach the links.
 */
import { addressIn } from '../../src/util/text.ts'
import { examNews, examsOf, examWith, nationalExamNews, nationalExamPage } from '../jobs/exams.ts'
import { mobileSite, recruiting, type Place } from '../places/cities.ts'
import { link, type Pages } from './page.ts'
import { article, list, table, workPage } from './work.ts'

/** Advice about exams, by the name of its page. */
const guides: Record<string, [title: string, text: string]> = {
  hejian: ['减少和取消的岗位', '报名人数达不到开考比例的岗位会减少名额或取消。\n已经报名的人会收到短信，可以在两天内改报其他岗位。'],
  baoming: [
    '报名指南',
    '# 三步完成报名\n- 注册并填写个人信息，上传照片；\n- 选择一个岗位提交，等待审核，一般两个工作日；\n- 审核通过后缴费，缴费成功才算报上名。',
  ],
  cailiao: ['报名材料', '- 身份证；\n- 毕业证和学位证，应届生用学生证和成绩单；\n- 一寸证件照的电子版；\n- 岗位要求的资格证书。'],
  shencha: ['资格审查结果', '登录后在“我的报名”里查看。没有通过的会写明原因，补充材料后可以再提交一次。'],
  jianmian: ['报名费减免政策', '低保家庭和脱贫家庭的考生可以免交报名费。\n带上相关证明，在缴费截止前到考区的人事考试机构办理。'],
  jiaofei: [
    '缴费指南',
    '在报名页面点击“缴费”，用手机支付。\n付款后状态变成“已缴费”才算完成；扣了款而状态没变，请第二天再看，不要重复付款。',
  ],
  dayin: [
    '准考证打印指南',
    '- 打印前核对姓名、身份证号和照片；\n- 信息有误请在考前三天联系考试机构；\n- 手机里的电子版不能代替纸质准考证。',
  ],
  kaodian: ['考点怎么去', '考点附近停车位少，建议坐地铁或公交。\n考试前一天走一遍，算好早高峰的时间。'],
  hefen: ['成绩查询指南', '页面上会显示各科成绩、总成绩和职位排名。\n进面名单按总成绩从高到低确定，一般是招录人数的三倍。'],
  tijianmingdan: ['体检名单', '名单按面试后的综合成绩确定，会同时用短信通知本人。'],
  tijianbiaozhun: ['体检标准', '按公务员录用体检通用标准执行。部分岗位另有视力等要求，以职位表为准。'],
  tijian: ['体检指南', '- 前一天清淡饮食，晚上八点后不吃东西；\n- 当天空腹，带身份证和通知书；\n- 结果有疑问，可以当场提出复检。'],
  fenshuxian: [
    '历年分数线',
    '满分200分，进入面试多数要110到135分，市直单位通常比街道高5到10分。\n分数线每年随题目难度变化，看排名比看分数更准。',
  ],
  gongshi: ['拟录用公示', '公示期为五个工作日。公示期满没有问题，单位会联系办理入职。'],
  mianshi: ['面试名单', '进入面试的人会收到短信，请在两天内确认是否参加。'],
  dianhua: ['咨询电话', '政策问题请拨12345，转人力资源。想问某个单位的，也请12345转接。'],
  fujing: ['警务辅助人员招聘', '笔试和体能测试成绩已用短信发送。没有收到的，请带身份证到报名的派出所查询。'],
  zhaopian: ['报名照片怎么裁剪', '要求是宽295、高413像素，小于100KB。\n用手机相册的裁剪功能选“5:7”，再用截图缩小就可以。'],
  wenda: [
    '报名常见问题',
    '# 可以报几个岗位？\n一次考试只能报一个。\n# 大专能报吗？\n能报一部分岗位。在“岗位快捷查询”里选大专，就能看到。\n# 外地户口能报吗？\n多数岗位不限户口，写着限本地的除外。\n# 毕业证还没拿到怎么办？\n应届生可以先报名，入职前取得就行。\n# 工作单位要同意吗？\n在事业单位上班的，多数要单位同意，有服务期的要先满。在职的公务员不能报。',
  ],
}

/**
 * Puts one exam on a page: a table of times, then the entrances and the news. The last two
 * sections are left out when they have no rows, so no heading stands alone.
 */
function exam(city: Place, id: string) {
  const record = examWith(id)
  if (!record) return
  const { exam, zkgg } = record
  const known = table([
    ['报名时间', exam.registration_time],
    ['考试时间', exam.exam_time],
    ['打印准考证', exam.ticket_time],
    ['成绩查询', exam.score_time],
    ['面试', exam.interview_time],
  ])
  // flatMap maps and filters at once. A text in which addressIn finds an address becomes a row of
  // address, name and an empty third column; another text yields [] and vanishes. The default ''
  // covers an exam that lacks the field.
  const entrances = [
    ['岗位表查询', exam.job_inquiry_entrance],
    ['报名', exam.registration_entrance],
    ['打印准考证', exam.ticket_entrance],
    ['查询成绩', exam.score_entrance],
  ].flatMap(([name, text = '']): [string, string, string][] => (addressIn(text) ? [[addressIn(text), name!, '']] : []))
  const news = zkgg.length
    ? list(
        '公告及最新消息',
        zkgg.map(({ title, url }) => [url, title, exam.cityname]),
      )
    : ''
  return workPage(
    city,
    exam.h1_title,
    '时间、入口和流程，一页看完',
    `<section class="card">${known}</section>${entrances.length ? list('入口', entrances) : ''}${news}`,
  )
}

/**
 * Shows one news item of an exam, with the name of the exam as the subtitle and the exam's
 * schedule below the text. Both the exam and the item must exist.
 */
function news(city: Place, id: string, at: string) {
  const record = examWith(id)
  // Addresses count the news from 1, the lookup from 0: gonggao-12-3 asks for index 2 of exam 12.
  // Without such an item, `?? []` leaves the title undefined and the check below ends the call.
  const [title, text] = examNews(id, Number(at) - 1) ?? []
  if (!record || !title) return
  // The schedule is optional, and the empty array keeps the spread below valid without one.
  const schedule = record.important_exam_schedule?.map(({ day, item }) => `- ${day}：${item}`) ?? []
  return workPage(city, title, record.exam.h1_title, article([text, '# 日程', ...schedule].join('\n')))
}

function guide(city: Place, name: string) {
  const [title, text] = guides[name] ?? []
  // Title and text sit in one tuple, so a title that exists brings its text with it.
  return title ? workPage(city, title, '考公考编指南', article(text!)) : undefined
}

/**
 * The id in these links comes back as the captured number of `exam`, so it has to consist of
 * digits.
 */
const exams = (city: Place) =>
  workPage(
    city,
    `${city.cityname}考公考编`,
    '正在报名、即将考试和可以查成绩的考试',
    list(
      '近期考试',
      examsOf(city).map(({ id, name, next }) => [mobileSite(city.citycode, `/job/kgkb/${id}.html`), name, next]),
    ),
  )

/**
 * The rows lead to the sites of other cities, where `exams` answers the same path. The given city
 * decides only the frame of this page.
 */
const cities = (city: Place) =>
  workPage(
    city,
    '全国招考',
    '各地正在报名的考试',
    list(
      '按城市查看',
      recruiting.map(({ citycode, cityname }) => [
        mobileSite(citycode, '/job/kgkb/'),
        `${cityname}考公考编`,
        '公务员、事业单位、社区工作者',
      ]),
    ),
  )

function national(city: Place) {
  // An entry may have something other than a web address as its url. Such entries are left out,
  // because the rows are plain links.
  const pages = nationalExamNews(city).filter(({ url }) => url.startsWith('http'))
  return workPage(
    city,
    '国考汇总',
    '公告、成绩和历年回顾',
    list(
      '国考动态',
      pages.map(({ title, time, url }) => [url, title, time]),
    ),
  )
}

function nationalNews(city: Place, name: string) {
  const found = nationalExamPage(city, name)
  if (!found) return
  const { title, text, entrance } = found
  // An entrance is a pair of label and path. The path gets the city's own site in front, so one
  // entry serves different cities.
  const button = entrance ? link(mobileSite(city.citycode, entrance[1]), entrance[0], 'button') : ''
  return workPage(city, title, '国考汇总', article(text) + button)
}

/** Pages about exams for posts in public service. */
export const examPages: Pages = [
  [/^\/job\/kgkb\/$/, exams],
  [/^\/job\/kgkb\/all\.php$/, cities],
  [/^\/job\/kgkb\/(\d+)\.html$/, exam],
  [/^\/job\/kgkb\/gonggao-(\d+)-(\d+)\.html$/, news],
  [/^\/job\/kgkb\/(\w+)\.html$/, guide],
  [/^\/job\/gwyks\/$/, national],
  [/^\/job\/gwyks\/([\w-]+)\.html$/, nationalNews],
]
