/*
 * Builds the pages about the epidemic on a city's site, from news, risk areas, vaccination sites
 * and dose figures that other modules supply. `epidemicPages` maps a path to a function that takes
 * the city and returns a `Site`, and `topic` makes most of these functions from a few texts.
 * `travelCard` stands apart from this map: it takes form fields instead of a city, and shows its
 * result once `phone` is filled in, or else the form that asks for it.
 */
import { sitesOf } from '../answers/vaccinationSites.ts'
import { scene } from '../drawing/pictures.ts'
import { counted, dosesIn } from '../epidemic/doses.ts'
import { epidemicNews, nationalNews } from '../epidemic/news.ts'
import { RISK_LEVELS, riskAreasOf } from '../epidemic/riskAreas.ts'
import { places, type Place } from '../places/cities.ts'
import { card, hero, titled, type Site } from './page.ts'
import { storyList } from './stories.ts'

/** The areas at risk as a list by level. */
function areas(city: Place) {
  // The groups follow the order of `RISK_LEVELS`, not the order of the areas. A level without
  // areas drops out here, so no card has a count of 0.
  const groups = RISK_LEVELS.map(level => ({ level, areas: riskAreasOf(city).filter(area => area.level === level) })).filter(
    ({ areas }) => areas.length,
  )
  // No groups are left only if no level has an area. Without this card, the page would then have
  // an empty space where readers expect an answer.
  if (!groups.length) return card(`${city.cityname}目前没有风险区`, '<p class="faint">全市都是常态化防控区域。</p>')
  const row = ({ district, street, spots }: (typeof groups)[number]['areas'][number]) =>
    `<div class="row">${titled(district + street, spots.join('、'))}</div>`
  return groups.map(({ level, areas }) => card(`${level}区（${areas.length}个）`, areas.map(row).join(''))).join('')
}

/**
 * The first call fixes the texts while the module loads, and the second builds the page for a
 * city. `keyword` chooses the news and is never shown, so topics with different titles can share
 * one. The picture depends on title and city code: the two paths titled 新冠疫苗 ask for the same
 * picture in the same city.
 */
const topic =
  (title: string, text: string, keyword: string, withAreas = false) =>
  (city: Place): Site => ({
    title: city.cityname + title,
    body: `${hero(scene('medical', `${title}-${city.citycode}`, true), city.cityname + title, text)}
${withAreas ? areas(city) : ''}
${storyList('最新消息', epidemicNews(city, keyword).slice(0, 6))}`,
  })

/**
 * `filter(Boolean)` drops details that are empty, so that `<br>` leaves no blank line. A site
 * without `outpDay` shows its address and directly below it the telephone number.
 */
const vaccinationList = (city: Place): Site => ({
  title: `${city.cityname}新冠疫苗接种点`,
  body: `${hero(scene('medical', `vaccination-${city.citycode}`, true), `${city.cityname}新冠疫苗接种点`, '出门之前先打电话，问一问今天有没有苗')}
<section class="card">${sitesOf(city)
    .map(
      ({ outpName, outpDay, outpAddress, outpPhone }) =>
        `<div class="row">${titled(outpName, [outpAddress, outpDay, outpPhone].filter(Boolean).join('<br>'))}</div>`,
    )
    .join('')}</section>`,
})

/** The cities in the order of their vaccination rates. */
function doseRanking(city: Place): Site {
  // `map` makes a new array, so sorting leaves the shared `places` alone. Cities with equal rates
  // stay in the order of `places` and still get different ranks.
  const rows = places.map(place => ({ place, ...dosesIn(place) })).toSorted((a, b) => b.rate - a.rate)
  // The city is recognised by identity, so `city` must be the very object from `places`. With a
  // copy, no row would be bold, and `findIndex` below would give -1, which the heading turns into
  // rank 0.
  const row = ({ place, given, rate }: (typeof rows)[number], at: number) =>
    `<tr><td>${at + 1}</td><td>${place === city ? `<b>${place.cityname}</b>` : place.cityname}</td><td>${given}万</td><td>${rate}%</td></tr>`
  return {
    title: '各地接种剂次',
    body: `${hero(scene('medical', 'doses', true), '各地接种剂次', `${city.cityname}排在第${rows.findIndex(({ place }) => place === city) + 1}位`)}
<section class="card"><table><tr><th>排名</th><th>城市</th><th>剂次</th><th>完成</th></tr>${rows.map(row).join('')}</table><p class="faint">每人按三针计算，统计截止 ${counted()}。</p></section>`,
  }
}

