import { ref } from 'vue'
import { ALL_FAVOURITES, favouritesIn, type moveFavourites } from '@/api/favourites'
import { useSend } from '@/composables/page'
import { useList } from '@/composables/reply'
import { toast, usePage } from '@/platform'
import { same, type Id } from '@/util/records'
import { getUrl } from '@/util/request'

/** The favourites of a folder, of which some can be ticked to do something with them. On an `adding` page that is all there is to do. */
export function useFavourites(folder: Id, adding: boolean) {
  const page = usePage()
  const send = useSend()
  const selecting = ref(adding)
  const ticked = ref<Id[]>([])

  /** Only the whole collection says over its rows why it can't be read on. */
  async function read(_: Id, next: number) {
    const isAll = same(folder, ALL_FAVOURITES)
    if (next === 1) await page.live(getUrl())
    const reply = await page.live(favouritesIn(folder, next)).catch(() => undefined)
    if (reply && (!isAll || same(reply.state, 1))) return reply.data
    const message = reply?.message ?? '请求出错'
    if (isAll && list.rows.value.length) toast(message, { icon: 'fail' })
    throw new Error(message)
  }
  // Other phones may add favourites at any time: the list never counts as complete.
  const list = useList(() => folder, read, { ended: () => false })

  function select(on: boolean) {
    selecting.value = on
    ticked.value = []
  }

  function reload() {
    select(adding)
    return list.restart()
  }

  /** Does something with the ticked favourites; nothing is sent without any. Answers what the services say. */
  async function change(ask: (ids: Id[]) => ReturnType<typeof moveFavourites>) {
    if (ticked.value.length) return send(() => ask(ticked.value))
    toast('请先选择文章哦~')
  }

  /** The same, and the list begins anew once it is done. */
  async function edit(ask: Parameters<typeof change>[0], done: string) {
    const reply = await change(ask)
    if (!same(reply?.state, 1)) return
    void reload()
    toast(done, { icon: 'success' })
  }

  return { ...list, reload, selecting, ticked, select, change, edit }
}
