import { computed, reactive, ref } from 'vue'
import { feed, officialAccounts, type FeedCard } from '@/api/feed'
import { joinPage } from '@/composables/recovery'
import { useReply, type ListStatus } from '@/composables/reply'
import { usePage } from '@/platform'
import { windowOf } from './days'

/** One tab of the feed: the city's recommendations, or the articles of one official account. */
interface Stream {
  name: string
  gzh_id?: string | number
  /** How many days one request asks for. */
  days: number
  /** How many requests have been answered. */
  windows: number
  /** A request is running. */
  asking: boolean
  /** Why the last request has failed. */
  error?: unknown
  cards: FeedCard[]
  /** There are no older cards. */
  ended?: boolean
}

/** After so many requests without a card, the feed ends. */
const QUIET = 5

const RECOMMENDED = '推荐'
export const CHANNELS = '频道'

/** The feed of the home page, with a tab for each stream. Each request goes a few days further back. */
export function useFeed(cityname: () => string) {
  const page = usePage()
  const streams = ref<Stream[]>([])
  /** The first request has been answered or has failed. */
  const begun = ref(false)
  const chosen = ref('')
  const active = computed({
    get: () => chosen.value || (begun.value ? (streams.value[0]?.cards.length ? RECOMMENDED : CHANNELS) : ''),
    set: tab => (chosen.value = tab),
  })
  const loading = computed(() => streams.value.some(({ asking }) => asking))
  /** The day on which the feed began. Requests after midnight still count from it, so that no day is missing or comes twice. */
  let today = new Date()

  /** Loads the cards of the next few days, back in time. After a failure, the next call asks for the same days. */
  async function grow(stream: Stream) {
    stream.asking = true
    stream.error = undefined
    const { start_date, end_date } = windowOf(stream.windows, stream.days, today)
    const cards = await page.live(feed(cityname(), start_date, end_date, stream.gzh_id)).catch(reason => void (stream.error = reason))
    stream.asking = false
    if (!cards) return
    stream.windows++
    stream.cards.push(...cards)
    return cards
  }

  const add = (stream: Pick<Stream, 'name' | 'gzh_id' | 'days'>) => {
    const added = reactive<Stream>({ ...stream, windows: 0, asking: false, cards: [] })
    streams.value.push(added)
    return grow(added)
  }

  const accounts = useReply(() => officialAccounts(cityname()), {
    follow: found => found.forEach(({ name, gzh_id }) => void add({ name, gzh_id, days: 7 })),
  })

  /** Ends when the first recommendations have come. The official accounts may come later. */
  async function start() {
    streams.value = []
    begun.value = false
    chosen.value = ''
    today = new Date()
    void accounts.ask()
    await add({ name: RECOMMENDED, days: 3 })
    begun.value = true
  }

  const current = computed(() => streams.value.find(stream => stream.name === active.value))
  /** Loads more cards. It skips days without any. */
  async function more() {
    const stream = current.value
    if (!stream || stream.ended || loading.value) return
    for (let windows = 0; windows < QUIET; windows++) {
      const cards = await grow(stream)
      if (!cards || cards.length) return
    }
    stream.ended = true
  }
  const failed = computed(() => streams.value.filter(({ error }) => error !== undefined))
  joinPage({ error: computed(() => failed.value[0]?.error), loading, ask: () => failed.value.forEach(stream => void grow(stream)) })

  const tabs = computed(() => streams.value.filter(stream => stream.cards.length).map(stream => stream.name))
  const cards = computed(() => current.value?.cards ?? [])
  const status = computed<ListStatus>(() => {
    if (loading.value) return 'loading'
    if (current.value?.error !== undefined) return 'failed'
    return current.value?.ended ? 'noMore' : 'more'
  })
  return reactive({ tabs, active, cards, status, start, more })
}
