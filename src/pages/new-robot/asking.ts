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
/** Whoever sends one of these is told about the human service, and nobody is asked. */
export const HUMAN_SERVICE = ['人工客服', '客服', '人工', '人工咨询', '人工服务', 'Nelo问问', 'Nelo', '真人', HUMAN_CONSULTATION]

const LOCKED = 700

interface Around {
  place: PageCity
  items: ChatItem[]
  visit: ReturnType<typeof useStatistics>
  laterAnswers: ReturnType<typeof useLaterAnswers>
}

/** Every question gets its answer, in the order in which the answers come. */
export function useAsking({ place, items, visit, laterAnswers }: Around) {
  const page = usePage()
  /** What is said until the service has words of its own. */
  const words = {
    art_tips: '很抱歉，由于业务调整目前暂无人工客服，我们会努力发展，早日恢复这项服务，真的很抱歉给你带来不好的体验！！',
    defaultReply: '抱歉，未能查到相关数据。可以回复“人工”获取真人解答哦',
  }

  /** Puts what the resident has chosen into the conversation, with an answer that is there already. */
  const tell = (message: string, ...cards: Card[]) => void items.push({ target: 'u', ...said(message) }, ...cards)

  /** Puts a question into the conversation, and its answer when that has come. */
  function ask(asked: Question, answer: Promise<ChatItem[]>) {
    items.push({ target: 'u', ...asked })
    const item = items.at(-1) as Extract<ChatItem, { target: 'u' }>
    return follow(page, item, answer, cards => {
      items.push(...cards)
      visit.sendStatistical()
    })
  }

  /** What the keyword robot answers; where it knows nothing, too, the offer to hear later. */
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

  /** Sends what the resident has typed, or picked among the suggestions. */
  function userSend(text: string, picked?: QuestionRef) {
    if (!text) return
    if (!HUMAN_SERVICE.includes(text)) return void ask(question(text), typed(text, picked))
    visit.record.art_num = 1
    tell(text, card('say', { content: words.art_tips }))
  }

  const awaited = new Set<string>()
  let lockedUntil = 0
  /** Asks what a card suggests: once, until it has its answer. */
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
