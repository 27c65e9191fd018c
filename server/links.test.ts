// @vitest-environment happy-dom
import { beforeAll, expect, test, vi } from 'vitest'
import { articleContent } from '../src/api/articles'
import { blockTopic } from '../src/api/blockTopics'
import { childrenOf, childTopic } from '../src/api/childTopics'
import { cityTopic } from '../src/api/cityTopics'
import { enrolmentGuide } from '../src/api/enrolment'
import { searchFairs } from '../src/api/fairs'
import { guideOf } from '../src/api/guides'
import { policyPhones, transportRules, travelPolicy } from '../src/api/policy'
import { restriction } from '../src/api/restrictions'
import { askTyped } from '../src/api/robot'
import { articleServices, findServices, keywordContent, searchServices, servicesOf, topicServices } from '../src/api/services'
import { testingSites } from '../src/api/testingSites'
import { tourismListing } from '../src/api/tourism'
import { guideItems, guideTools, workGuide } from '../src/api/workGuides'
import { pages } from '../src/app/pages'
import { parseAddress, storage, type Query } from '../src/platform'
import { requestLogin } from '../src/util/otherServices'
import type { Id } from '../src/util/records'
import { articlePath } from '../src/util/sites'
import { startBackend } from '../tests/backend'
import { questionsAbout } from '../tests/questions'
import { articleOf, shelfOf } from './articles/shelf'
import { topics } from './content/blockTopics'
import { catalogue, homeGrids } from './content/catalogue'
import { hotWords } from './content/home'
import { keywordGroups } from './content/keywords'
import { outletClasses } from './content/outlets'
import { mobileSite, NEIGHBOURS, placeOf, places, type Place } from './places/cities'
import { cityOf } from './sites/city'
import { missing } from './sites/stories'

vi.mock('@/platform', async load => ({ ...(await load<object>()), open: vi.fn(), topPage: () => undefined }))

