import { ref } from 'vue'
import { storage } from '@/platform'
import { isMine, owner } from '@/util/session'
import type { ChatItem, Conversation, TimeLine } from './items'

const KEY = 'hisChatList'
const MONTH = 2_592_000_000
const MOST = 50
const AT_ONCE = 3

const stored = () => storage.getList(KEY).filter(Array.isArray)
const lineOf = (conversation: Conversation) => conversation[0] as TimeLine | undefined

/** Ends the loading state of a question. After the visit, its answer can't come any more. */
const atRest = (item: ChatItem): ChatItem =>
  item.target === 'u' && item.show_sikao ? { ...item, show_sikao: false, waitStatus: false, sendstatus: false } : item

/** Stores a conversation on this phone. After a month, all stored conversations are deleted at once. */
export function keepConversation(conversation: Conversation, uid = owner(), now = Date.now()) {
  let earlier = stored()
  const begun = Number(storage.get('storeTime')) || 0
  const old = now - begun > MONTH
  if (!begun || old) storage.set('storeTime', now)
  if (begun && old) storage.set(KEY, (earlier = []))
  const [line, ...items] = conversation
  if (items.length) storage.set(KEY, [...earlier, [{ ...(line as TimeLine), uid }, ...items.map(atRest)]].slice(-MOST))
}

/** Earlier conversations. The page can show them above the current one. */
export function useHistory(items: ChatItem[], cityname: () => string) {
  const earlier = ref(stored().filter(conversation => isMine(lineOf(conversation) ?? {})))

  /** Shows up to three more conversations about this city. It skips those about other cities. */
  function pull() {
    const found: Conversation[] = []
    while (found.length < AT_ONCE && earlier.value.length) {
      const conversation = earlier.value.pop()!
      if (lineOf(conversation)?.cityname === cityname()) found.unshift(conversation)
    }
    items.unshift(...found.flat())
  }

  /** The conversation of this visit, without the welcome. */
  function ofThisVisit(): Conversation {
    const welcome = items.findLastIndex(item => item.target === 'r' && item.type === 'init')
    return welcome < 0 ? [] : [items[welcome - 1]!, ...items.slice(welcome + 1)]
  }

  return { earlier, pull, ofThisVisit }
}
