/*
 * Builds the web versions of pages that users share from the app: guides, jobs, notices, topics
 * and invitations. The table at the end hands the city and the captured id or slug to a builder,
 * which looks up the record and returns undefined if there is none. Most builders wrap their page
 * with `withApp`, giving it the path of an app page and the parameters for it. These parameter
 * names differ from page to page, so they can't be unified here.
 */
import { formatSalaryText } from '../../src/util/jobs.ts'
import { guideOf } from '../answers/guides.ts'
import { fillerToday } from '../articles/fill.ts'
import { GUIDES } from '../articles/plan.ts'
import { articleOf, sectionOf } from '../articles/shelf.ts'
import { topics, type Block } from '../content/blockTopics.ts'
import { scene } from '../drawing/pictures.ts'
import { jobWith } from '../jobs/market.ts'
import { noticeArticle } from '../jobs/notices.ts'
import { mobileSite, type Place } from '../places/cities.ts'
import { withApp } from './landing.ts'
import { card, escapeHtml, hero, link, prose, type Pages, type Site } from './page.ts'
import { articlePage, articlesIn, storyText } from './stories.ts'

/**
 * Shows the guides of a city in cards, one per group. The filter uses the same lookup as `guide`,
 * so a row appears only if its page can be built. The city must have a GUIDES section.
 */
const guides = (city: Place): Site => ({
  title: `${city.cityname}办事指南`,
  body: `${hero(scene('office', `guides-${city.citycode}`, true), `${city.cityname}办事指南`, '条件、材料、地点，出门前看一眼')}
${sectionOf(city.citycode, GUIDES)!
  .below.map(({ name, below }) =>
    card(
      name,
      below
        .filter(({ id }) => guideOf({ citycode: city.citycode, id }))
        .map(({ id, name }) => link(mobileSite(city.citycode, `/banshi/${id}/`), `<span>${name}</span>›`, 'row'))
        .join(''),
    ),
  )
  .join('')}`,
})

function guide(city: Place, id: string): Site | undefined {
  const found = guideOf({ citycode: city.citycode, id })
  if (!found) return
  const { h1, guid, condition } = found
  // Each condition of a guide points by vtlid to an article with the text for that case. The
  // article must exist. The first case starts unfolded, since its index is 0.
  const cases = condition.map(
    ({ condition, vtlid }, at) =>
      `<details${at ? '' : ' open'}><summary>${condition.c0}</summary><div class="prose">${storyText(articleOf(Number(vtlid))!)}</div></details>`,
  )
  // A guide that was found must also have a section with the same id, as the name for the app
  // comes from there.
  return withApp(
    {
      title: h1,
      body: `<section class="card"><h1>${h1}</h1><p class="faint">${guid}</p></section><section class="card">${cases.join('')}</section>`,
    },
    'pages/topicality/vtl/vtl',
    { h1_name: sectionOf(city.citycode, id)!.name, city: city.citycode },
  )
}

/**
 * Jobs and notices open the same app page. is_job is passed for jobs alone and tells the two
 * apart.
 */
function job({ citycode }: Place, id: string): Site | undefined {
  const found = jobWith(id)
  if (!found) return
  const { name, com_name, work_city_name, area, content } = found
  return withApp(
    {
      title: name,
      body: `<section class="card"><h1>${escapeHtml(name)}</h1><p><b>${formatSalaryText(found)}</b></p><p class="faint">${escapeHtml(`${com_name}　${work_city_name}${area}`)}</p></section>
<article class="card prose">${prose(escapeHtml(content))}</article>`,
    },
    'pages/stationDetails/index/index',
    { id, citycode, is_job: 1 },
  )
}

/**
 * Gives undefined for an unknown id, before any page is built. The articles offered below the
 * notice come from the channel 求职就业.
 */
function notice(city: Place, id: string) {
  const article = noticeArticle(id)
  return (
    article &&
    withApp(articlePage(city, article, articlesIn(city, '求职就业')), 'pages/stationDetails/index/index', { id, citycode: city.citycode })
  )
}

/** The text of a topic's block, without its links. */
const blockText = ({ article = [], rukou = [], tabs = {} }: Block): string =>
  [
    ...article.map(([title, text]) => `<p><b>${title}</b><br>${text}</p>`),
    ...rukou.map(({ name = '', info }) => `<p><b>${name}</b></p>${prose(info.map(([label, text]) => `- ${label}：${text}`).join('\n'))}`),
    ...Object.values(tabs).map(blockText),
  ].join('')

function topic(city: Place, slug: string): Site | undefined {
  // The slug is free text from the address. A plain lookup would also find inherited properties,
  // for example for "constructor".
  if (!Object.hasOwn(topics, slug)) return
  const { name, desc, theme, groups } = topics[slug]!
  // Name, description and block texts come from templates shared by the cities, so each of them
  // has to pass through `fill` before it is shown.
  const fill = fillerToday(city, `${city.citycode}/${slug}`)
  // A group is a title followed by its blocks. `blockText` skips links and calls itself for the
  // blocks in tabs, so a group of nothing but links ends up empty. The filter removes it, and no
  // card shows a bare title.
  const parts = groups.map(([title, ...blocks]) => [title, blocks.map(blockText).join('')] as const).filter(([, text]) => text)
  return withApp(
    {
      title: fill(name),
      body:
        hero(scene(theme, `${slug}-${city.citycode}`, true), fill(name), fill(desc)) +
        parts.map(([title, text]) => card(title, `<div class="prose">${fill(text)}</div>`)).join(''),
    },
    'pages/topicality/zhuanti/zhuanti',
    { action: slug, city: city.citycode },
  )
}

/** The page behind the QR codes of groups and experts. Only WeChat can use these codes. */
const invitation = (): Site => ({
  title: '请用微信扫码',
  body: '<section class="card"><h1>请用微信扫码</h1><p>这个二维码要用微信的“扫一扫”打开，扫完就能进群或者加好友。</p></section>',
})

/** Pages that users share: a guide, a job, a notice, a topic, the QR code of a group. */
export const sharedPages: Pages = [
  [/^\/banshi\/$/, guides],
  [/^\/banshi\/(\d+)\/$/, guide],
  [/^\/job\/jobdetail\/(\d+)\.html$/, job],
  [/^\/job\/(\d+)\.shtm$/, notice],
  [/^\/news\/zhuanti(\w+)\/$/, topic],
  [/^\/(?:qun|daren)\//, invitation],
]
