/*
 * Makes the city's pages about driving limits, public transport, last trains and planned lines.
 * Each takes its facts from the tables for the city, writes them as lines of simple markup and has
 * them turned into HTML. Where a city has no data, a sentence takes the place of the list. All
 * pages end with related articles, which `about` picks by tag.
 */
import { tailsOn, theDay } from '../answers/restrictions.ts'
import { toHtml } from '../articles/markup.ts'
import { plansOf, type Built } from '../content/plans.ts'
import { limits, visitorsIn } from '../content/restrictions.ts'
import { scene } from '../drawing/pictures.ts'
import { mobileSite, type Place } from '../places/cities.ts'
import { metroLines, SOME_LINES } from '../places/metroLines.ts'
import { exists } from '../places/services.ts'
import { withApp } from './landing.ts'
import { hero, link, prose, type Site } from './page.ts'
import { articlesIn, storyList } from './stories.ts'

/**
 * An article counts if one of its tags contains a match, so 地铁 also finds longer tags with that
 * word. The first five are kept, in the order of `articlesIn`.
 */
const about = (city: Place, words: RegExp) =>
  articlesIn(city)
    .filter(({ draft }) => draft.tags.some(tag => words.test(tag)))
    .slice(0, 5)

/** The web page about driving restrictions, for shared links. */
export function restrictions(city: Place): Site {
  // A city without an entry gets an empty object, so all parts below drop out and the page shows
  // the sentence about visitors.
  const limited = limits[city.citycode] ?? {}
  const { tails, local, others, ended } = limited
  const days = [
    ...theDay(limited).map(({ title, xxweihao }) => `- ${title}：${xxweihao}`),
    `- 周一到周五：${tailsOn(new Date(), limited).join('，')}`,
  ].join('\n')
  // The default also applies when `others` is undefined: cars from elsewhere then show the local
  // rules. A rule such as "2.公交车除外" becomes the list item "- 公交车除外".
  const part = (name: string, limit = local) =>
    limit
      ? `# ${name}\n${limit.time}\n${limit.area.replaceAll('<br>', '\n')}\n${limit.rules.map(rule => rule.replace(/^(\d\.)/, '- ')).join('\n')}`
      : ''
  // Limits that have ended leave the text empty, which leads to the same sentence as a city
  // without limits.
  const text = ended ? '' : [tails && `# 限行尾号\n${days}`, part('本地车'), part('外地车', others)].filter(Boolean).join('\n')
  return {
    title: `${city.cityname}限行查询`,
    body: `${hero(scene('road', `limits-${city.citycode}`, true), `${city.cityname}限行查询`, '上路前先看一眼')}
<article class="card prose">${prose(text || `${city.cityname}${visitorsIn(city.citycode)}\n大型活动期间也可能临时管制。`)}</article>
${storyList('相关消息', about(city, /限行|停车|绕行/))}`,
  }
}

export function transit(city: Place): Site {
  const line = metroLines(city).map(({ name }) => name)
  const text = `# 怎么买票
- 用手机乘车码刷进刷出，出站后自动扣费；
- 身高1.2米以下的儿童由成人带领免费乘车，老人多数也有优惠；
- 交通卡和乘车码都能享受换乘优惠。
# 出行提示
早晚高峰请提前几分钟出门。赶火车、飞机时，末班车以车站公布的时间为准。`
  return {
    title: `${city.cityname}地铁公交专题`,
    body: `${hero(scene('metro', `transit-${city.citycode}`, true), `${city.cityname}地铁公交`, line.length ? `${line.join('、')}等线路，首末班车和换乘` : '公交线路和到站时间')}
<section class="card">${link(mobileSite(city.citycode, '/jiaotong/gongjiao/'), '公交还有几站到 ›', 'row')}</section>
<article class="card prose">${prose(text)}</article>
${storyList('相关消息', about(city, /地铁|公交|末班车|接驳/))}`,
  }
}

/** The first and last trains from both ends of each line. */
export function lastTrains(city: Place): Site {
  // Each line gives two rows, one from each end. The second leaves the name blank, so that it
  // reads as part of the first, and a missing time becomes a dash.
  const rows = metroLines(city).flatMap(({ name, onward, backward, stations }) =>
    [
      [stations[0], ...onward],
      [stations.at(-1), ...backward],
    ].map(([from, first, last], at) => `| ${at ? '' : name} | ${from} | ${first || '—'} | ${last || '—'} |`),
  )
  // Three cases: a table if times are known, a hint to look at the station if the city has a metro
  // without known times, and otherwise a sentence that there is none.
  const text = rows.length
    ? `| 线路 | 始发站 | 首班 | 末班 |\n${rows.join('\n')}\n${SOME_LINES}中间的车站要晚一些，进站之前看看站里的时刻表。`
    : exists('地铁', city)
      ? '首班车和末班车的时间，车站的闸机旁边都有。'
      : `${city.cityname}还没有地铁。`
  const site = {
    title: `${city.cityname}地铁首末班车`,
    body: `<article class="card prose"><h1>${city.cityname}地铁首末班车</h1>${toHtml(text, '', () => undefined).content}</article>
${storyList('相关消息', about(city, /地铁|末班车/))}`,
  }
  return withApp(site, 'pages/project/ditieshoumoban/ditieshoumoban', { citycode: city.citycode, city: city.cityname })
}

/** The planned railway or subway lines of a city, one per line. */
export function planned(family: 'rail' | 'metro', { cityname, citycode }: Place) {
  // "35%" becomes 已完成35%, while "0%" or plain words count as 前期工作. The opening is added if it
  // starts with 2, as a year does: "2027-12" gives 2027.
  const stateOf = ({ progress, opening }: Built) => {
    if (progress === '100%') return '已经开通'
    return (parseInt(progress) ? `已完成${progress}` : '前期工作') + (opening.startsWith('2') ? `，预计${opening.slice(0, 4)}年开通` : '')
  }
  const rows = plansOf(citycode)[family].map(line => `- ${line.name}：${stateOf(line)}`)
  return rows.join('\n') || `${cityname}暂时没有公布新的线路。`
}

/** The web page about planned lines, for shared links. It is also the page of the topic about trains and planes. */
const building =
  (family: 'rail' | 'metro', name: string, text: string) =>
  (city: Place): Site => ({
    title: `${city.cityname}${name}`,
    body: `${hero(scene('metro', `${family}-${city.citycode}`, true), `${city.cityname}${name}`, text)}
<article class="card prose">${prose(`# 在建和规划的线路\n${planned(family, city)}`)}</article>
${storyList('相关消息', about(city, /地铁|高铁|火车|公交/))}`,
  })
export const railPlans = building('rail', '火车高铁规划', '哪条线在建，什么时候通车')
export const metroPlans = building('metro', '地铁规划', '哪条线在建，什么时候通车')
/**
 * It uses the same family as `railPlans`, so both list the same lines under the same picture key;
 * the title and the text below it differ.
 */
export const journeys = building('rail', '高铁机场专题', '赶火车、赶飞机前看一眼')
