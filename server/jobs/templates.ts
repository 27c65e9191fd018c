import type { ResumeTemplate } from '../../src/api/resumes.ts'
import { resumePicture } from '../drawing/pictures.ts'
import { layouts, styles } from '../drawing/resume.ts'

/** The kinds of templates, with the job in their pictures and their number. */
export const kinds: Record<string, [job: string, count: number]> = {
  通用: ['行政专员', 25],
  应届生: ['管理培训生', 10],
  互联网: ['前端开发', 7],
  财务会计: ['会计', 8],
  教师: ['小学语文老师', 6],
  销售: ['销售经理', 9],
}

const [styleNames, layoutNames] = [Object.keys(styles), Object.keys(layouts)]
/** All pairs of a style and a layout. Neighbours differ in both. */
const looks = Array.from(
  { length: styleNames.length * layoutNames.length },
  (_, at) => [styleNames[(at + Math.floor(at / layoutNames.length)) % styleNames.length]!, layoutNames[at % layoutNames.length]!] as const,
)

export const templates: ResumeTemplate[] = Object.entries(kinds).flatMap(([type, [job, count]], kind) =>
  looks.slice(0, count).map(([style, layout], index) => ({
    id: String((kind + 1) * 100 + index),
    type,
    name: `${style}${layout}`,
    img: resumePicture(style, layout, job),
  })),
)

/** The rows of a downloaded template, to fill in. */
export const resumeRows: [name: string, value: string][] = [
  '姓名',
  '求职意向',
  '联系电话',
  '电子邮箱',
  '所在城市',
  '教育经历',
  '工作经历',
  '项目经历',
  '专业技能',
  '获得证书',
  '自我评价',
].map(name => [name, ''])
