import { computed, reactive, ref } from 'vue'
import { highlightWords, isEpidemicKeyword, type Order } from '@/api/articles'
import { keywordContent } from '@/api/services'
import { useList, useReply, type ListStatus } from '@/composables/reply'
import { KINDS, type SearchedCity, type Kind } from './kinds'

/** One search: what it finds of every kind, and what the city says about its words. Answers that come after its view has gone are dropped. */
export function useSearch(keywords: string, place: SearchedCity, lcitycode: string) {
  const words = useReply(() => keywords, highlightWords)
  const epidemic = useReply(
    () => keywords,
    () => isEpidemicKeyword(lcitycode, keywords),
  )
  const advice = useReply(
    () => keywords,
    () => adviceOn(keywords, place.citycode),
  )
  const found = KINDS.map(kind => useKind(kind, keywords, place))

  async function start() {
    void epidemic.ask()
    await words.ask()
    for (const kind of found) void kind.more()
    void advice.ask()
  }
  void start()

  return { words: words.data, epidemic: epidemic.data, advice: advice.data, found }
}

function useKind(kind: Kind, keywords: string, place: SearchedCity) {
  /** Undefined until the user chooses an order. */
  const ordertype = ref<Order>()
  const { rows, answered, error, status, more } = useList(
    () => ordertype.value,
    (ordertype, page) => kind.find(place, { keywords, page, ordertype }),
    kind.shows === 'guide' ? { ended: () => true } : {},
  )
  return reactive({
    ...kind,
    ordertype,
    rows,
    /** Before the first answer the kind is being looked through, even if its question still waits for the words. */
    status: computed<ListStatus>(() => (answered.value || error.value ? status.value : 'loading')),
    more,
  })
}

export type Found = ReturnType<typeof useKind>

const withoutGaps = (html: string) => html.replace(/\n\s*\n/g, '<br>')

/** A short text about a keyword, and a longer one that follows. */
async function adviceOn(keywords: string, citycode: string) {
  const { content, id } = await keywordContent(citycode, keywords)
  const advice = reactive({ keyword: withoutGaps(content), keyword_more: '' })
  if (content) {
    keywordContent(citycode, keywords, id).then(
      group => (advice.keyword_more = withoutGaps(group.content)),
      () => {},
    )
  }
  return advice
}
export type Advice = Awaited<ReturnType<typeof adviceOn>>
