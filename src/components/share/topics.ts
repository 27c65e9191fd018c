import type { TopicRecord } from '@/api/blockTopics'
import { settings, SITE_DOMAIN } from '@/app/settings'
import { SUMMARIES } from '@/util/share'
import { mobileSite, siteLinkPrefix, TRAVEL_LANDING } from '@/util/sites'
import type { ShareDrawerProps } from './ShareDrawer.vue'

/** The content of the share drawers for topics: `<ShareDrawer v-model:show v-bind="vaccineArrivalShare(city, code)" />`. */

/** A topic on a city's mobile site, with the banner from its folder. */
const topicOf = (link: string, title: string): ShareDrawerProps => ({
  content: { link, title: `${title} ${link}`, picture: `${link.slice(0, link.lastIndexOf('/'))}/resource/images/banner.png` },
})

export const vaccineArrivalShare = (city: string, code: string) =>
  topicOf(mobileSite(code, '/news/daomiaoxinxi/'), `${city}新冠疫苗到苗通知查询`)

export const vaccineNoticeShare = (city: string, code: string) =>
  topicOf(mobileSite(code, '/news/daomiaotongzhi/'), `${city}新冠疫苗到苗通知查询`)

/** The topic about vaccines. In the timeline and in QQ, the title ends with the address on the site of 深圳, for every city. */
export function vaccineShare(city: string, code: string): ShareDrawerProps {
  const path = '/news/xinguanyimiao/'
  const title = `${city}新冠疫苗接种点查询_新冠疫苗接种点预约|地址电话--${city}Korvena`
  const others = `${title} ${mobileSite('sz', path)}`
  return {
    content: {
      link: mobileSite(code, path),
      title: { group: title, friend: others, qq: others },
      picture: mobileSite('sz', `${path}resource/images/head.jpg`),
      summary: SUMMARIES,
    },
  }
}

/** `shareUrl`: the site domain and the topic's path. `shareDesc`: the title after the city's name. */
export const cityTopicShare = (city: string, code: string, shareUrl: string, shareDesc: string) =>
  topicOf(`http://m.${siteLinkPrefix(code)}${shareUrl}`, city + shareDesc)

/** Driving restrictions. In a chat, the title has "APP" in capital letters, and an address with https. */
export function restrictionShare(city: string, code: string): ShareDrawerProps {
  const link = mobileSite(code, '/news/xianxingchaxun/')
  const title = `${city}限行政策查询-${city}Korvena`
  const others = `${title}App ${link}`
  return {
    content: {
      link,
      title: { group: `${title}APP ${link.replace('http:', 'https:')}`, friend: others, qq: others },
      picture: `${link}images/header.png?2020`,
      summary: SUMMARIES,
    },
  }
}

export interface Journey {
  city: string
  citycode: string
  /** "可选区县" while there is no destination. */
  goCity: string
  goCityCode: string
  /** Districts of the departure and of the destination; "全部" for the whole city. */
  fromQu: string
  goQu: string
}

export function policyShare({ city, citycode, goCity, goCityCode, fromQu, goQu }: Journey): ShareDrawerProps {
  const district = (name: string) => (name === '全部' ? '' : name)
  const destination = goCity === '可选区县' ? '' : `去${goCity}`
  return {
    content: {
      link: mobileSite(citycode, `/news/gelizhengce/all.php?leavecity=${goCityCode}&leavequ=${district(fromQu)}&qu=${district(goQu)}`),
      title: `${city}${destination}隔离最新消息_进出${city}防疫政策|核酸检测-${city}Korvena`,
      picture: settings.policyPicture,
      summary: SUMMARIES,
    },
  }
}

export const tourismShare = (city: string): ShareDrawerProps => ({
  content: { link: TRAVEL_LANDING, title: `${city}Korvena旅游专题分享`, picture: settings.tourismPicture },
  more: ['downImg'],
  closing: 'any',
})

/** First and last trains. */
export const trainShare = (city: string): ShareDrawerProps => ({
  content: { link: TRAVEL_LANDING, title: `${city}地铁首末班车时间查询-${city}Korvena`, summary: SUMMARIES },
  more: ['downImg'],
  closing: 'outside',
})

/** The subways and buses of a city. */
export function transitShare(city: string, code: string): ShareDrawerProps {
  const link = mobileSite(code, '/news/ditiegongjiao/')
  return { content: { link, title: `${city}地铁公交-${city}Korvena`, picture: `${link}resource/images/banner.png`, summary: SUMMARIES } }
}

/** The topics about the epidemic, with the banner from their folder. */
function epidemicTopic(code: string, folder: string, title: string, withLink = false): ShareDrawerProps {
  const link = mobileSite(code, `/news/${folder}/`)
  return {
    content: { link, title: withLink ? `${title} ${link}` : title, picture: `${link}resource/images/banner.jpg`, summary: SUMMARIES },
  }
}
export const epidemicShare = (city: string, code: string) => epidemicTopic(code, 'xinxingfeiyan', `${city}新冠肺炎疫情专题-${city}Korvena`)
/** The page where users look up their vaccinations. Every city has the banner from the site of 深圳. */
export function recordShare(city: string, code: string): ShareDrawerProps {
  const path = '/news/jiezhongjilu/'
  const link = mobileSite(code, path)
  return {
    content: {
      link,
      title: `${city}新冠疫苗接种记录查询_新冠疫苗接种时间|单位|品牌|针次查询-${city}Korvena ${link}`,
      picture: mobileSite('sz', `${path}resource/images/banner.jpg`),
      summary: SUMMARIES,
    },
  }
}

export const hpvShare = (city: string, code: string) => epidemicTopic(code, 'jiujiayimiao', `${city}九价疫苗-${city}Korvena`, true)
export const riskShare = (city: string, code: string) => epidemicTopic(code, 'yqdengji', `${city}疫情风险等级查询-${city}Korvena`, true)

/** For lists that also show other cities. Their titles always end with the address on the site of 广州. */
const titledBySite = (title: string, city: string, path: string) => `${title}-${city}Korvena ${mobileSite('gz', path)}`

/** The list of areas at risk in the country or in a region. It is on the site of the current city. */
export function riskListShare(region: string, code: string): ShareDrawerProps {
  const path = '/news/gelizhengce/fengxianmingdan.php#sz'
  return {
    content: {
      link: mobileSite(code, path),
      title: titledBySite(`${region === '全国' ? '' : region}全国疫情中高风险地区名单`, region, path),
      picture: mobileSite(code, '/news/gelizhengce/images/yqdj-banner.png'),
      summary: SUMMARIES,
    },
  }
}

export function communityShare(city: string, code: string): ShareDrawerProps {
  const path = '/news/shequdianhua/'
  const banner = (folder: string) => mobileSite(code, `/news/${folder}/resource/images/banner.jpg`)
  return {
    content: {
      link: mobileSite(code, path),
      title: titledBySite(`${city}疫情防控报备电话查询`, city, path),
      picture: { group: banner('xinxingfeiyan'), friend: banner('shequdianhua'), qq: banner('shequdianhua') },
      summary: { qq: SUMMARIES.qq },
    },
  }
}

export const topicRecordShare = ({ name, desc, bgimg }: TopicRecord, shareUrl: string): ShareDrawerProps => ({
  content: { link: shareUrl, title: name, picture: bgimg, summary: desc },
  more: [],
  closing: 'any',
})

/** The `shareUrl` of `cityTopicShare` for the path of a topic. */
export const sitePath = (path: string) => SITE_DOMAIN + path
