import { listOf, recordOf, type Id } from '@/util/records'
import { articleRow, keywordNews, type ArticleItem } from './articles'
import { askTopics } from './ask'
import { mustHoldProvinces } from './cities'

/** Figures as they are shown. */
const figures = {
  /** Confirmed and asymptomatic cases of yesterday. */
  value_add: '',
  wuzz_add: '',
  /** Those of the current wave. */
  value_num: '',
  wuzz_num: '',
  remark: '',
}
const side = { time: '', list: figures }
const guide = { id: '' as Id, type: '', citycode: '', url: '' }
const vaccines = {
  /** The latest notice of vaccines that have arrived; empty without one. */
  tongzhi: { desc: '', type: '' },
  /** Where to book, the conditions, and the guide to it. */
  yuyue: [{ name: '', tiaojian: '', rukou: '', arr: guide }],
  /** Where people look up their own vaccinations. */
  jiezhong: [{ plat: '', url: '', arr: guide }],
  /** The doses of the country, in units of a hundred million. */
  jiezhong_all: { jiezhong: '', shijian: '' },
}
const outbreak = {
  yiqing: { city: side, country: side },
  /** The risk level of each district. */
  fxdengji: { time: '', list: [{ qu: '', level: '' }] },
  ...vaccines,
}
const notice = { title: '', time: '', url_arr: { id: '' as Id, type: '', citycode: '' } }
const standard = {
  /** Title of the official source; may be empty. */
  content: '',
  high: '',
  middle: '',
  low: '',
  /** The source, a PDF document or a web page; may be empty. */
  url: '',
  /** The rule for all other areas; may be empty. */
  usual: '',
}
/** An area. `update_at` is 1 if its level has just changed. */
const area = { qu: '', level: '', update_at: '' }

export type CaseFigures = typeof figures
export type Outbreak = typeof outbreak
export type HubVaccines = typeof vaccines
export type OutbreakNotice = typeof notice
export type RiskAreaStandard = typeof standard
export type DistrictRiskRow = typeof area

export interface CityRisk {
  dengji: DistrictRiskRow[]
  /** Unix seconds of the official update. */
  update_at: Id
  /** What the levels mean; missing if the city doesn't tell. */
  fengxian?: RiskAreaStandard
}

export const outbreakOf = async (citycode: string): Promise<Outbreak> => recordOf(await askTopics('xinxingfeiyan', { citycode }), outbreak)

/** The latest notices of a city; without a city code, those of the country. */
export const outbreakNotices = async (citycode?: string): Promise<OutbreakNotice[]> =>
  listOf(recordOf(await askTopics('yiqingtonggao', citycode ? { citycode } : {}), { dongtai_all: [] as unknown[] }).dongtai_all, notice)

/** The areas of a city with their risk levels. */
export async function cityRisk(citycode: string): Promise<CityRisk> {
  const { dengji, update_at, fengxian } = recordOf(await askTopics('yqdengji', { citycode }), {
    dengji: [area],
    update_at: '' as Id,
    fengxian: undefined as unknown,
  })
  return {
    dengji,
    update_at,
    fengxian: fengxian && typeof fengxian === 'object' && !Array.isArray(fengxian) ? recordOf(fengxian, standard) : undefined,
  }
}

/** The cities whose risk levels are known. */
export const riskCities = async () => mustHoldProvinces(await askTopics('yqdengji', { type: 'city' }))

/** The news of a city by category. */
export async function epidemicDigest(citycode: string): Promise<Record<string, ArticleItem[]>> {
  const { feiyan, geli, hesuan, xinguan } = recordOf(await askTopics('feiyanzixun', { citycode }), {
    feiyan: [articleRow],
    geli: [articleRow],
    hesuan: [articleRow],
    xinguan: [articleRow],
  })
  return { feiyan, geli, hesuan, xinguan }
}

/** The news of a city about a keyword. */
export const epidemicNews = async (citycode: string, keywords: string) => keywordNews(await askTopics('zixundata', { citycode, keywords }))
