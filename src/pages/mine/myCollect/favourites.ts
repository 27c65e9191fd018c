import { ref } from 'vue'
import { ALL_FAVOURITES, favouritesIn, type moveFavourites } from '@/api/favourites'
import { toast, usePage } from '@/platform'
import { useSend } from '@/util/page'
import { useList } from '@/util/reply'
import { same, type Id } from '@/util/text'

/** The favourites of a folder, of which some can be ticked to do something with them; `adding`: that is what the page is there for. */
export function useFavourites(folder: Id, adding: boolean) {
  const page = usePage()
  const send = useSend()
  const selecting = ref(adding)
  const ticked = ref<Id[]>([])

  /** Only the whole collection says when it can't be read. */
  async function read(_: Id, next: number) {
    const isAll = same(folder, ALL_FAVOURITES)
    const reply = await page.live(favouritesIn(folder, next)).catch(() => undefined)
    if (reply && (!isAll || same(reply.state, 1))) return reply.data
    const message = reply?.message ?? '请求出错'
    if (isAll) toast(message, { icon: 'fail' })
    throw new Error(message)
  }
  // Another phone may add favourites at any time: the list never counts as complete.
  const { rows, loading, status, more, restart } = useList(() => folder, read, { ended: () => false })

  function select(on: boolean) {
    selecting.value = on
    ticked.value = []
  }

  function reload() {
    select(adding)
    return restart()
  }

  /** Does something with the ticked favourites; the list begins anew once it is done. Answers the services' reply. */
  async function edit(change: (ids: Id[]) => ReturnType<typeof moveFavourites>, done: string) {
    if (!ticked.value.length) return toast('请先选择文章哦~')
    const reply = await send(() => change(ticked.value))
    if (!same(reply?.state, 1)) return
    void reload()
    toast(done, { icon: 'success' })
  }

  return { rows, loading, status, more, reload, selecting, ticked, select, edit }
}
