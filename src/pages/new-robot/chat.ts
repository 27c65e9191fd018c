import { inject, provide, reactive, ref, type InjectionKey } from 'vue'
import { askOlder, askSuggested, askTyped, greeting, guesses, noResult, type QuestionRef, type RobotArticle } from '@/api/robot'
import type { CityRef } from '@/api/cities'
import { follow, question, said, type Question } from '@/components/chat/pending'
import { settings } from '@/app/settings'
import { onLoad, onUnload, open, statistics, storage, usePage } from '@/platform'
import { openTopicWeb, parseUrl, rooted, type ArticleRef } from '@/util/navigate'
import { usePageCity } from '@/util/pageCity'
import { consultation, followAnswer, leaveRobot } from '@/util/robot'
import { submitPath } from '@/util/statistics'
import type { Id } from '@/util/text'
import { getCurrentTime } from '@/util/time'
import { useFeedback } from './feedback'
import { keepConversation, useHistory } from './history'
import { card, type Card, type ChatItem } from './items'
import { cardsOf, olderCard } from './replies'
import { useSubscription } from './subscription'
import { useStatistics } from './statistics'

/** Whoever sends one of these is told about the human service, and nobody is asked. */
export const HUMAN_SERVICE = ['人工客服', '客服', '人工', '人工咨询', '人工服务', 'Nelo问问', 'Nelo', '真人', 'Nelo问问人工咨询']
export const HUMAN_CONSULTATION = 'Nelo问问人工咨询'

const LOCKED = 700

