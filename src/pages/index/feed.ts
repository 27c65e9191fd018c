import { computed, reactive, ref } from 'vue'
import { feed, officialAccounts, type FeedCard } from '@/api/feed'
import type { ListStatus } from '@/composables/reply'
import { usePage } from '@/platform'
import { windowOf } from './days'

/** The city's recommendations, or what one official account has sent. */
interface Stream {
  name: string
  gzh_id?: string | number
  /** How many days it asks for at once. */
  days: number
  /** How many windows of days have answered. */
  windows: number
  /** One more is on its way. */
  asking: boolean
  /** The latest one has not come. */
  failed: boolean
  cards: FeedCard[]
}

const RECOMMENDED = '推荐'
export const CHANNELS = '频道'

/** Cards that reach back in time window by window, under a tab for each stream. */
export function useFeed(cityname: () => string) {
  const page = usePage()
  const streams = ref<Stream[]>([])
  const active = ref('')
  const loading = computed(() => streams.value.some(({ asking }) => asking))
  /** The day on which the feeds began, so that windows join after midnight, too. */
  let today = new Date()

  /** A window that failed is asked for again the next time. */
  async function grow(stream: Stream) {
    stream.asking = true
    const { start_date, end_date } = windowOf(stream.windows, stream.days, today)
    const cards = await page.live(feed(cityname(), start_date, end_date, stream.gzh_id)).catch(() => undefined)
    stream.asking = false
    stream.failed = !cards
    if (!cards) return
    stream.windows++
    stream.cards.push(...cards)
  }

  const add = (stream: Pick<Stream, 'name' | 'gzh_id' | 'days'>) => {
    const added = reactive<Stream>({ ...stream, windows: 0, asking: false, failed: false, cards: [] })
    streams.value.push(added)
    return grow(added)
  }

  /** The recommendations first, then every account at once. */
  async function start() {
    streams.value = []
    active.value = ''
    today = new Date()
    await add({ name: RECOMMENDED, days: 3 })
    active.value = streams.value[0]!.cards.length ? RECOMMENDED : CHANNELS
    const accounts = await page.live(officialAccounts(cityname())).catch(() => [])
    for (const { name, gzh_id } of accounts) void add({ name, gzh_id, days: 7 })
  }

  const current = computed(() => streams.value.find(stream => stream.name === active.value))
  const more = () => {
    if (current.value && !loading.value) void grow(current.value)
  }
  /** Asks again for feeds that have never answered. */
  const retry = () => streams.value.filter(({ windows, asking }) => !windows && !asking).forEach(stream => void grow(stream))

  const tabs = computed(() => streams.value.filter(stream => stream.cards.length).map(stream => stream.name))
  const cards = computed(() => current.value?.cards ?? [])
  const status = computed<ListStatus>(() => (loading.value ? 'loading' : current.value?.failed ? 'failed' : 'more'))
  return reactive({ tabs, active, cards, status, start, more, retry })
}