/**
 * Only the list at the end depends on the city. Of each national report, the card shows the first
 * entry of `content`, so a report needs at least one entry.
 */
const countryNews = (city: Place): Site => ({
  title: '全国疫情通报',
  body: `${hero(scene('medical', 'country', true), '全国疫情通报', '每小时更新')}
${nationalNews()
  .map(({ title, content }) => card(title, content[0]!.content))
  .join('')}
${storyList(`${city.cityname}的消息`, epidemicNews(city, '疫情').slice(0, 3))}`,
})

/** The pages on a city's site that the app's pages about the epidemic open. */
export const epidemicPages: Record<string, (city: Place) => Site> = {
  '/news/xinxingfeiyan/': topic('疫情专题', '通报、风险等级、核酸和疫苗', '疫情', true),
  '/news/yiqingditu/': topic('疫情地图', '附近有没有风险区，一看就知道', '风险', true),
  '/news/yqdengji/': topic('风险等级', '每天更新', '风险', true),
  '/news/yiqingtonggao/': topic('疫情通报', '每天上午更新', '疫情'),
  '/news/yiqingtonggao/all.php': countryNews,
  '/news/gelizhengce/': topic('隔离政策', '出发之前先看一眼', '隔离'),
  '/news/jinchuzhengce/': topic('出行交通政策', '坐车、开车之前先看一眼', '出行'),
  '/news/gelizhengce/all.php': topic('进出政策', '离开和进入都看这里', '隔离', true),
  '/news/gelizhengce/fengxianmingdan.php': topic('疫情高低风险地区名单', '每天更新', '风险', true),
  '/news/shequdianhua/': topic('社区报备电话', '返乡、来访，先给社区打个电话', '隔离'),
  '/news/hesuanjiance/all.php': topic('核酸检测', '采样点和开放时间', '核酸'),
  '/news/jiankangma/': topic('健康码', '申领、更新和常见问题', '健康码'),
  '/news/daomiaotongzhi/': topic('新冠疫苗到苗通知', '第一针到加强针，各区都在这里', '新冠疫苗'),
  '/news/jiezhongjilu/': topic('新冠疫苗接种记录', '打过哪几针，在哪里查', '接种记录'),
  '/news/daomiaoxinxi/': topic('加强针到苗信息', '哪个区有苗，怎么预约', '新冠疫苗'),
  '/news/zhuantixinguanfeiyanyimiao/': topic('新冠疫苗', '接种点、到苗和预约', '新冠疫苗'),
  '/news/xinguanyimiao/': topic('新冠疫苗', '接种点、到苗和预约', '新冠疫苗'),
  '/news/xinguanyimiao/resource/pages/jiezhongdian.php': vaccinationList,
  '/news/zhuantixinguanyimiaojiaqiangzhen/': topic('新冠疫苗加强针', '满6个月就可以约', '加强针'),
  '/news/jiezhongjici/': doseRanking,
  '/news/zhuantijinsejkm/': topic('金色健康码', '打完疫苗，健康码会变颜色', '接种记录'),
}

/** The page of an external service that shows where users have travelled. */
export const travelCard = (fields: Record<string, string>): Site => ({
  title: '行程卡',
  body: fields.phone
    ? `<section class="card"><h1>近7天没有到过高风险区</h1><p class="faint">结果只供本人出行时参考。</p></section>`
    : `<h1>查询近7天行程</h1><form method="post"><label class="card"><h2>手机号码</h2><input type="tel" name="phone" pattern="1[3-9][0-9]{9}" maxlength="11" placeholder="请输入本人手机号码" required></label><label class="card"><h2>验证码</h2><input type="text" name="code" inputmode="numeric" maxlength="6" placeholder="请输入短信验证码"></label><button class="button">登录查询</button></form>`,
})
