import { inject, provide, reactive, ref, type InjectionKey } from 'vue'
import { greeting, guesses, noResult, type RobotArticle } from '@/api/robot'
import { useCityReply, usePageCity } from '@/composables/pageCity'
import { useReply } from '@/composables/reply'
import { onLoad, onUnload, statistics, usePage } from '@/platform'
import type { ArticleRef } from '@/util/navigate'
import { useOwnPage } from '@/util/session'
import { submitPath } from '@/util/statistics'
import { getCurrentTime } from '@/util/time'
import { useAsking } from './asking'
import { useFeedback } from './feedback'
import { keepConversation, useHistory } from './history'
import { card, type Card, type ChatItem } from './items'
import { useLaterAnswers } from './laterAnswers'
import { useLinks } from './links'
import { useStatistics } from './statistics'

/** The conversation of the page, and all actions of its cards. */
export function useConversation() {
  const page = usePage()
  const place = usePageCity()
  const cityname = () => place.cityname
  const items = reactive<ChatItem[]>([])
  const visit = useStatistics(cityname, items)
  const laterAnswers = useLaterAnswers(place, items)
  const history = useHistory(items, cityname)
  const whose = useOwnPage()
  const { words, ...asking } = useAsking({ place, items, visit, laterAnswers })

  let welcome: Card<'init'>
  /** Questions that others have asked. */
  const guessed = useCityReply(place, 'name', guesses)
  const general = useCityReply(place, 'name', greeting, {
    follow(own) {
      welcome.initWord = own.welcome || welcome.initWord
      words.art_tips = own.art_tips || words.art_tips
    },
  })
  const unknown = useCityReply(place, 'name', noResult, {
    follow: answer => void (words.defaultReply = answer || words.defaultReply),
  })

  /** Shows the welcome as soon as the city's name is known. The service's own text and the questions of others are added when they come. */
  async function greet() {
    items.push(
      { target: 'time', time: getCurrentTime(), cityname: place.cityname },
      card('init', { initWord: `hello，你好，我是Nelo，是你在${place.cityname}的生活小助手，有啥问题尽管问哈~`, minIndex: 0 }),
    )
    welcome = items.at(-1) as Card<'init'>
    void unknown.ask()
    await Promise.all([guessed.ask(), general.ask()])
  }

  const here = useReply(() => place.name(), {
    async follow(cityname) {
      statistics.report('new_robot', { cityname })
      visit.sendStatistical()
      await greet()
      asking.userSend(page.query.title ?? '')
    },
  })
  onLoad(() => {
    submitPath()
    void here.ask()
  })
  onUnload(() => {
    const conversation = history.ofThisVisit()
    visit.sendLogs(conversation.slice(1))
    keepConversation(conversation, whose())
  })

  /** The article that is open above the conversation. */
  const reading = ref<ArticleRef>()
  /** The answer that is shown step by step, in pictures. */
  const flow = ref<Card<'answer'>>()

  const chat = {
    place,
    items,
    history,
    visit,
    guessed,
    reading,
    flow,
    openArticle: ({ id, type, citycode: city }: RobotArticle) => void (reading.value = { id, type, city }),
    flowDiagram: (answer: Card<'answer'>) => void (flow.value = answer),
    ...asking,
    ...useLinks(place, visit, asking.userSend),
    ...useFeedback(cityname, items, visit),
    ...laterAnswers,
  }
  provide(CHAT, chat)
  return chat
}

const CHAT: InjectionKey<ReturnType<typeof useConversation>> = Symbol('chat')

/** The actions of the cards in the conversation. */
export const useChat = () => inject(CHAT)!
