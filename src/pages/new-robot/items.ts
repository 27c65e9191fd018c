import type { AnswerGroup, QuestionRef, RobotAnswer, RobotArticle, RobotReply, SpecialPlace, TravelAnswer } from '@/api/robot'
import type { Question } from '@/components/chat/pending'
import type { Id } from '@/util/records'
import { getCurrentTime } from '@/util/time'

/** The user's opinion of an answer. */
type Attitude = '无' | '满意' | '不满意'

interface Rated {
  attitude: Attitude
  /** The question that the card answers. */
  question: string
  time: string
}

/** A rule of the destination. */
export interface PolicyEntry {
  title: string
  /** HTML. */
  contentInfo: string
  /** Key points. */
  orderInfo?: string[]
}

/** The fields of the assistant's cards, by type. `cards.ts` has the component for each type. */
interface CardFields {
  /** The welcome. */
  init: { initWord: string; minIndex: number; time: string }
  answer: Rated & {
    pro_info: RobotAnswer
    /** "1" if the user liked the steps in pictures, "2" if not. */
    flag?: '1' | '2'
  }
  /** An answer that offers more exact questions. */
  answer1: Rated & { pro_info: RobotAnswer }
  article: Rated & { articleInfo: RobotArticle }
  relevantQ: { pro_list: QuestionRef[]; minIndex: number; time: string }
  oldRecom: { content: AnswerGroup[]; time: string }
  oldAnswer: { content: string; time: string }
  noplace: { answer: string; time: string }
  say: { content: string; time: string }
  /** The travel rules between two cities: those of a special place, or else all of them. */
  standardgoout: { geli_data: TravelAnswer; arriveInfo: PolicyEntry[] | ''; specialPlace: SpecialPlace | ''; time: string }
  standartip1: { city: string; citycode: string; time: string }
  standartip2: { time: string }
  standartip3: { info: RobotReply }
  special: { specialPlaceArr: SpecialPlace[]; geli_data: TravelAnswer }
  onetosomplace: { title: string; content: string; yaodian?: string[]; getMorePoro: TravelAnswer; time: string }
  tipinputplace: object
}

export type CardType = keyof CardFields
/** A card of the assistant. */
export type Card<T extends CardType = CardType> = { [K in T]: { target: 'r'; type: K } & CardFields[K] }[T]

export interface FeedBack {
  feedbackId: Id
  /** -1 until a reason is chosen. */
  reasonIndex: number
  content: string
  time: string
}

/** The first line of a conversation. */
export interface TimeLine {
  target: 'time'
  time: string
  cityname: string
  /** The user who was signed in when it was stored. */
  uid?: Id
}

/** One entry of the conversation. The phone stores it in this form. */
export type ChatItem =
  | TimeLine
  | ({ target: 'u' } & Question)
  | Card
  | { target: 'feedback'; feedBack: FeedBack }
  | { target: 'subcribe'; status: boolean }

/** The first line of a visit, and everything after its welcome. */
export type Conversation = ChatItem[]

/** A card without a time. */
export const timeless = <T extends CardType>(type: T, fields: CardFields[T]) => ({ target: 'r', type, ...fields }) as unknown as Card<T>

/** A card with the current time. */
export const card = <T extends CardType>(type: T, fields: Omit<CardFields[T], 'time'>) =>
  timeless(type, { ...fields, time: getCurrentTime() } as unknown as CardFields[T])
