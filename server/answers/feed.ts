import type { FeedArticle, FeedCard } from '../../src/api/feed.ts'
import { timestamp } from '../../src/util/time.ts'
import { ok, type Answers } from '../answer.ts'
import { inApp } from '../articles/record.ts'
import { referenceTo, shelfOf } from '../articles/shelf.ts'
import { recommended } from '../content/home.ts'
import { publishedAt } from '../days.ts'
import { dice } from '../dice.ts'
import { scene } from '../drawing/pictures.ts'
import type { Theme } from '../drawing/themes.ts'
import { localise, placeOf, type Place } from '../places/cities.ts'
import { cityList } from './cities.ts'

interface Account {
  name: string
  /** The channels whose articles it sends. */
  channels: number[]
  /** The time of day at which it sends: hour and minute. */
  at: [number, number]
  /** The number of articles in each message, by the age of the message in days. */
  cards: Record<number, number>
}

/** The accounts that write for a city. None of them sent anything nine to eleven days ago, so the list has a gap. */
const accounts: Record<string, Account> = {
  life: {
    name: '{city}生活圈',
    channels: [11, 12, 14, 16],
    at: [11, 30],
    cards: { 0: 3, 1: 1, 2: 2, 3: 4, 4: 1, 5: 2, 6: 1, 7: 3, 8: 2, 12: 1, 13: 2, 14: 2 },
  },
  affairs: {
    name: '{city}办事通',
    channels: [13, 15],
    at: [8, 5],
    cards: { 0: 2, 1: 1, 2: 4, 3: 1, 5: 3, 6: 1, 7: 2, 8: 3, 12: 1, 13: 2 },
  },
  exams: { name: '{city}招考帮', channels: [17], at: [17, 40], cards: { 7: 3, 8: 1, 12: 2, 13: 2 } },
}

/** The accounts for the recruitment section and for the pages about weekends. They have no names, because the app doesn't show them. */
const unnamed = {
  jobs: { name: '', channels: [17], at: [9, 20], cards: { 0: 1, 1: 1, 2: 1 } },
  weekend: { name: '', channels: [16], at: [10, 30], cards: { 0: 3, 2: 1, 3: 2, 5: 3, 8: 2, 10: 1, 12: 3, 15: 2, 17: 1 } },
} satisfies Record<string, Account>

interface Sent {
  account: string
  moment: Date
  card: FeedCard
}

const dayOf = (moment: Date, format = 'YMD') => timestamp(+moment / 1000, format)

/** An article or page to send. `seed` chooses one of the pictures of its theme. */
interface Piece {
  title: string
  url: string
  theme: Theme
  seed: string | number
}

function item({ title, url, theme, seed }: Piece, moment: Date, leads = false): FeedArticle {
  const { between, pick, chance } = dice(title)
  return {
    title,
    url,
    img: scene(theme, seed),
    img_long: leads ? scene(theme, seed, true) : '',
    read_num: pick([between(600, 9800), between(10_000, 99_000), String(between(600, 9800)), '10万+', 0]),
    position: Number(leads),
    // For some articles only the day is known.
    send_time: chance(0.15) ? pick([0, '0']) : Math.floor(+moment / 1000),
    publish_date: dayOf(moment),
  }
}

/** All messages of an account. Each has the newest articles that weren't sent before. */
function sentBy(account: string, place: Place): Sent[] {
  const { channels, at, cards } = { ...accounts, ...unnamed }[account]!
  let unsent = shelfOf(place).articles.filter(({ sections, draft }) => channels.includes(sections[0]!.id) && draft.text)
  return Object.entries(cards).map(([daysAgo, size]) => {
    const moment = publishedAt(at, Number(daysAgo))
    const articles = unsent.filter(({ published }) => published <= moment).slice(0, size)
    unsent = unsent.filter(article => !articles.includes(article))
    // The main article isn't always the first one.
    const lead = size === 4 ? size - 1 : 0
    const pieces = articles.map((article): Piece => ({
      title: article.title,
      url: inApp(referenceTo(article)),
      theme: article.draft.theme,
      seed: article.id,
    }))
    return { account, moment, card: pieces.map((piece, index) => item(piece, moment, index === lead)) }
  })
}

/** Pages that the city recommends, one every other day. */
const sentByCity = (place: Place): Sent[] =>
  recommended.map(([theme, title, page], index) => {
    const moment = publishedAt([9, 0], index * 2)
    return {
      account: 'city',
      moment,
      card: [item({ title: localise(title, place), url: localise(page, place), theme, seed: title }, moment)],
    }
  })

const idOf = (account: string, { citycode }: Place) => `${citycode}_${account}`

/** The messages of one account, or without `gzh_id` those of all accounts and of the city. */
function sentTo(place: Place, gzh_id?: string) {
  const names = Object.keys(accounts)
  return gzh_id
    ? names.filter(name => idOf(name, place) === gzh_id).flatMap(name => sentBy(name, place))
    : [...names.flatMap(name => sentBy(name, place)), ...sentByCity(place)]
}

/** Groups the cards by day and account, the latest day first. */
function cardsBetween(sent: Sent[], from: string, to: string) {
  const days: Record<string, Record<string, FeedCard[]>> = {}
  for (const { account, moment, card } of sent.toSorted((a, b) => +b.moment - +a.moment)) {
    if (dayOf(moment) >= from && dayOf(moment) <= to) (days[dayOf(moment, 'Y-M-D')] ??= {})[account] = [card]
  }
  return days
}

/**
 * The messages of the account for weekends between two days, as one week. The API has other names for two fields here: `sendTime` and
 * `publishDate`.
 */
export function weekOf(place: Place, from: string, to: string) {
  const sent = sentBy('weekend', place).map(({ card, ...rest }) => ({
    ...rest,
    card: card.map(
      ({ send_time, publish_date, ...article }) => ({ ...article, sendTime: send_time, publishDate: publish_date }) as FeedArticle,
    ),
  }))
  const days = cardsBetween(sent, from, to)
  return Object.keys(days).length ? { newestGonglueList: { [`week-${to}`]: days }, gotourGzhId: idOf('weekend', place) } : {}
}

const hasFeed = ({ citycode }: Place) => cityList.some(city => city.citycode === citycode && Number(city.upgrade) === 1)

export const feed: Answers = {
  'service.php home_recom': ({ cityname, type, start_date, end_date, gzh_id }) => {
    const place = placeOf(cityname)
    return ok(type === 'job' ? cardsBetween(sentBy('jobs', place), '', '9') : cardsBetween(sentTo(place, gzh_id), start_date, end_date))
  },
  'network.php get_index_gzh': ({ cityname }) => {
    const place = placeOf(cityname)
    return ok(
      hasFeed(place)
        ? Object.fromEntries(
            Object.entries(accounts).map(([key, { name }]) => [key, { name: localise(name, place), gzh_id: idOf(key, place) }]),
          )
        : [],
    )
  },
}
