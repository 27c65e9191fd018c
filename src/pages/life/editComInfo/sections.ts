import type { OwnCompany } from '@/api/employer'

type Field = keyof OwnCompany

/** The fields of a company's page, in the parts in which the employer edits them. */
export const sections: { name: string; path: string; fields: (Field | Field[])[] }[] = [
  {
    name: '基本信息',
    path: 'pages/life/editComInfo/baseInfo/baseInfo',
    fields: ['com_logo_small', 'com_name', 'abbreviation', 'nature', 'industry_id', 'financing', 'scale'],
  },
  {
    name: '公司介绍',
    path: 'pages/life/editComInfo/comIntro/comIntro',
    fields: ['com_intro', 'com_url', 'com_addr', ['cityid', 'areaid'], 'com_yytime', 'rest_time'],
  },
  { name: '公司相册', path: 'pages/life/editComInfo/comPhoto/comPhoto', fields: ['qy_img'] },
]

const isFilled = (value: string | string[]) => value !== '0' && value.length > 0

/** How many of these fields are filled. The place counts as one, and is always filled: the certification asks for it. */
export const filled = (company: OwnCompany, fields: (Field | Field[])[]) =>
  fields.filter(field => Array.isArray(field) || isFilled(company[field])).length

/** Whether all fields of the company's page are filled. */
export const isComplete = (company: OwnCompany) => sections.every(({ fields }) => filled(company, fields) === fields.length)
