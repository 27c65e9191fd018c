import { reactive, ref } from 'vue'
import { askOlder, groupsOf, olderGreeting, topicsBelow, type AnswerGroup, type Topic } from '@/api/robot'
import { follow, question, type Question } from '@/components/chat/pending'
import { useCityReply, usePageCity } from '@/composables/pageCity'
import { useSend } from '@/composables/send'
import { onLoad, statistics, usePage } from '@/platform'
import type { Id } from '@/util/records'
import { useOwnPage } from '@/util/session'
import { submitPath } from '@/util/statistics'

const MORE = '更多'

/** A line to tap: a topic, a group of answers, or "更多" for more of them. */
export interface Line {
  content: string
  id?: Id
  type_id?: Id
  /** For "更多": the position at which the list goes on. */
  offset?: Id
}

type Message =
  | { from: 'robot'; type: 'init' }
  | { from: 'robot'; type: 'answer' | 'keyword'; content: Line[] }
  | { from: 'robot'; type: 'html'; content: string }
  | { from: 'use'; type: 'say'; content: Question }

const html = (content: string): Message => ({ from: 'robot', type: 'html', content: content || '抱歉未找到内容' })
const groupLine = ({ id, group_name }: AnswerGroup): Line => ({ id, content: group_name })

/** The conversation with the keyword robot. The user chooses a category, a topic and an answer, or types a keyword. */
export function useKeywordRobot() {
  const page = usePage()
  const send = useSend()
  const message = reactive<Message[]>([{ from: 'robot', type: 'init' }])
  const keyword = ref('')
  const place = usePageCity()
  useOwnPage()
  const greeting = useCityReply(place, 'name', olderGreeting)

  /** Sends a text or asks for a group, and shows the answer. */
  function ask(text: string, group: Id = '') {
    message.push({ from: 'use', type: 'say', content: question(text) })
    const { content } = message.at(-1) as Extract<Message, { type: 'say' }>
    async function answer(): Promise<Message[]> {
      const found = await askOlder(await place.name(), text, group)
      if (!found) return []
      return ['groups' in found ? { from: 'robot', type: 'keyword', content: found.groups.map(groupLine) } : html(found.html)]
    }
    void follow(page, content, answer(), messages => message.push(...messages))
  }

  const sendText = (text: string) => void (text && ask(text))

  /** Shows the groups of a topic. If there is only one, it opens at once. */
  async function showGroups(type_id: Id, content?: string, offset?: Id) {
    const found = await send(async () => groupsOf(await place.name(), type_id, content, offset))
    if (!found) return
    const [first, ...others] = found.groups
    if (!first) return void message.push(html(''))
    if (!others.length) return ask(first.group_name, first.id)
    const more: Line[] = found.offset ? [{ content: MORE, type_id: found.type_id, offset: found.offset }] : []
    message.push({ from: 'robot', type: 'keyword', content: [...found.groups.map(groupLine), ...more] })
  }

  async function openCategory({ type_id }: Topic) {
    const below = await send(async () => topicsBelow(await place.name(), type_id))
    if (below?.length)
      message.push({ from: 'robot', type: 'answer', content: below.map(topic => ({ ...topic, content: topic.type_name })) })
    else if (below) await showGroups(type_id)
  }

  function openLine({ content, id, type_id, offset }: Line, type: 'answer' | 'keyword') {
    if (type === 'answer' || content === MORE) void showGroups(type_id!, content, offset)
    else ask(content, type_id || id)
  }

  onLoad(async ({ keyword = '' }) => {
    statistics.report('robot', { cityname: place.cityname })
    submitPath()
    await greeting.ask()
    sendText(keyword)
  })

  return { message, keyword, greeting, sendText, openCategory, openLine }
}
