import { globalData } from '@/app/settings'
import { storage } from '@/platform'
import { request, requestHostB } from '@/util/request'
import { answerOf } from './ask'
import type { City } from './cities'

/** Tells the main API the id that the user's phone has at the push service. */
export const bindPushId = (cid: string, openid: string) => request('user.php', { action: 'upt_cid', cid, openid })

export const countPushTap = (msg_id: string) => request('zhuanti_sub.php', { action: 'tj_click', msg_id, openid: storage.get('openid') })

/** Reports a tap on the home page, and tells whether it was the phone's first. */
export async function isFirstTap(uid: string) {
  const { data } = await answerOf(requestHostB('user.php', { action: 'is_first', uid }))
  return Boolean(data?.res) && data.res !== '0'
}

/** Reports how long the user has looked at a topic or a guide. Doesn't wait for the answer. */
export const reportVisit = (record: object) => void request('zhuanti_static.php', { action: 'visit', ...record }).catch(() => {})

/** The user's location in this run of the app. `citydata` has the cities of the city list that match it. */
export interface Located {
  localInfo: { province: string; city: string; county: string }
  citydata: Pick<City, 'cityname'>[]
}

/** Reports that the app is in use. `maidianOpenFlag` counts the reports that have got a reply. */
export async function postOnline(cityname: string = storage.get('city')) {
  const { localInfo, citydata }: Partial<Located> = storage.get('maidianLocalInfo') || {}
  const located = citydata?.[0]?.cityname ?? localInfo?.city
  const record = { action: 'online', cityname: located || cityname, openid: storage.get('openid'), cid: storage.get('clientid') }
  await request('zhuanti_static.php', record).then(
    () => globalData.maidianOpenFlag++,
    () => {},
  )
}
