import type { TourEntry } from '@/api/tour'
import { yuan } from '@/util/text'
import { periodText, timestamp } from '@/util/time'

export interface Price {
  text: string
  /** The price before. */
  before?: string
}

/** "60/90元起" says from which price on, "60元" stands as it is. */
export const priceLabel = (text: string) => (/(\d+\/)+\d+元/.test(text) ? `￥${text.slice(0, text.indexOf('/'))}起` : text)

/** What an entry costs: an offer has its prices, everything else a text or nothing. */
export function priceOf({ infoType, youhuiNews, infotab }: TourEntry): Price {
  if (infoType === '特惠' && youhuiNews.couponValue1) return { text: yuan(youhuiNews.couponValue1), before: yuan(youhuiNews.couponValue2) }
  return { text: priceLabel(infotab.activity.price) }
}

/** Moments come in milliseconds or as a date. */
const day = (moment: string) => (moment ? timestamp(+new Date(Number(moment) || moment) / 1000, 'Y-M-D') : '')

/** From when to when an offer can be had; nothing where its start isn't known. */
export function periodOf({ collectStartTime, collectEndTime, collectOfflineTime }: TourEntry['youhuiNews']) {
  return periodText(day(collectStartTime), day(collectEndTime || collectOfflineTime))
}
