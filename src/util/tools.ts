import { settings, SITE_DOMAIN } from '@/app/settings'
import { open } from '@/platform'
import type { CityRef } from './city'
import { openTopicWeb, openWeb, type ServiceEntry } from './navigate'
import { LANDING, mobileSite } from './sites'

/** An entry of a toolbox, and what a tap on it does. */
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

/** A slide below the tools, with its title in the picture. */
export const slide = (theme: string, title: string, text: string, open: () => unknown) => ({
  pic: `https://img.${SITE_DOMAIN}/banner/${[theme, title, text].map(encodeURIComponent).join('/')}.svg`,
  open,
})

const BOOSTER = 'xinguanyimiaojiaqiangzhen'
const epidemicMap = (citycode: string) => mobileSite(citycode, '/news/yiqingditu/')

/** What people need in an epidemic, for the city that a page shows. */
export function epidemicTools({ cityname: city, citycode }: CityRef): Tool[] {
  const here = { city, citycode }
  return [
    tool('全国隔离查询', 'luggage', () => open('pages/project/gelizhengce/gelizhengce', here)),
    tool('疫情地图', 'world-map', () => openWeb(epidemicMap(citycode)), true),
    tool('风险等级查询', 'bar-chart', () => open('pages/project/fengxiandengji/fengxiandengji', here)),
    tool('新冠肺炎疫苗', 'syringe', () => open('pages/project/xinguanyimiao/xinguanyimiao', here), true),
    tool('加强针', 'shield', () => open('pages/topicality/zhuanti/zhuanti', { city, action: BOOSTER }), true),
    tool('国务院行程卡', 'mobile-phone', () => openWeb(settings.travelCard)),
    tool('核酸检测机构', 'test-tube', () => open('pages/project/hesuanjiance/hesuanjiance', here)),
    tool('社区电话查询', 'telephone-receiver', () => open('pages/project/shequdianhua/shequdianhua', here)),
  ]
}

/** The same for pages that look at other places: they open for the current city. */
export function currentCityTools(citycode: string, openSite: (address: string) => unknown = openTopicWeb): Tool[] {
  return [
    tool('全国隔离查询', 'luggage', () => open('pages/project/gelizhengce/gelizhengce')),
    tool('返乡报备电话', 'telephone-receiver', () => open('pages/project/shequdianhua/shequdianhua')),
    tool('风险等级查询', 'bar-chart', () => open('pages/project/fengxiandengji/fengxiandengji')),
    tool('新冠肺炎疫苗', 'syringe', () => open('pages/project/xinguanyimiao/xinguanyimiao'), true),
    tool('加强针', 'shield', () => open('pages/topicality/zhuanti/zhuanti', { action: BOOSTER }), true),
    tool('国务院行程卡', 'mobile-phone', () => openSite(settings.travelCard)),
    tool('核酸检测机构', 'test-tube', () => open('pages/project/hesuanjiance/jiancedidian/jiancedidian')),
    tool('疫情地图', 'world-map', () => openSite(epidemicMap(citycode)), true),
  ]
}

export const healthCodeTools = (citycode: string) => currentCityTools(citycode, address => openWeb(address))

/** What travellers need; here the booster leads to the news of vaccines that have arrived. */
export const travelTools = (citycode: string) =>
  healthCodeTools(citycode).with(
    4,
    tool('加强针', 'shield', () => open('pages/project/daomiaoxinxi/daomiaoxinxi'), true),
  )

/** The slides below them. */
export function epidemicSlides(citycode: string) {
  const toSite = (path: string) => () => openWeb(mobileSite(citycode, path))
  return [
    slide('medical', '风险等级查询', '出门之前先查一查', () => open('pages/project/fengxiandengji/fengxiandengji')),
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
/** The same slides, which all open the city's mobile site. */
export const siteSlides = (citycode: string) =>
  epidemicSlides(citycode).map((slide, at) => ({ ...slide, open: () => openTopicWeb(mobileSite(citycode, SITE_TOPICS[at]!)) }))

/** What people look for around a vaccination against HPV. */
export function hpvTools(citycode: string): Tool[] {
  return [
    tool('全国出行政策', 'luggage', () => open('pages/project/gelizhengce/gelizhengce')),
    tool('疫情专栏', 'microbe', () => open('pages/project/xinxingfeiyan/xinxingfeiyan')),
    tool('疫情通告', 'loudspeaker', () => openTopicWeb(mobileSite(citycode, '/news/yiqingtonggao/'))),
    tool('风险等级', 'bar-chart', () => open('pages/project/fengxiandengji/fengxiandengji')),
    tool('九价', 'syringe', () => open('pages/project/jiujiayimiao/jiujiayimiao')),
    tool('疫情地图', 'world-map', () => openTopicWeb(epidemicMap(citycode)), true),
    tool('核酸检测机构', 'test-tube', () => open('pages/project/hesuanjiance/jiancedidian/jiancedidian')),
    tool('国务院行程卡', 'mobile-phone', () => openTopicWeb(settings.travelCard)),
  ]
}

export function hpvSlides(citycode: string) {
  const toSite = (path: string) => () => openWeb(mobileSite(citycode, path))
  return [
    slide('school', '高考指南', '录取分数和全省位次', toSite('/news/luqufenshu/')),
    slide('medical', '高低风险地区', '全国名单，每日更新', () => open('pages/project/xinxingfeiyan/components/grade/grade')),
    slide('medical', '疫情地图', '各地情况，一图看清', () => openWeb(epidemicMap(citycode))),
    slide('office', '健康码', '申领、更新和常见问题', () => open('pages/project/jiankangma/jiankangma')),
    slide('medical', '疫情通告', '本地最新通告', toSite('/news/yiqingtonggao/')),
    slide('family', '把本地生活装进手机', '办事、出行、看病，都在这里', () => openWeb(`${LANDING}?v20`)),
  ]
}
