import { recordOf, type Id } from '@/util/records'
import { askTopics } from './ask'

/** The target of an entry: an article of the city, or a web address. */
const link = { id: '' as Id, type: '', url: '' }

/** A health code that residents of a city may need. Unknown fields are empty. */
const platform = {
  name: '',
  /** Where to apply for it. */
  pingtai: '',
  /** The web page for applying, and the guide to it. They are shown only if both are there. */
  site_url: '',
  site_gl: '',
  site_gl_arr: link,
  /** The mini program for applying: its web address, or a text that tells how to find it. */
  xcx_url: '',
  xcx_gl: '',
  xcx_gl_arr: link,
  app_url: '',
  app_gl_arr: link,
  /** What the code is used for. */
  yongtu: '',
  yongtu_arr: link,
  /** What its colours mean. */
  red: '',
  yellow: '',
  green: '',
  /** How to apply for old people and children. */
  laoren_url: '',
  laoren_arr: link,
  /** Where to see the result of an application. */
  result_url: '',
  result_arr: link,
  wenti_arr: link,
  url_arr: link,
}

const transfer = {
  /** Who can transfer a code. */
  addr: '',
  /** The phone number for questions. */
  tel: '',
  /** The policy, and the steps. */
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

/** How to transfer a health code from another city to this one (null if that isn't possible), and the slides of the health-code page. */
export async function codeTransfer(citycode: string) {
  const { jkm_info, jkm_lunbo } = recordOf(await askTopics('zhuanma', { citycode }), {
    jkm_info: undefined as unknown,
    jkm_lunbo: [{ pic: '', url: '' }],
  })
  return { jkm_lunbo, jkm_info: jkm_info ? recordOf(jkm_info, transfer) : null }
}
