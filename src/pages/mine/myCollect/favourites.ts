import { ref, watch } from 'vue'
import { Refusal, type Outcome } from '@/api/ask'
import { ALL_FAVOURITES, favouritesIn } from '@/api/favourites'
import { useList } from '@/composables/reply'
import { useSend, wasDone } from '@/composables/send'
import { useUser } from '@/composables/user'
import { toast } from '@/platform'
import { same, type Id } from '@/util/records'
import { SessionEnded } from '@/util/session'

/** The favourites of a folder. The user can tick some of them for an action. With `adding`, they are always ready to be ticked. */
export function useFavourites(folder: Id, adding: boolean) {
  const send = useSend()
  const user = useUser()
  const selecting = ref(adding)
  const ticked = ref<Id[]>([])

  // Other phones may add favourites at any time: the list never counts as complete.
  const list = useList(
    () => [folder, user.value],
    (_, page) => favouritesIn(folder, page),
    { ended: () => false },
  )
  // If more rows can't be loaded, only the page with the whole collection shows a toast.
  watch(list.error, failure => {
    if (!failure || failure instanceof SessionEnded || !same(folder, ALL_FAVOURITES) || !list.rows.value.length) return
    toast((failure instanceof Refusal && failure.message) || '请求出错', { icon: 'fail' })
  })

  function select(on: boolean) {
    selecting.value = on
    ticked.value = []
  }

  function reload() {
    select(adding)
    return list.restart()
  }

  /** Sends an action for the ticked favourites, if there are any. Returns whether it is done. */
  async function change(ask: (ids: Id[]) => Promise<Outcome>) {
    if (ticked.value.length) return wasDone(await send(() => ask(ticked.value)))
    toast('请先选择文章哦~')
  }

  /** Like `change`. After success, it loads the list again. */
  async function edit(ask: Parameters<typeof change>[0], done: string) {
    if (!(await change(ask))) return
    void reload()
    toast(done, { icon: 'success' })
  }

  return { ...list, reload, selecting, ticked, select, change, edit }
}
