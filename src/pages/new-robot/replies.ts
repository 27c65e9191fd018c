import type { OlderAnswer, RobotReply } from '@/api/robot'
import { card, timeless, type Card, type ChatItem } from './items'
import { repliedTravelCards } from './travel'

type Part = Exclude<keyof RobotReply, 'is_geli' | 'geli_special'>

/** A reply can have several of these parts. The first one in this order counts. */
const TYPED: Part[] = ['pro_info', 'geli_data', 'art_info', 'mix_list', 'pro_list', 'art_list', 'unknown_id']
const SUGGESTED: Part[] = ['art_info', 'pro_info']

/** If the first two buttons have no name, the answer has none. */
function withoutIdleButtons(answer: NonNullable<RobotReply['pro_info']>) {
  const { supplement } = answer
  return supplement && supplement.slice(0, 2).every(({ name }) => !name) ? { ...answer, supplement: null } : answer
}

function answerCard(reply: RobotReply, question: string): Card<'answer' | 'answer1'> {
  const pro_info = withoutIdleButtons(reply.pro_info!)
  return card(Array.isArray(pro_info.problem_tj) ? 'answer1' : 'answer', { pro_info, attitude: '无', question })
}

/** If this question has no direct answer, an extra card shows how to ask about two cities. */
const TRAVEL = '出行政策'

/** The cards for a reply, in their order. If the service has only noted the question, there are none. */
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

/** The answer of the keyword robot as a card. `undefined` if it has found nothing. */
export function olderCard(answer: OlderAnswer | undefined) {
  if (!answer) return
  if ('groups' in answer) return answer.groups.length ? card('oldRecom', { content: answer.groups }) : undefined
  return answer.html && !answer.html.includes('没有找到') ? card('oldAnswer', { content: answer.html }) : undefined
}
