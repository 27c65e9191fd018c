import type { EventRow, LinkedArticle, SightRow } from '@/api/events'
import { canOpen } from '@/util/navigate'
import { periodText } from '@/util/time'

/** One line about booking: a text, which a tap may copy, or a link. */
export interface BookingLine {
  label: string
  text: string
  copies?: boolean
  url?: string
}

/** An event or a sight, as the page shows it. */
export interface Outing {
  title: string
  tags: string[]
  picture: string
  time: string
  place: string
  /** The search text for the map. */
  mapWord: string
  price: string
  text: string
  guides: { name: string; article: LinkedArticle }[]
  booking: BookingLine[]
}

const guides = (articles: Record<string, LinkedArticle>) =>
  Object.entries(articles).flatMap(([name, article]) => (canOpen(article) ? { name, article } : []))
const lines = (all: BookingLine[]) => all.filter(({ text, url }) => text && url !== '')
const copied = (label: string, text: string): BookingLine => ({ label, text, copies: true })
const entrance = (label: string, url: string): BookingLine => ({ label, text: '点击入口', url })

export function ofEvent(event: EventRow): Outing {
  const {
    title,
    huodong,
    pic,
    actdate,
    expiredate,
    address,
    price,
    description,
    order_desc,
    yy_arr,
    yw_arr,
    jt_arr,
    method,
    ordertime,
    rk_arr,
    type,
    tel,
  } = event
  return {
    title,
    tags: huodong.filter(Boolean),
    picture: pic,
    time: actdate && periodText(actdate, expiredate),
    place: address,
    mapWord: address,
    price,
    text: description || order_desc,
    guides: guides({ 预约攻略: yy_arr, 游玩攻略: yw_arr, 交通指南: jt_arr }),
    booking: lines([
      { label: '预约方式', text: method },
      copied('预约时间', ordertime),
      copied('预约说明', description),
      entrance(`${type}入口`, rk_arr.url),
      copied('咨询电话', tel),
    ]),
  }
}

export function ofSight(sight: SightRow): Outing {
  const {
    com_name,
    huodong,
    com_logo,
    com_yytime,
    com_addr,
    com_price,
    description,
    order_desc,
    rk_arr,
    youwan_arr,
    jt_arr,
    order_method,
    order_time,
    order_url,
    com_tel,
  } = sight
  const price = com_price.replace(/\r?\n/g, '')
  return {
    title: com_name,
    tags: huodong.filter(Boolean),
    picture: com_logo,
    time: com_yytime,
    place: com_addr,
    mapWord: com_name,
    price,
    text: order_desc || description,
    guides: guides({ 预约攻略: rk_arr, 游玩攻略: youwan_arr, 交通指南: jt_arr }),
    booking: lines([
      copied('开放时间', com_yytime),
      copied('景点门票', price),
      { label: '预约方式', text: order_method },
      { label: '预约时间', text: order_time },
      copied('预约说明', order_desc),
      entrance('预约入口', order_url),
      copied('咨询电话', com_tel),
    ]),
  }
}
