import { reactive, shallowRef } from 'vue'
import { channels, hotNews } from '@/api/articles'
import { banners, examScores, homeServices, homeTiles } from '@/api/services'
import { storage, usePage } from '@/platform'

/** The city whose portal the home page shows. */
export interface HomeCity {
  city: string
  citycode: string
  /** The newer layout. */
  upgrade: boolean
  /** The chat assistant is offered. */
  kefu: boolean
}

/** Rows that stand until the latest request for them has answered. With a `cache` they are there at once at the next start. */
function useBlock<T>(ask: () => Promise<T[]>, cache?: string) {
  const page = usePage()
  const rows = shallowRef<T[]>(cache ? storage.getList<T>(cache) : [])
  let turn = 0

  async function load() {
    const mine = ++turn
    const reply = await page.live(ask()).catch(() => undefined)
    if (!reply || mine !== turn) return
    rows.value = reply
    if (cache) storage.set(cache, reply)
  }
  return reactive({ rows, load })
}

const SERVICES = 8
const HOT_NEWS = 4

export const useBlocks = (home: HomeCity) => ({
  services: useBlock(async () => (await homeServices(home.city, home.upgrade)).slice(0, SERVICES), 'hotvtlData'),
  tiles: useBlock(() => homeTiles(home.city)),
  exams: useBlock(() => examScores(home.city)),
  banners: useBlock(() => banners(home.city), 'bannerArray'),
  hotNews: useBlock(async () => (await hotNews(home.citycode)).slice(0, HOT_NEWS), 'hotzx'),
  channels: useBlock(() => channels(home.citycode)),
})
export type Blocks = ReturnType<typeof useBlocks>
