import { settings, SITE_DOMAIN } from '@/app/settings'
import type { CityRef } from './city'
import { openFor, openTopicWeb, openWeb, type ServiceEntry } from './navigate'
import { LANDING, mobileSite } from './sites'

/** An entry of a toolbox. A tap on it calls `open`. */
export interface Tool extends ServiceEntry {
  /** Marks it as new. */
  fresh?: boolean
  open: () => unknown
}

export const tool = (stitle: string, icon: string, open: () => unknown, fresh = false): Tool => ({
  stitle,
  logo: `https://img.${SITE_DOMAIN}/icon/${icon}.svg`,
  path: '',
  fresh,
  open,
})

/** A slide below the tools. Its title is in the picture; `title` is for screen readers. */
export const slide = (theme: string, title: string, text: string, open: () => unknown) => ({
  title,
  pic: `https://img.${SITE_DOMAIN}/banner/${[theme, title, text].map(encodeURIComponent).join('/')}.svg`,
  open,
})

const BOOSTER = 'xinguanyimiaojiaqiangzhen'
const epidemicMap = (citycode: string) => mobileSite(citycode, '/news/yiqingditu/')

/** The toolbox for an epidemic, in the city of the page. */
export const epidemicTools = (city: CityRef): Tool[] => [
  tool('全国隔离查询', 'luggage', () => openFor('pages/project/gelizhengce/gelizhengce', city)),
  tool('疫情地图', 'world-map', () => openWeb(epidemicMap(city.citycode)), true),
  tool('风险等级查询', 'bar-chart', () => openFor('pages/project/fengxiandengji/fengxiandengji', city)),
  tool('新冠肺炎疫苗', 'syringe', () => openFor('pages/project/xinguanyimiao/xinguanyimiao', city), true),
  tool('加强针', 'shield', () => openFor('pages/topicality/zhuanti/zhuanti', city, { action: BOOSTER }), true),
  tool('国务院行程卡', 'mobile-phone', () => openWeb(settings.travelCard)),
  tool('核酸检测机构', 'test-tube', () => openFor('pages/project/hesuanjiance/hesuanjiance', city)),
  tool('社区电话查询', 'telephone-receiver', () => openFor('pages/project/shequdianhua/shequdianhua', city)),
]

/** The same for pages that also show other cities. */
export const preventionTools = (city: CityRef, openSite: (address: string) => unknown = openTopicWeb): Tool[] => [
  tool('全国隔离查询', 'luggage', () => openFor('pages/project/gelizhengce/gelizhengce', city)),
  tool('返乡报备电话', 'telephone-receiver', () => openFor('pages/project/shequdianhua/shequdianhua', city)),
  tool('风险等级查询', 'bar-chart', () => openFor('pages/project/fengxiandengji/fengxiandengji', city)),
  tool('新冠肺炎疫苗', 'syringe', () => openFor('pages/project/xinguanyimiao/xinguanyimiao', city), true),
  tool('加强针', 'shield', () => openFor('pages/topicality/zhuanti/zhuanti', city, { action: BOOSTER }), true),
  tool('国务院行程卡', 'mobile-phone', () => openSite(settings.travelCard)),
  tool('核酸检测机构', 'test-tube', () => openFor('pages/project/hesuanjiance/jiancedidian/jiancedidian', city)),
  tool('疫情地图', 'world-map', () => openSite(epidemicMap(city.citycode)), true),
]

export const healthCodeTools = (city: CityRef) => preventionTools(city, address => openWeb(address))

/** The toolbox for travellers. Here, 加强针 opens the news about new deliveries of vaccine. */
export const travelTools = (city: CityRef) =>
  healthCodeTools(city).with(
    4,
    tool('加强针', 'shield', () => openFor('pages/project/daomiaoxinxi/daomiaoxinxi', city), true),
  )

/** The slides below a toolbox. */
export function epidemicSlides(city: CityRef) {
  const toSite = (path: string) => () => openWeb(mobileSite(city.citycode, path))
  return [
    slide('medical', '风险等级查询', '出门之前先查一查', () => openFor('pages/project/fengxiandengji/fengxiandengji', city)),
    slide('hub', '出行隔离政策', '去哪里要隔离，带什么证明', toSite('/news/gelizhengce/')),
    slide('medical', '核酸检测', '附近的采样点和开放时间', toSite('/news/hesuanjiance/all.php')),
    slide('office', '健康码', '申领、更新和常见问题', toSite('/news/jiankangma/')),
    slide('family', '新冠疫苗', '到苗消息和预约方法', toSite('/news/zhuantixinguanfeiyanyimiao/')),
  ]
}

const SITE_TOPICS = [
  '/news/yqdengji/',
  '/news/gelizhengce/',
  '/news/hesuanjiance/all.php',
  '/news/jiankangma/',
  '/news/zhuantixinguanfeiyanyimiao/',
]
/** The same slides, but all of them open the city's mobile site. */
export const siteSlides = (city: CityRef) =>
  epidemicSlides(city).map((slide, at) => ({ ...slide, open: () => openTopicWeb(mobileSite(city.citycode, SITE_TOPICS[at]!)) }))

/** The toolbox for vaccinations against HPV. */
export function hpvTools(city: CityRef): Tool[] {
  return [
    tool('全国出行政策', 'luggage', () => openFor('pages/project/gelizhengce/gelizhengce', city)),
    tool('疫情专栏', 'microbe', () => openFor('pages/project/xinxingfeiyan/xinxingfeiyan', city)),
    tool('疫情通告', 'loudspeaker', () => openTopicWeb(mobileSite(city.citycode, '/news/yiqingtonggao/'))),
    tool('风险等级', 'bar-chart', () => openFor('pages/project/fengxiandengji/fengxiandengji', city)),
    tool('九价', 'syringe', () => openFor('pages/project/jiujiayimiao/jiujiayimiao', city)),
    tool('疫情地图', 'world-map', () => openTopicWeb(epidemicMap(city.citycode)), true),
    tool('核酸检测机构', 'test-tube', () => openFor('pages/project/hesuanjiance/jiancedidian/jiancedidian', city)),
    tool('国务院行程卡', 'mobile-phone', () => openTopicWeb(settings.travelCard)),
  ]
}

export function hpvSlides(city: CityRef) {
  const toSite = (path: string) => () => openWeb(mobileSite(city.citycode, path))
  return [
    slide('school', '高考指南', '录取分数和全省位次', toSite('/news/luqufenshu/')),
    slide('medical', '高低风险地区', '全国名单，每日更新', () => openFor('pages/project/xinxingfeiyan/components/grade/grade', city)),
    slide('medical', '疫情地图', '各地情况，一图看清', () => openWeb(epidemicMap(city.citycode))),
    slide('office', '健康码', '申领、更新和常见问题', () => openFor('pages/project/jiankangma/jiankangma', city)),
    slide('medical', '疫情通告', '本地最新通告', toSite('/news/yiqingtonggao/')),
    slide('family', '把本地生活装进手机', '办事、出行、看病，都在这里', () => openWeb(`${LANDING}?v20`)),
  ]
}
