/*
 * Turns a conversation into plain entries, which sendLogs then serialises as JSON. logOf walks the
 * items in order, copies the questions, and picks the function for an answer by its card type;
 * items of other kinds are left out. The answer texts pass through escape on the way.
 */
import type { TravelRules } from '@/api/robot'
import type { Card, CardType, ChatItem } from './items'

const ENTITIES: Record<string, string> = { '<': '&lt;', '>': '&gt;', '&': '&amp;', '"': '&quot;' }
/**
 * Undefined becomes '' through the default, null through `??`. The text is replaced in one pass,
 * so the inserted entities are not escaped again: "a<b & c" gives "a&lt;b &amp; c".
 */
const escape = (text: string | null = '') => (text ?? '').replace(/[<>&"]/g, letter => ENTITIES[letter]!)

type Entry = { target: string } & Record<string, unknown>

/** The fields of each card that the log contains. */
const entries: { [T in Exclude<CardType, 'init'>]: (card: Card<T>) => Entry } = {
  article: ({ target, type, attitude, articleInfo, time }) => ({ target, type, attitude, articleInfo, time }),
  // Entries with a `type` field are marked as articles: { type: 'news', title: 'A' } becomes
  // "(文章)A". Others keep the bare title.
  relevantQ: ({ target, type, pro_list, minIndex, time }) => ({
    target,
    type,
    pro_list: pro_list.map(entry => ('type' in entry ? `(文章)${entry.title}` : entry.title)),
    minIndex,
    time,
  }),
  answer: ({ target, type, attitude, pro_info: { title, supplement, answer, problem_cj }, time }) => ({
    target,
    type,
    attitude,
    title,
    supplement,
    answer: escape(answer),
    problem_cj,
    time,
  }),
  answer1: ({ attitude, target, type, pro_info: { answer, problem_tj }, time }) => ({
    attitude,
    target,
    type,
    answer: escape(answer),
    problem_tj,
    time,
  }),
  oldRecom: ({ target, type, content, time }) => ({ target, type, pro_list: content.map(({ group_name }) => group_name), time }),
  oldAnswer: ({ target, type, content, time }) => ({ target, type, content: escape(content), time }),
  // travelCards sets either arriveInfo or specialPlace to ''. The `&&` below passes that '' on
  // instead of mapping or spreading it.
  standardgoout({ target, type, geli_data: { leavecity, chu_leave }, arriveInfo, specialPlace, time }) {
    // With an empty leavecity list, the fields read from `rules` are undefined instead of
    // throwing.
    const rules: Partial<TravelRules> = leavecity[0] ?? {}
    return {
      target,
      type,
      leavecity: rules.leavecity,
      leaveyaodian: chu_leave?.yaodian,
      leavedaoyu: escape(chu_leave?.daoyu),
      arrivecity: rules.cityname,
      arriveInfo: arriveInfo && arriveInfo.map(({ title }) => ({ title })),
      specialPlace: specialPlace && { ...specialPlace, zhengce: escape(specialPlace.zhengce) },
      time,
    }
  },
  onetosomplace: ({ target, type, title, yaodian, content, time }) => ({ target, type, title, yaodian, content: escape(content), time }),
  special: ({ target, type, specialPlaceArr }) => ({ target, type, specialPlaceArr }),
  noplace: ({ target, type, answer, time }) => ({ target, type, answer: escape(answer), time }),
  tipinputplace: card => ({ ...card }),
  standartip1: card => ({ ...card }),
  standartip2: card => ({ ...card }),
  standartip3: card => ({ ...card }),
  say: card => ({ ...card }),
}

/** A conversation for the service's log: the full questions, and the main fields of the answers. */
export const logOf = (conversation: ChatItem[]): Entry[] =>
  conversation.flatMap((item): Entry[] => {
    // sendLogs counts entries with target 'u' as rounds, so a question must give exactly one.
    if (item.target === 'u') return [{ ...item }]
    // The cast is needed because TypeScript cannot tell that the function found by item.type takes
    // this very card.
    return item.target === 'r' && item.type !== 'init' ? [(entries[item.type] as (card: Card) => Entry)(item)] : []
  })
