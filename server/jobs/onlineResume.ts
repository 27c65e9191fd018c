import type { BasicInfo } from '../../src/api/onlineResume.ts'
import { SITE_DOMAIN } from '../../src/app/settings.ts'
import { ofEachUser, resident } from '../users.ts'

export type Section = 'resume_education' | 'resume_work' | 'resume_project' | 'resume_certificate'
/** An entry of a section as it was sent. */
export type EntryRecord = Record<string, string> & { id: string }

interface Resume extends Record<Section, EntryRecord[]> {
  basic: Partial<BasicInfo>
  template_id: string
  /** The name that the user has given it; empty for the usual name. */
  name: string
}

const AVATAR = `https://img.${SITE_DOMAIN}/avatar/xiaonan.svg`

const year = new Date().getFullYear()
/** A month some years ago, "2021.07". */
const month = (years: number, month: string, mark = '.') => `${year - years}${mark}${month}`

const written = (): Partial<Resume> => ({
  basic: {
    name: '林小南',
    sex: '2',
    identity: '在职',
    date_birth: month(29, '05', '-'),
    date_work: month(7, '07', '-'),
    city: '深圳',
    area: '南山区',
    education: '5',
    email: 'xiaonan@mail.example.com',
    head_img: '/avatar/xiaonan.svg',
    head_img_url: AVATAR,
    job_status: '7',
    advantage:
      '多年前端开发经验，做过日活百万的生活服务应用。\n熟悉Vue和小程序，重视首屏速度和无障碍体验；带过5人小组，能把需求讲清楚、按时交付。',
  },
  resume_education: [
    {
      id: '301',
      school_name: '深圳大学',
      education: '本科',
      subject: '软件工程',
      time: `${year - 11}-${year - 7}`,
      association_activity: '校学生会技术部部长，负责迎新系统的开发；连续两年获学业奖学金。',
    },
  ],
  resume_work: [
    {
      id: '401',
      com_name: '深圳市南粤生活科技有限公司',
      industry_name: '互联网',
      post_name: '高级前端开发',
      department: '生活服务部',
      time: `${month(3, '03')}-至今`,
      job_content:
        '负责生活服务应用的前端架构，首屏时间从3.2秒降到1.4秒。\n推动组件库统一，新页面的开发时间缩短一半。\n带领5人小组完成政务预约、缴费等12个模块。',
    },
    {
      id: '402',
      com_name: '广州云山软件有限公司',
      industry_name: '计算机软件',
      post_name: '前端开发',
      department: '',
      time: `${month(7, '07')}-${month(3, '02')}`,
      job_content: '开发企业进销存系统的前端，服务300多家客户；编写自动化测试，线上问题减少四成。',
    },
  ],
  resume_project: [
    {
      id: '501',
      project_name: '社区便民预约小程序',
      project_role: '前端负责人',
      time: `${month(2, '04')}-${month(2, '11')}`,
      project_description: '为86个社区提供理发、维修、助餐预约。大字体和读屏都能用，老年用户占三成。',
    },
  ],
  resume_certificate: [
    { id: '601', name: '大学英语六级', time: month(9, '06') },
    { id: '602', name: '软件设计师（中级）', time: month(5, '11') },
  ],
})

/** The resume of each user. The user of the simulated phone has a complete one. */
export const resumeOf = ofEachUser('resume', (user): Resume => ({
  basic: {},
  resume_education: [],
  resume_work: [],
  resume_project: [],
  resume_certificate: [],
  template_id: '',
  name: '',
  ...(user.uid === resident.uid && written()),
}))

const NEEDED = ['name', 'sex', 'identity', 'date_birth', 'city', 'education', 'email'] as const
/** Whether the basic information has everything that employers need. */
export const isComplete = ({ basic }: Resume) => NEEDED.every(field => basic[field])
