/*
 * Builds the city's advice pages about tests: guides with fixed text, the rules for showing a
 * result, fever clinics and places for tests. `testingGuides` maps each path to a function that
 * needs just the city. Every page starts with `head`, then shows either advice run through `prose`
 * or a card of rows. All but the list of places for tests end with news.
 */
import { requirementsOf } from '../answers/testing.ts'
import { testingSitesIn } from '../answers/testingSites.ts'
import { scene } from '../drawing/pictures.ts'
import { epidemicNews } from '../epidemic/news.ts'
import { hospitalsOf } from '../places/addresses.ts'
import type { Place } from '../places/cities.ts'
import { phoneOf } from '../places/phones.ts'
import { escapeHtml, hero, prose, titled, type Site } from './page.ts'
import { storyList } from './stories.ts'

/**
 * Escapes both texts, so callers pass plain text and no markup.
 */
const row = (name: string, text: string) => `<div class="row">${titled(escapeHtml(name), escapeHtml(text))}</div>`
const news = (city: Place, keyword = '核酸') => storyList('最新消息', epidemicNews(city, keyword).slice(0, 5))
/**
 * Puts the city's name before the title, so callers pass the title without it. The picture's key
 * holds title and city code, so it differs by page and by city.
 */
const head = (city: Place, title: string, text: string) =>
  hero(scene('medical', `${title}-${city.citycode}`, true), city.cityname + title, text)
/**
 * The first call happens once, when the table below is built; the second makes the page for a
 * city. Without `keyword`, undefined reaches `news`, whose default then applies.
 */
const guide =
  (title: string, text: string, advice: string, keyword?: string) =>
  (city: Place): Site => ({
    title: city.cityname + title,
    body: `${head(city, title, text)}<article class="card prose">${prose(advice)}</article>${news(city, keyword)}`,
  })

const requirements = (city: Place): Site => ({
  title: `${city.cityname}核酸检测查验要求`,
  body: `${head(city, '核酸检测查验要求', '出门之前先看一眼')}<article class="card prose">${prose(
    `# 哪里要查\n${requirementsOf(city)
      .map(text => `- ${text}`)
      .join('\n')}\n# 怎么算时间\n从出具报告的时间算起，不是从采样的时间算起。`,
  )}</article>${news(city)}`,
})

const feverClinics = (city: Place): Site => ({
  title: `${city.cityname}发热门诊名单`,
  body: `${head(city, '发热门诊', '发热、咳嗽，先来这里')}<section class="card">${hospitalsOf(city)
    .map(({ name, district }) => row(name, `24小时开放　${phoneOf(city, name, district)}`))
    .join('')}</section>${news(city, '疫情')}`,
})

/**
 * A missing address or number is filtered out before joining, so no separator is left at either
 * end.
 */
const testingList = (city: Place): Site => ({
  title: `${city.cityname}核酸检测点`,
  body: `${head(city, '核酸检测点', '出门之前先打电话，问一问要排多久')}<section class="card">${testingSitesIn(city)
    .map(({ network, address, tel }) => row(network, [address, tel].filter(Boolean).join('　')))
    .join('')}</section>`,
})

const INFECTED = `
# 先自己测一测
按说明书做抗原检测，15分钟看结果。两条线是阳性，第二天再测一次。
# 在家怎么养
- 单独住一间，常开窗，多喝水；
- 体温超过38.5℃再吃退烧药，同一种成分的药不要叠着吃；
- 家里有老人、孕妇和婴儿的，尽量不要共用卫生间。
# 什么时候去医院
呼吸困难、高烧三天不退、胸口疼，或者老人精神变差、不想吃东西，请马上去发热门诊或者拨打120。`

const YELLOW = `
# 到哪里做
请到贴着“黄码采样点”的地方，不要去普通采样点排队。
# 怎么去
戴好口罩，步行、骑车或者自己开车，不坐公交和地铁。
# 什么时候转码
三天内做两次核酸检测，间隔24小时，都是阴性的，第二次结果出来后自动转为绿码。`

/** Pages with advice about tests. */
export const testingGuides: Record<string, (city: Place) => Site> = {
  '/news/hesuanjiance/': guide(
    '核酸检测攻略',
    '去哪里做，怎么约，在哪里看结果',
    '# 三步做完\n- 找一个近的采样点，看看要等多久；\n- 带上身份证和登记码，戴好口罩；\n- 6至24小时以后在手机上看结果。',
  ),
  '/news/hesuanjiance/jiancedidian.php': testingList,
  '/news/hesuanjiance/yaoqiu/': requirements,
  '/news/ztfaremenzhen/': feverClinics,
  '/news/xgyx/': guide('新冠感染者应急指南', '抗原检测、居家治疗、就医', INFECTED, '疫情'),
  '/news/zhuantijiankangmahuangma/': guide('黄码人员核酸检测', '检测地点、检测要求和防疫服务', YELLOW),
}
