import { reactive, ref, shallowRef } from 'vue'
import { channels, hotNews } from '@/api/articles'
import { banners, examScores, homeServices, homeTiles } from '@/api/services'
import { storage, usePage, type ListKey, type Stored } from '@/platform'
import { lastPortal, type Portal } from '@/util/city'

/** The city whose portal the home page shows. */
interface HomeCity extends Portal {
  city: string
}

/** Rows that stand until the latest request for them has answered. With a `cache` they are there at once at the next start. */
function useBlock<T>(home: HomeCity, ask: () => Promise<T[]>, cache?: ListKey) {
  const page = usePage()
  const rows = shallowRef((cache ? storage.getList(cache) : []) as T[])
  /** The latest request has had no answer. */
  const failed = ref(false)
  /** The city that they speak of. */
  let owner = lastPortal().citycode ?? home.citycode
  let turn = 0

  async function load() {
    const mine = ++turn
    const reply = await page.live(ask()).catch(() => undefined)
    if (mine !== turn) return
    if (reply) show(reply)
    else fail()
  }
  function show(reply: T[]) {
    failed.value = false
    owner = home.citycode
    rows.value = reply
    if (cache) storage.set(cache, reply as Stored[ListKey])
  }
  /** The city keeps its own rows, and loses those of another. */
  function fail() {
    if (owner !== home.citycode) show([])
    failed.value = true
  }
  return reactive({ rows, failed, load, fail })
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
