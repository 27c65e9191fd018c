import type { TourEntry } from '@/api/tour'
import { yuan } from '@/util/text'
import { periodText, timestamp } from '@/util/time'

export interface Price {
  text: string
  /** The old price. */
  before?: string
}

/** "60/90元起" becomes "￥60起". "60元" stays as it is. */
export const priceLabel = (text: string) => (/(\d+\/)+\d+元/.test(text) ? `￥${text.slice(0, text.indexOf('/'))}起` : text)

/** The price of an entry. A special offer has its own prices, all others have a text or nothing. */
export function priceOf({ infoType, youhuiNews, infotab }: TourEntry): Price {
  if (infoType === '特惠' && youhuiNews.couponValue1) return { text: yuan(youhuiNews.couponValue1), before: yuan(youhuiNews.couponValue2) }
  return { text: priceLabel(infotab.activity.price) }
}

/** The service sends times in milliseconds or as a date. */
const day = (moment: string) => (moment ? timestamp(+new Date(Number(moment) || moment) / 1000, 'Y-M-D') : '')

/** The period in which an offer is available. Empty if its first day is unknown. */
export function periodOf({ collectStartTime, collectEndTime, collectOfflineTime }: TourEntry['youhuiNews']) {
  return periodText(day(collectStartTime), day(collectEndTime || collectOfflineTime))
}
