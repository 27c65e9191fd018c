import type { OlderAnswer, RobotReply } from '@/api/robot'
import { card, timeless, type Card, type ChatItem } from './items'
import { repliedTravelCards } from './travel'

type Part = Exclude<keyof RobotReply, 'is_geli' | 'geli_special'>

/** The first of these parts that is there counts. */
const TYPED: Part[] = ['pro_info', 'geli_data', 'art_info', 'mix_list', 'pro_list', 'art_list', 'unknown_id']
const SUGGESTED: Part[] = ['art_info', 'pro_info']

/** Two buttons without a name are none. */
function withoutIdleButtons(answer: NonNullable<RobotReply['pro_info']>) {
  const { supplement } = answer
  return supplement && supplement.slice(0, 2).every(({ name }) => !name) ? { ...answer, supplement: null } : answer
}

function answerCard(reply: RobotReply, question: string): Card<'answer' | 'answer1'> {
  const pro_info = withoutIdleButtons(reply.pro_info!)
  return card(Array.isArray(pro_info.problem_tj) ? 'answer1' : 'answer', { pro_info, attitude: '无', question })
}

/** The question whose answers name the cities as examples. */
const TRAVEL = '出行政策'

/** The cards of a reply, in the order in which they stand. A question that has only been noted down has none. */
export function cardsOf(
  reply: RobotReply,
  question: string,
  { suggested = false, city = { cityname: '', citycode: '' } } = {},
): ChatItem[] {
  const part = (suggested ? SUGGESTED : TYPED).find(part => (Array.isArray(reply[part]) ? reply[part].length : reply[part]))
  switch (part) {
    case 'pro_info':
      return [answerCard(reply, question), ...(reply.is_geli && !suggested ? [timeless('standartip3', { info: reply })] : [])]
    case 'geli_data':
      return repliedTravelCards(reply, city)
    case 'art_info':
      return [card('article', { articleInfo: reply.art_info!, attitude: '无', question })]
    case 'mix_list':
    case 'pro_list':
    case 'art_list':
      return [
        card('relevantQ', { pro_list: reply[part]!, minIndex: 0 }),
        ...(part === 'pro_list' && question === TRAVEL ? [timeless('tipinputplace', {})] : []),
      ]
    default:
      return []
  }
}

/** What the keyword robot knows; nothing when it found nothing. */
export function olderCard(answer: OlderAnswer | undefined) {
  if (!answer) return
  if ('groups' in answer) return answer.groups.length ? card('oldRecom', { content: answer.groups }) : undefined
  return answer.html && !answer.html.includes('没有找到') ? card('oldAnswer', { content: answer.html }) : undefined
}
