import { listOf, recordOf, type Id } from '@/util/records'
import { askTopicsOnB } from './ask'

const article = { id: '' as Id, citycode: '', type: '' }
const chapter = {
  name: '',
  /** HTML, like every text of the guide. */
  detail: '',
}
const record = {
  rxzc_info: [
    {
      ...chapter,
      detail_url: '',
      detail_arr: article,
      /** The label of a second link. */
      detail_bc: '',
      detail_bc_url: '',
      detail_bc_arr: article,
    },
  ],
  cailiao_info: [chapter],
  shijian_info: [chapter],
  bmlc: '',
  luqu: '',
}
const guide = {
  city_list: [{ city: '', qu: [''] }],
  notices: [{ title: '', url: '', url_arr: article }],
  tools: [{ name: '', icon: '', path: '' }],
  huji_list: [''],
}
const question = { title: '', content: '', title_bc: '', url_bc: '', url_arr: article }

/** Policy, materials, times, registration and result for one kind of household registration. */
export type EnrolmentRecord = typeof record
export type EnrolmentGuide = typeof guide & {
  /** Missing if the city has no information for this kind of household registration. */
  info?: EnrolmentRecord
  wenda: { category: string; items: (typeof question)[] }[]
}

interface EnrolmentQuestion {
  city: string
  /** Empty for the whole city. */
  district: string
  xueji: string
  huji: string
}

/** How to enrol children in a school of a city, for one stage of school and one kind of household registration. */
export async function enrolmentGuide({ city, district, xueji, huji }: EnrolmentQuestion): Promise<EnrolmentGuide> {
  const data = await askTopicsOnB('edu_rxzn', { city, district, xueji, huji }, 'GET')
  const info = data?.rxzn_info?.[huji]
  return {
    ...recordOf(data, guide),
    info: info && recordOf(info, record),
    wenda: Object.entries(Array.isArray(data?.wenda) ? {} : (data?.wenda ?? {}))
      .map(([category, items]) => ({ category, items: listOf(items, question) }))
      .filter(({ items }) => items.length),
  }
}

/** The links to a city's pages about the exams after the ninth and the twelfth year: web addresses or pages of the app. */
export const examLinks = async (city: string) =>
  recordOf((await askTopicsOnB('edu_zgkao', { city }, 'GET'))?.path, { middle: '', high: '' })