const sources = import.meta.glob<string>(['/src/**/*.{ts,vue}', '!/**/*.test.ts'], { query: '?raw', import: 'default', eager: true })
/** Paths on the mobile sites in the source code of the app. */
const known = Object.values(sources).flatMap(text =>
  [...text.matchAll(/['"`](\/\w+\/[\w./-]*(?:\/|\.php))['"`?]/g)].map(([, path]) => path!),
)

/** Sends the requests of a city's pages that need no id or name from an address. */
async function askAll(place: Place) {
  const { cityname, citycode } = place
  // Some requests fail, because they are about a job or a mall in another city.
  for (const ask of Object.values(questionsAbout(place))) await ask().catch(() => {})
  for (const name of Object.keys({ ...catalogue, ...homeGrids })) await servicesOf(cityname, name)
  for (const { id, words } of keywordGroups) {
    await keywordContent(citycode, words[0]!)
    await keywordContent(citycode, '', id)
  }
  for (const xueji of ['幼儿园', '小学', '初中']) await enrolmentGuide({ city: cityname, district: '', xueji, huji: '' })
  for (const keywords of hotWords) await askTyped({ keywords, cityname, article_id: '' }, 'o-1')
  for (const slug of Object.keys(topics)) await blockTopic(slug, citycode)
  await findServices(cityname, '')
  await searchServices(cityname, '', '专题', 1)
  for (const { classname } of outletClasses) await searchServices(cityname, classname, '服务', 1)
  await searchFairs(cityname, 1)
  await tourismListing(citycode, '')
}

/** For pages about one thing: the request for the thing in their address. It gives nothing if the thing doesn't exist. */
const matters: Record<string, (query: Query, place: Place) => Promise<unknown>> = {
  'pages/article/detail/detail': async ({ id = '', type = '', city = '' }, { cityname }) => {
    const article = await articleContent({ id, type, city })
    return article && articleServices(cityname, article, id)
  },
  'pages/currency/currency': ({ action = '' }, { citycode }) => cityTopic(action, citycode),
  'pages/topicality/index/index': async ({ id = '' }) => (await childrenOf(id)).length,
  'pages/topicality/subtopic/subtopic': async ({ id = '' }, { citycode, cityname }) => {
    const topic = await childTopic(id, citycode)
    return topic && topicServices(cityname, topic.name)
  },
  'pages/topicality/vtl/vtl': ({ h1_name = '' }, { citycode }) => guideOf(citycode, { id: '', h1_name }),
  'pages/topicality/zhuanti/zhuanti': ({ action = '' }, { citycode }) => blockTopic(action, citycode),
  'pages/work-strategy/index/index': async ({ name = '' }, { cityname }) => {
    const [step] = await workGuide(cityname, name)
    return step && guideTools(cityname, name + step.name)
  },
  'pages/work-strategy/structured/structured': async ({ name = '' }, { cityname }) => (await guideItems(cityname, name)).length,
}

/** Whether a page opens for the city in its address. Then the page, or a module that it imports, calls `usePageCity`. */
const knowsCities = (path: string, file = `/src/${path}.vue`): boolean => {
  const source = sources[file] ?? sources[`${file}.ts`] ?? ''
  const folder = file.slice(0, file.lastIndexOf('/'))
  return (
    /\busePageCity\(/.test(source) ||
    [...source.matchAll(/from '(\.[^']+)'/g)].some(([, near]) => knowsCities(path, new URL(near!, `file://${folder}/`).pathname))
  )
}

/** Whether an address names the right city, if its page needs one. The air show is always in 珠海. */
function namesCity(address: string, source: string, place: Place) {
  if (address.startsWith('http')) return true
  const { cityname, citycode, fullname } = source.includes('zhuhaihangzhan') ? placeOf('珠海') : place
  const { path, query } = parseAddress(address)
  return !knowsCities(path) || [query.city, query.citycode, query.cityname].some(city => [cityname, citycode, fullname].includes(city!))
}

const plain = (html: string) => html.replace(/&#(\d+);/g, (_, code) => String.fromCharCode(code)).replaceAll('&amp;', '&')

/** The addresses in an answer. Those of mini programs are left out, because they aren't pages of the app. */
function addressesIn(answer: unknown, { citycode }: Place): string[] {
  if (typeof answer === 'object' && answer)
    return 'ys_id' in answer && answer.ys_id ? [] : Object.values(answer).flatMap(value => addressesIn(value, placeOf(citycode)))
  const text = String(answer)
  if (/^\/?pages\//.test(text)) return [text]
  if (/^\/[\w/-]+(\/|\.\w+)$/.test(text)) return [mobileSite(citycode, text)]
  const links = [...text.matchAll(/(?:href|data-app)="((?!tel:)[^"]+)"/g)].map(([, link]) =>
    plain(link!)
      .replace(/^\/@/, 'https://')
      .replace(/^\/#\//, ''),
  )
  return links.length ? links : (text.match(/https?:\/\/[^\s"<>,，。；、）]+/g) ?? [])
}

let ask: typeof fetch
beforeAll(async () => {
  await startBackend()
  await requestLogin({ userInfo: { openId: 'o-1', nickName: '', avatarUrl: '' } }, 'krv2')
  storage.set('openid', 'o-1')
  ask = fetch
})

test('in every city, the articles below a travel or traffic rule are about that rule', async () => {
  const wrong: string[] = []
  for (const { cityname, citycode } of places) {
    const { chu_leave, leavecity, chufa_geli } = await travelPolicy({ citycode, arrive: citycode, leavequ: '全部', arrivequ: '全部' })
    const { linshi } = await testingSites({ citycode, limit: 1 })
    const limits = (await restriction(citycode, '货车'))!
    const offered = [
      [/离开/, chu_leave.arr],
      [/外地回.*隔离/, leavecity[0]!.arr],
      [/外地回.*隔离/, leavecity[0]!.dj_arr],
      [/国外/, ...chufa_geli.map(({ arr }) => arr)],
      [/飞机.*火车.*自驾/, ...(await transportRules(citycode)).map(({ rule }) => rule.arr)],
      [/核酸/, linshi.result, linshi.addr, linshi.method],
      [/限行/, limits.showurl_arr, limits.punish_arr, limits.question_arr],
    ] as [RegExp, ...{ id: Id }[]][]
    for (const [subject, ...articles] of offered)
      for (const { id } of articles) {
        const title = articleOf(Number(id))?.draft.titles[0]
        if (Number(id) && !subject.test(title!)) wrong.push(`${cityname}: ${title} for ${subject}`)
      }
  }
  expect(wrong).toEqual([])
})

// Some topics, events and guides don't exist for 兰州.
test.each(['sz', 'gz', 'lz'])('all links in the city %s open an existing page', async citycode => {
  const place = placeOf(citycode)
  /** Each address, and where it was found. */
  const found = new Map<string, string>()
  const unnamed = new Set<string>()
  const note = (answer: unknown, source: string) => {
    for (const [name] of JSON.stringify(answer).matchAll(/.{0,20}(?<!\()\{[a-z]+[\d+]*\}/g)) unnamed.add(`${name} in ${source}`)
    for (const address of addressesIn(answer, place)) if (!found.has(address)) found.set(address, source)
  }
  vi.stubGlobal('fetch', async (...asked: Parameters<typeof fetch>) => {
    const reply = await ask(...asked)
    note(
      await reply
        .clone()
        .json()
        .catch(() => ''),
      `${asked[0]} ${asked[1]?.body ?? ''}`,
    )
    return reply
  })

  /** Whether an address works. This also collects the addresses in its page. */
  async function stands(address: string) {
    if (!address.startsWith('http')) {
      const { path, query } = parseAddress(address)
      // If the address ends with "=", the app adds an id or a name.
      const show = address.endsWith('=') ? undefined : matters[path]
      return pages.has(path) && (!show || Boolean(await show(query, place)))
    }
    if (/^https?:\/\/[^/]*\.\./.test(address)) return false // a host with an empty label
    const [, code] = address.match(/\/qr\/(.+)\.svg$/) ?? []
    if (code) note(decodeURIComponent(code), address)
    const reply = await ask(address.replace(/^https?:\/\//, '/@'))
    const type = reply.headers.get('content-type')
    if (!type?.includes('html')) return reply.ok && !type?.includes('json')
    const html = await reply.text()
    const { host } = new URL(address)
    if (host.startsWith('m.') && cityOf(host) === place) note(html, address)
    return !html.includes(missing(place).title)
  }

  await askAll(place)
  for (const { id, site, sections, draft, title } of shelfOf(place).articles)
    if (draft.text) note(articlePath(id, sections[0]!.pagetype, site), title)
  note(known, 'the app')
  const dead: string[] = []
  for (const [address, source] of found) if (!(await stands(address))) dead.push(`${address} in ${source}`)
  expect(found.size).toBeGreaterThan(1000)
  expect(dead).toEqual([])
  expect([...found].filter(([address, source]) => !namesCity(address, source, place))).toEqual([])
  expect([...unnamed], 'texts with unfilled placeholders').toEqual([])
})

test('a city that the app does not serve gets no answers of 深圳', async () => {
  async function answersIn(city: string) {
    const answers: Record<string, string> = {}
    const [place = placeOf(city)] = NEIGHBOURS.filter(({ cityname }) => cityname === city)
    for (const [name, ask] of Object.entries(questionsAbout(place))) answers[name] = JSON.stringify(await ask().catch(() => ''))
    return answers
  }
  const [here, there, abroad] = [await answersIn('深圳'), await answersIn('广州'), await answersIn('香港')]
  const ofUser = 'the wishes of a job seeker'
  const ofCities = Object.keys(here).filter(name => here[name] !== there[name] && name !== ofUser)
  expect(ofCities.length).toBeGreaterThan(50)
  expect(ofCities.filter(name => abroad[name] === here[name])).toEqual([])
  expect(await policyPhones('hk', 'sz')).toMatchObject({ tel: [], leavecity: [{ leavecity: '香港' }] })
})
