import { computed, reactive, ref } from 'vue'
import { highlightWords, isEpidemicKeyword, type Order } from '@/api/articles'
import { keywordContent } from '@/api/services'
import { useList, useReply, type ListStatus } from '@/composables/reply'
import { KINDS, type SearchedCity, type Kind } from './kinds'

/**
 * Runs one search: the results of every kind, and the city's text about the keyword. Answers that come after the component has gone are
 * ignored.
 */
export function useSearch(keywords: string, place: SearchedCity, lcitycode: string) {
  const words = useReply(() => highlightWords(keywords), { quiet: true }) // only to highlight words in the titles
  const epidemic = useReply(() => isEpidemicKeyword(lcitycode, keywords))
  const brief = useReply(() => keywordContent(place.citycode, keywords), { follow: ({ content }) => content && void whole.ask() })
  const whole = useReply(() => keywordContent(place.citycode, keywords, brief.data.value!.id))
  /** A short text about the keyword, and a longer one that follows. */
  const advice = computed(() => ({
    keyword: withoutGaps(brief.data.value?.content),
    keyword_more: withoutGaps(whole.data.value?.content),
  }))
  const found = KINDS.map(kind => useKind(kind, keywords, place))

  async function start() {
    void epidemic.ask()
    await words.ask()
    for (const kind of found) void kind.more()
    void brief.ask()
  }
  void start()

  return { words, epidemic: epidemic.data, advice, found }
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
    /** Position of the case that a guide shows. */
    position: 0,
    rows,
    error,
    /** "loading" before the first answer, even if the request still waits for `words`. */
    status: computed<ListStatus>(() => (answered.value || error.value ? status.value : 'loading')),
    more,
  })
}

export type Found = ReturnType<typeof useKind>

const withoutGaps = (html = '') => html.replace(/\n\s*\n/g, '<br>')

export type Advice = ReturnType<typeof useSearch>['advice']['value']
