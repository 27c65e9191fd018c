import { askOlder, askSuggested, askTyped, type QuestionRef } from '@/api/robot'
import { follow, question, said, type Question } from '@/components/chat/pending'
import type { PageCity } from '@/composables/pageCity'
import { storage, usePage } from '@/platform'
import { newsServed } from '@/util/notifications'
import type { Id } from '@/util/records'
import { card, type Card, type ChatItem } from './items'
import type { useLaterAnswers } from './laterAnswers'
import { cardsOf, olderCard } from './replies'
import type { useStatistics } from './statistics'

export const HUMAN_CONSULTATION = 'Nelo问问人工咨询'
/** With these words, the user asks for a human. The chat answers them itself, without a request. */
export const HUMAN_SERVICE = ['人工客服', '客服', '人工', '人工咨询', '人工服务', 'Nelo问问', 'Nelo', '真人', HUMAN_CONSULTATION]

const LOCKED = 700

interface Around {
  place: PageCity
  items: ChatItem[]
  visit: ReturnType<typeof useStatistics>
  laterAnswers: ReturnType<typeof useLaterAnswers>
}

/** Sends the user's questions. The answers join the conversation in the order in which they come. */
export function useAsking({ place, items, visit, laterAnswers }: Around) {
  const page = usePage()
  /** These texts are used until the service has sent its own. */
  const words = {
    art_tips: '很抱歉，由于业务调整目前暂无人工客服，我们会努力发展，早日恢复这项服务，真的很抱歉给你带来不好的体验！！',
    defaultReply: '抱歉，未能查到相关数据。可以回复“人工”获取真人解答哦',
  }

  /** Adds the user's choice to the conversation, together with an answer that is already known. */
  const tell = (message: string, ...cards: Card[]) => void items.push({ target: 'u', ...said(message) }, ...cards)

  /** Adds a question to the conversation, and its answer as soon as it has come. */
  function ask(asked: Question, answer: Promise<ChatItem[]>) {
    items.push({ target: 'u', ...asked })
    const item = items.at(-1) as Extract<ChatItem, { target: 'u' }>
    return follow(page, item, answer, cards => {
      items.push(...cards)
      visit.sendStatistical()
    })
  }

  /** The answer of the keyword robot, or a text that there is none. It also offers a notification for a later answer. */
  async function older(text: string, group: Id = ''): Promise<ChatItem[]> {
    const found = olderCard(await askOlder(await place.name(), text, group))
    if (!found) visit.record.noresult_num++
    const offers = newsServed.value && !laterAnswers.isSubscribe.value && text !== HUMAN_CONSULTATION
    const offer: ChatItem[] = offers ? [{ target: 'subcribe', status: false }] : []
    return [found ?? card('noplace', { answer: words.defaultReply }), ...offer]
  }

  const wanted = async (text: string, picked?: QuestionRef) => ({
    keywords: picked?.type ? '' : text,
    cityname: await place.name(),
    article_id: picked?.type ? picked.id : '',
  })

  async function typed(text: string, picked?: QuestionRef): Promise<ChatItem[]> {
    const reply = await askTyped(await wanted(text, picked), storage.get('openid'))
    if (!reply) return older(text)
    const cards = cardsOf(reply, text, { city: await place.known().catch(() => place) })
    if (cards.length || !reply.unknown_id) return cards
    visit.misunderstood.push(reply.unknown_id)
    laterAnswers.latest.unknownSubcribe_ID = reply.unknown_id
    visit.sendStatistical()
    return older(text)
  }

  async function suggested(text: string, entry?: QuestionRef): Promise<ChatItem[]> {
    const reply = await askSuggested(await wanted(text, entry))
    return reply ? cardsOf(reply, text, { suggested: true }) : []
  }

  /** Sends a question that the user has typed or picked from the suggestions. */
  function userSend(text: string, picked?: QuestionRef) {
    if (!text) return
    if (!HUMAN_SERVICE.includes(text)) return void ask(question(text), typed(text, picked))
    visit.record.art_num = 1
    tell(text, card('say', { content: words.art_tips }))
  }

  const awaited = new Set<string>()
  let lockedUntil = 0
  /** Sends a question that a card suggests. Until the answer has come, further taps on it do nothing. */
  async function query(text: string, entry?: QuestionRef) {
    if (awaited.has(text) || Date.now() < lockedUntil) return
    awaited.add(text)
    await ask(question(text), suggested(text, entry))
    awaited.delete(text)
    lockedUntil = Date.now() + LOCKED
  }

  /** Asks for a group of answers. */
  const getOldRobot = (text: string, group: Id) => void ask(said(text), older(text, group))

  return { words, tell, userSend, query, getOldRobot }
}
