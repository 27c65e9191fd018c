import { globalData, settings, SITE_DOMAIN } from '../src/app/settings.ts'
import type { AppRequest } from './answer.ts'
import { answerPicture, PICTURE_HOST, scene } from './drawing/pictures.ts'
import type { Theme } from './drawing/themes.ts'
import { NEIGHBOURS, type Place } from './places/cities.ts'
import { chat } from './sites/chat.ts'
import { cityHome, cityOf, education, service } from './sites/city.ts'
import { epidemicPages, travelCard } from './sites/epidemic.ts'
import { examGuide, scoreRanks } from './sites/exams.ts'
import { complaint, formPage, healthCode, help, survey, vaccination } from './sites/forms.ts'
import { homeTest } from './sites/housing.ts'
import { hpvPages } from './sites/hpv.ts'
import { employer, jobPages } from './sites/jobs.ts'
import { landing } from './sites/landing.ts'
import { agreement, privacyPolicy, sdkList } from './sites/legal.ts'
import { draw, pageAt, type Site } from './sites/page.ts'
import { markedPlace, outletPage, placeSearch } from './sites/places.ts'
import { examPages } from './sites/publicExams.ts'
import { publicPostPages } from './sites/publicPosts.ts'
import { recordQuery } from './sites/records.ts'
import { examEntrances, registration } from './sites/registrations.ts'
import { schoolList, schoolPoints } from './sites/schools.ts'
import { sharedPages } from './sites/shared.ts'
import { missing, notYet, story } from './sites/stories.ts'
import { subsidyNotice } from './sites/subsidy.ts'
import { testingPages } from './sites/testing.ts'
import { testingGuides } from './sites/testingGuides.ts'
import { booking, outing } from './sites/tour.ts'
import { journeys, lastTrains, metroPlans, railPlans, restrictions, transit } from './sites/traffic.ts'

/** The pages of our own sites by their path. The site of each city has all of them. */
const own: Record<string, (city: Place, fields: AppRequest['fields']) => Site> = {
  '/': cityHome,
  '/news/': cityHome,
  '/app/m.html': (_, fields) => landing(fields),
  '/robot/': chat,
  '/yonghuxieyi.htm': agreement,
  '/siyinzhengce.htm': privacyPolicy,
  '/sdk_list.htm': sdkList,
  '/edu/': education,
  '/edu/gaokaozhuanti/': examGuide,
  '/edu/jifenruxue/': schoolPoints,
  '/edu/minglu/': schoolList,
  '/news/luqufenshu/': examGuide,
  '/news/yifenyiduanchaxun/': scoreRanks,
  '/lvyou/yuyue/': booking,
  '/news/goufangzige/': homeTest,
  '/shenghuo/yimiao/': ({ cityname }, fields) =>
    formPage(vaccination('新冠疫苗预约', `${cityname}新冠疫苗接种`, ['灭活疫苗', '重组蛋白疫苗', '腺病毒载体疫苗']), fields),
  ...epidemicPages,
  ...hpvPages,
  '/news/jiankangma/shenling/': (city, fields) => formPage(healthCode(city), fields),
  ...testingGuides,
  ...examEntrances,
  ...publicPostPages,
  ...testingPages,
  '/news/jiezhongjilu/chaxun/': recordQuery,
  '/news/xianxingchaxun/': restrictions,
  '/news/ditiegongjiao/': transit,
  '/jiaotong/shoumoban/': lastTrains,
  '/news/jichang/': journeys,
  '/news/gaotieguihua/': railPlans,
  '/news/ditieguihua/': metroPlans,
}

/** Pages with an id or a name in their path. */
const pages = [...jobPages, ...examPages, ...sharedPages]

const hostOf = (address: string) => new URL(address).host

function pageFor({ url, fields }: AppRequest): Site {
  const { host, pathname, origin } = url
  if (`.${host}`.endsWith(`.${SITE_DOMAIN}`)) {
    const neighbour = NEIGHBOURS.find(({ citycode }) => host.split('.').includes(citycode))
    if (neighbour) return notYet(neighbour.cityname)
    const city = cityOf(host)
    return Object.hasOwn(own, pathname)
      ? own[pathname]!(city, fields)
      : (service(city, pathname) ??
          outletPage(pathname) ??
          pageAt(pages, city, pathname) ??
          outing(city, pathname, fields) ??
          story(city, pathname) ??
          missing(city))
  }
  if (settings.customerService.some(address => hostOf(address) === host)) return chat()
  if (hostOf(settings.placeMap) === host) return markedPlace(fields)
  if (hostOf(settings.mapSearch) === host) return placeSearch(fields.keyword)
  if (hostOf(settings.subsidyNotice) === host) return subsidyNotice()
  if (hostOf(settings.travelCard) === host) return travelCard(fields)
  const form =
    { [settings.complaint]: complaint, [settings.feedback]: help }[origin + pathname] ?? (hostOf(globalData.wjStarLink) === host && survey)
  const entry = form || registration(cityOf(host), origin + pathname, fields)
  if (entry) return formPage(entry, fields)
  return employer(cityOf(host), url) ?? missing(cityOf(host))
}

/** The response with a web page. The page may run scripts, but can't read the storage of the app. */
export const page = (html: string, status = 200) =>
  new Response(html, {
    status,
    headers: {
      'content-type': 'text/html; charset=utf-8',
      'content-security-policy': 'sandbox allow-scripts allow-forms',
      'access-control-allow-origin': '*',
    },
  })

/** The themes of the pictures in some folders of the mobile sites. */
const PICTURES: Record<string, Theme> = {
  xianxingchaxun: 'road',
  ditiegongjiao: 'metro',
  gaotieguihua: 'metro',
  ditieguihua: 'metro',
  xinxingfeiyan: 'medical',
  yqdengji: 'medical',
  gelizhengce: 'medical',
  hesuanjiance: 'medical',
  shequdianhua: 'medical',
  xinguanyimiao: 'medical',
  jiujiayimiao: 'medical',
  jiankangma: 'medical',
  daomiaoxinxi: 'medical',
  daomiaotongzhi: 'medical',
  jiezhongjilu: 'medical',
}

export function answerSite(request: AppRequest): Response {
  const { host, pathname } = request.url
  const [, topic] = pathname.match(/^\/news\/(\w+)\/.*\.(?:png|jpg)$/) ?? []
  if (host === PICTURE_HOST) return answerPicture(request.url)
  return topic ? answerPicture(new URL(scene(PICTURES[topic] ?? 'park', topic, true))) : page(draw(pageFor(request)))
}
