import { EDUCATIONS, formatSalaryText } from '../../src/util/jobs.ts'
import { fileAt } from '../answers/uploads.ts'
import { drawAvatar } from '../drawing/avatars.ts'
import { wrap, type Sheet } from '../drawing/onlineResume.ts'
import type { User } from '../users.ts'
import { resumeOf, type EntryRecord } from './onlineResume.ts'
import { seekerOf, wishesOf } from './seekers.ts'

const joined = (...words: (string | undefined)[]) => words.filter(Boolean).join(' · ')

/** The portrait as an SVG drawing that contains all its data. It is empty if there is no portrait. */
function portraitOf(address = '') {
  const file = fileAt(address)
  const drawn = address.match(/avatar\/(.+)\.svg/)?.[1]
  if (!file) return drawn ? drawAvatar(drawn) : ''
  const bytes = Buffer.from(file.bytes).toString('base64')
  return `<svg viewBox="0 0 80 80"><image width="80" height="80" preserveAspectRatio="xMidYMid slice" href="data:${file.type};base64,${bytes}"/></svg>`
}

/** A user's resume as employers read it. */
export function sheetOf(user: User): Sheet {
  const { basic, resume_education, resume_work, resume_project, resume_certificate } = resumeOf(user)
  const { name = '', sex, date_birth = '', education, city, area, email, advantage = '', head_img_url, identity } = basic
  const entry = (title: string, about: (row: EntryRecord) => string, text: string) => (row: EntryRecord) => ({
    title: row[title],
    time: row.time,
    about: about(row),
    text: row[text],
  })
  const wish = seekerOf(user).intention
  const pay = wish && formatSalaryText({ min_salary: String(wish.min_salary), max_salary: String(wish.max_salary), monthly_salary: '' })
  return {
    name,
    facts: [
      sex === '2' ? '女' : '男',
      `${date_birth.replace('-', '年')}月生`,
      EDUCATIONS[Number(education) - 1] ?? '',
      joined(city, area),
      identity ?? '',
      user.mobile,
      email ?? '',
    ].filter(Boolean),
    portrait: portraitOf(head_img_url),
    sections: [
      {
        title: '求职意向',
        entries: wish ? [{ text: joined(wishesOf(user).join('、'), wish.city, pay) }] : [],
      },
      { title: '个人优势', entries: advantage ? [{ text: advantage }] : [] },
      { title: '工作经历', entries: resume_work.map(entry('com_name', row => joined(row.post_name, row.department), 'job_content')) },
      { title: '项目经历', entries: resume_project.map(entry('project_name', row => row.project_role ?? '', 'project_description')) },
      {
        title: '教育经历',
        entries: resume_education.map(entry('school_name', row => joined(row.education, row.subject), 'association_activity')),
      },
      { title: '资格证书', entries: resume_certificate.map(({ name, time }) => ({ title: name, time })) },
    ],
  }
}

/** The resume as lines of text, for a PDF file. */
export const linesOf = ({ name, facts, sections }: Sheet) => [
  { text: name, size: 22 },
  ...wrap(facts.join('  '), 44).map(text => ({ text, size: 11 })),
  ...sections
    .filter(({ entries }) => entries.length)
    .flatMap(({ title, entries }) => [
      { text: '', size: 8 },
      { text: title, size: 15 },
      ...entries.flatMap(({ title = '', time = '', about = '', text = '' }) =>
        [`${title}  ${time}`.trim(), about, text]
          .flatMap(text => wrap(text, 44))
          .filter(Boolean)
          .map(text => ({ text, size: 11 })),
      ),
    ]),
]

/** A sample resume, to show the looks. */
export const sample: Sheet = {
  name: '张晓',
  facts: ['女', '1998年6月生', '本科', '广州 · 天河区', '在职', '138****0000', 'zhangxiao@mail.example.com'],
  portrait: drawAvatar('zhangxiao'),
  sections: [
    { title: '求职意向', entries: [{ text: '行政专员 · 广州 · 7-10K' }] },
    { title: '个人优势', entries: [{ text: '做事细致，善于沟通；熟悉办公软件和档案管理，连续三年零差错完成年度盘点。' }] },
    {
      title: '工作经历',
      entries: [
        {
          title: '广州市天河云帆贸易有限公司',
          time: '2021.07-至今',
          about: '行政专员 · 综合部',
          text: '负责80人办公室的日常采购、会议和来访接待，年度办公支出下降12%。\n组织员工培训和年会，建立物资领用的线上登记。',
        },
        {
          title: '佛山市禅城新景物业有限公司',
          time: '2020.06-2021.06',
          about: '前台接待',
          text: '接待业主来访，登记并跟进维修，满意度保持在96%以上。',
        },
      ],
    },
    {
      title: '教育经历',
      entries: [{ title: '广州大学', time: '2016-2020', about: '本科 · 行政管理', text: '院学生会秘书处干事，获两次二等奖学金。' }],
    },
    { title: '资格证书', entries: [{ title: '普通话二级甲等', time: '2019.05' }] },
  ],
}