/** The conversation of the page, with all that its cards can do. */
export function useConversation() {
  const page = usePage()
  const place = usePageCity()
  const items = reactive<ChatItem[]>([])
  const add = (...more: ChatItem[]) => void items.push(...more)
  const visit = useStatistics(() => place.cityname, items)
  const subscription = useSubscription(place, items)
  const feedback = useFeedback(() => place.cityname, items, visit)
  const history = useHistory(items, () => place.cityname)

  const keyword = ref('')
  const isOpenTool = ref(false)
  let art_tips = '很抱歉，由于业务调整目前暂无人工客服，我们会努力发展，早日恢复这项服务，真的很抱歉给你带来不好的体验！！'
  let defaultReply = '抱歉，未能查到相关数据。可以回复“人工”获取真人解答哦'

  /** Puts a question into the conversation, and its answer when that has come. */
  function ask(asked: Question, answer: Promise<ChatItem[]>) {
    add({ target: 'u', ...asked })
    const item = items.at(-1) as Extract<ChatItem, { target: 'u' }>
    return follow(page, item, answer, cards => {
      add(...cards)
      visit.sendStatistical()
    })
  }

  /** What the keyword robot answers; where it knows nothing, too, the offer to hear later. */
  async function older(text: string, group: Id = ''): Promise<ChatItem[]> {
    const found = olderCard(await askOlder(place.cityname, text, group))
    if (!found) visit.record.noresult_num++
    const offer: ChatItem[] = subscription.isSubscribe.value || text === HUMAN_CONSULTATION ? [] : [{ target: 'subcribe', status: false }]
    return [found ?? card('noplace', { answer: defaultReply }), ...offer]
  }

  const wanted = (text: string, picked?: QuestionRef) => ({ keywords: picked?.type ? '' : text, cityname: place.cityname, article_id: picked?.type ? picked.id : '' })

  async function typed(text: string, picked?: QuestionRef): Promise<ChatItem[]> {
    const reply = await askTyped(wanted(text, picked), storage.get('openid'))
    if (!reply) return older(text)
    const cards = cardsOf(reply, text, { city: place })
    if (cards.length || !reply.unknown_id) return cards
    visit.unKnowList.push(reply.unknown_id)
    subscription.latest.unknownSubcribe_ID = reply.unknown_id
    visit.sendStatistical()
    return older(text)
  }

  /** Sends what the resident has typed, or picked among the suggestions. */
  function userSend(text: string, picked?: QuestionRef) {
    isOpenTool.value = false
    if (!text) return
    if (!HUMAN_SERVICE.includes(text)) return void ask(question(text), typed(text, picked))
    visit.record.art_num = 1
    add({ target: 'u', ...said(text) }, card('say', { content: art_tips }))
  }

  const awaited = new Set<string>()
  let lockedUntil = 0
  /** Asks what a card suggests: once, until it has its answer. */
  async function query(text: string, entry?: QuestionRef) {
    if (awaited.has(text) || Date.now() < lockedUntil) return
    awaited.add(text)
    await ask(question(text), askSuggested(wanted(text, entry)).then(reply => (reply ? cardsOf(reply, text, { suggested: true }) : [])))
    awaited.delete(text)
    lockedUntil = Date.now() + LOCKED
  }

  /** Asks for a group of answers. */
  const getOldRobot = (text: string, group: Id) => void ask(said(text), older(text, group))

  /** The welcome stands from the start; what others ask comes later. */
  async function greet() {
    add(
      { target: 'time', time: getCurrentTime(), cityname: place.cityname },
      card('init', { initWord: `hello，你好，我是Nelo，是你在${place.cityname}的生活小助手，有啥问题尽管问哈~`, minIndex: 0 }),
    )
    const welcome = items.at(-1) as Card<'init'>
    const { cityname } = place
    noResult(cityname).then(answer => (defaultReply = answer || defaultReply), () => {})
    await page.live(
      Promise.all([
        guesses(cityname).then(guess => (welcome.guess = guess), () => (welcome.guess = [])),
        greeting(cityname).then(
          words => {
            welcome.initWord = words.welcome || welcome.initWord
            art_tips = words.art_tips || art_tips
          },
          () => {},
        ),
      ]),
    )
  }

  /** The resident goes on with a human being. */
  function handOver() {
    visit.record.art_num = 1
    visit.sendStatistical()
  }
  const isConsultation = (address: string) => settings.customerService.includes(address)

  function linkPress(href: string) {
    if (isConsultation(href)) handOver()
    followAnswer(href, { ask: userSend, web: async address => parseUrl(address, (await page.live(place.known())).citycode) })
  }

  /** A button below an answer. */
  function openUrl(path: string) {
    if (isConsultation(path)) handOver()
    if (/https?:\/\//.test(path)) void openTopicWeb(path)
    else if (path.includes('pages/')) void open(rooted(path))
    else leaveRobot()
  }

  function goToArtif() {
    handOver()
    void openTopicWeb(consultation(place.cityname))
  }

  onLoad(async ({ title = '' }) => {
    if (!place.cityname) await page.live(place.known().catch(() => {}))
    statistics.report('new_robot', { cityname: place.cityname })
    submitPath()
    visit.sendStatistical()
    await greet()
    userSend(title)
  })
  onUnload(() => {
    const conversation = history.ofThisVisit()
    visit.sendLogs(conversation.slice(1))
    keepConversation(conversation)
  })

  /** The article that lies above the conversation. */
  const reading = ref<ArticleRef>()
  const openArticle = ({ id, type, citycode: city }: RobotArticle) => void (reading.value = { id, type, city })
  /** The answer whose way in pictures is shown. */
  const flow = ref<Card<'answer'>>()
  const flowDiagram = (answer: Card<'answer'>) => void (flow.value = answer)

  const chat = {
    place: place as Readonly<CityRef>,
    items,
    add,
    keyword,
    isOpenTool,
    userSend,
    query,
    getOldRobot,
    linkPress,
    openUrl,
    goToArtif,
    reading,
    openArticle,
    flow,
    flowDiagram,
    history,
    visit,
    ...feedback,
    ...subscription,
  }
  provide(CHAT, chat)
  return chat
}

export type Chat = ReturnType<typeof useConversation>
const CHAT: InjectionKey<Chat> = Symbol('chat')

/** What the cards of the conversation can do. */
export const useChat = () => inject(CHAT)!
