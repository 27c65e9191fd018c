import type { FeedArticle, FeedCard } from '../src/api/feed.ts'
import { ok, type Answers } from './answer.ts'
import { cityList, localise, mobileSite, placeOf, type Place } from './cities.ts'
import { headlines, type Headline, type Subject } from './content/headlines.ts'
import { dice } from './dice.ts'
import { scene } from './pictures.ts'

interface Account {
  subject: Subject
  name: string
  /** When it sends, as hour and minute. */
  at: [number, number]
  /** How many articles it sent together, by the days that have passed since. */
  cards: Record<number, number>
}

/** Nobody wrote anything nine to eleven days ago. */
const accounts: Account[] = [
  { subject: 'life', name: '{city}生活圈', at: [11, 30], cards: { 0: 3, 1: 1, 2: 2, 3: 4, 4: 1, 5: 2, 6: 1, 7: 3, 8: 2, 12: 1, 13: 2, 14: 2 } },
  { subject: 'affairs', name: '{city}办事通', at: [8, 5], cards: { 0: 2, 1: 1, 2: 4, 3: 1, 5: 3, 6: 1, 7: 2, 8: 3, 12: 1, 13: 2 } },
  { subject: 'exams', name: '{city}招考帮', at: [17, 40], cards: { 7: 3, 8: 1, 12: 2, 13: 2 } },
]

const idOf = (account: Account, place: Place) => `${place.citycode}_${account.subject}`

const dayText = (date: Date, joint = '') => [date.getFullYear(), date.getMonth() + 1, date.getDate()].map(part => String(part).padStart(2, '0')).join(joint)

/** When a card was sent; what is due later today has just come out. */
function momentOf([hour, minute]: Account['at'], daysAgo: number) {
  const now = new Date()
  const midnight = new Date(now.getFullYear(), now.getMonth(), now.getDate() - daysAgo)
  return new Date(Math.max(+midnight, Math.min(new Date(midnight).setHours(hour, minute), +now - 5 * 60_000)))
}

function article([theme, title, page]: Headline, id: number, place: Place, moment: Date, leads: boolean): FeedArticle {
  const { between, pick, chance } = dice(`${place.citycode} ${id}`)
  const seed = `${place.citycode}${id}`
  return {
    title: localise(title, place, id),
    url: page ? localise(page, place) : mobileSite(place.citycode, `/news/${id}.shtm`),
    img: scene(theme, seed),
    img_long: leads ? scene(theme, seed, true) : '',
    read_num: pick([between(600, 9800), between(10_000, 99_000), String(between(600, 9800)), '10万+', 0]),
    position: Number(leads),
    // Of some articles only the day is known.
    send_time: chance(0.15) ? pick([0, '0']) : Math.floor(+moment / 1000),
    publish_date: dayText(moment),
  }
}

/** All that an account has sent: its headlines are dealt out in an order of the city's own. */
function sentBy(account: Account, place: Place) {
  const { subject, at, cards } = account
  const numbered = headlines[subject].map((headline: Headline, index) => ({ headline, id: 1080000 + accounts.indexOf(account) * 100 + index }))
  const deck = dice(idOf(account, place)).shuffle(numbered)
  return Object.entries(cards).map(([daysAgo, size]) => {
    const moment = momentOf(at, Number(daysAgo))
    // The lead item does not always stand first.
    const lead = size === 4 ? size - 1 : 0
    const card: FeedCard = deck.splice(0, size).map(({ headline, id }, index) => article(headline, id, place, moment, index === lead))
    return { subject, moment, card }
  })
}

/** Cards lie under their day, their account and their place within it, the latest first. */
function cardsBetween(place: Place, from: string, to: string, gzh_id?: string) {
  const cards = accounts
    .filter(account => !gzh_id || idOf(account, place) === gzh_id)
    .flatMap(account => sentBy(account, place))
    .filter(({ moment }) => dayText(moment) >= from && dayText(moment) <= to)
    .toSorted((a, b) => +b.moment - +a.moment)
  const days: Record<string, Record<string, FeedCard[]>> = {}
  for (const { subject, moment, card } of cards) (days[dayText(moment, '-')] ??= {})[subject] = [card]
  return days
}

const hasFeed = ({ citycode }: Place) => cityList.some(city => city.citycode === citycode && Number(city.upgrade) === 1)

export const feed: Answers = {
  'service.php home_recom': ({ cityname, start_date, end_date, gzh_id }) => ok(cardsBetween(placeOf(cityname), start_date, end_date, gzh_id)),
  'network.php get_index_gzh': ({ cityname }) => {
    const place = placeOf(cityname)
    return ok(hasFeed(place) ? Object.fromEntries(accounts.map(account => [account.subject, { name: localise(account.name, place), gzh_id: idOf(account, place) }])) : [])
  },
}
