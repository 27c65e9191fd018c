import { computed, reactive, shallowRef, watch } from 'vue'
import { channels, hotNews } from '@/api/articles'
import { banners, examScores, homeServices, homeTiles } from '@/api/services'
import { useReply } from '@/composables/reply'
import { storage, type ListKey, type Stored } from '@/platform'
import { lastPortal, type Portal } from '@/util/city'

/** The city that the home page shows. */
interface HomeCity extends Portal {
  city: string
}

/** Rows of one block. They stay until the next answer has come. With a `cache`, the next start of the app shows them at once. */
function useBlock<T>(home: HomeCity, ask: () => Promise<T[]>, cache?: ListKey) {
  const rows = shallowRef((cache ? storage.getList(cache) : []) as T[])
  /** The city of these rows. */
  let owner = lastPortal().citycode ?? home.citycode

  function show(reply: T[]) {
    owner = home.citycode
    rows.value = reply
    if (cache) storage.set(cache, reply as Stored[ListKey])
  }
  /** If no answer comes, the rows stay, unless they are of another city. */
  function settle() {
    if (owner !== home.citycode) show([])
  }
  /** Clears the cache when the city changes. The page may start again before the new answer has come. */
  const forget = () => cache && storage.set(cache, [])
  const { error, loading, ask: load } = useReply(ask, { follow: show })
  const failed = computed(() => error.value !== undefined)
  watch(failed, failed => failed && settle(), { flush: 'sync' })
  return reactive({ rows, failed, loading, load, settle, forget })
}

const SERVICES = 8
const HOT_NEWS = 4

export const useBlocks = (home: HomeCity) => ({
  services: useBlock(home, async () => (await homeServices(home.city, home.upgrade)).slice(0, SERVICES), 'hotvtlData'),
  tiles: useBlock(home, () => homeTiles(home.city)),
  exams: useBlock(home, () => examScores(home.city)),
  banners: useBlock(home, () => banners(home.city), 'bannerArray'),
  hotNews: useBlock(home, async () => (await hotNews(home.citycode)).slice(0, HOT_NEWS), 'hotzx'),
  channels: useBlock(home, () => channels(home.citycode)),
})
