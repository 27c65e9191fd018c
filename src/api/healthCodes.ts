import { recordOf, type Id } from '@/util/records'
import { askTopics } from './ask'

/** What an entry leads to: an article of the city, else a web address. */
const link = { id: '' as Id, type: '', url: '' }

/** A health code that residents of a city may need. What it lacks is empty. */
const platform = {
  name: '',
  /** Where it is applied for. */
  pingtai: '',
  /** Applying on the web, with the guide to it; only together they count. */
  site_url: '',
  site_gl: '',
  site_gl_arr: link,
  /** Applying in a mini program: its web address, or words that say how to find it. */
  xcx_url: '',
  xcx_gl: '',
  xcx_gl_arr: link,
  app_url: '',
  app_gl_arr: link,
  /** What it is good for. */
  yongtu: '',
  yongtu_arr: link,
  /** What its colours mean. */
  red: '',
  yellow: '',
  green: '',
  /** How to apply for old people and children. */
  laoren_url: '',
  laoren_arr: link,
  /** Where to see what has come of it. */
  result_url: '',
  result_arr: link,
  wenti_arr: link,
  url_arr: link,
}

const transfer = {
  /** Whose codes can be transferred. */
  addr: '',
  /** Whom to ask. */
  tel: '',
  /** The policy, and the way to do it. */
  zc_url: link,
  lc_url: link,
  /** How to find the report of a test. */
  question: link,
}

export type LinkTarget = typeof link
export type HealthCodePlatform = typeof platform
export type CodeTransferInfo = typeof transfer

export const healthCodes = async (citycode: string): Promise<HealthCodePlatform[]> =>
  recordOf(await askTopics('jiankangma', { citycode }), { list: [platform] }).list

/** How a code from elsewhere becomes one of the city, where that is possible, and the slides of the health-code page. */
export async function codeTransfer(citycode: string) {
  const { jkm_info, jkm_lunbo } = recordOf(await askTopics('zhuanma', { citycode }), {
    jkm_info: undefined as unknown,
    jkm_lunbo: [{ pic: '', url: '' }],
  })
  return { jkm_lunbo, jkm_info: jkm_info ? recordOf(jkm_info, transfer) : null }
}
