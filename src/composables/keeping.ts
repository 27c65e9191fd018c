import { computed } from 'vue'
import type { Outcome } from '@/api/ask'
import { onShow, toast } from '@/platform'
import type { Id } from '@/util/records'
import { useSend } from './page'
import { needed, useReply } from './reply'

interface Keeping {
  /** Who is signed in; empty with nobody, who keeps nothing. */
  user: () => string
  /** What the page shows. */
  id: () => Id | undefined
  /** All that it shows one after the other: their stars are known at once. */
  ids?: () => Id[]
  /** Whether a tap may go on: elsewhere it leads to the login, say. */
  may: () => unknown
  /** The id under which it is kept, or only whether it is. */
  check: (id: Id) => Promise<Id | boolean>
  /** Answers nothing where another page does it. */
  add: (id: Id) => Promise<Outcome | void>
  /** `kept` gives the id under which it is kept. What has just been added has to be asked for it. */
  remove: (id: Id, kept: () => Promise<Id>) => Promise<Outcome>
  /** What is said of something that is kept now, and of something that no longer is. */
  words: [kept: string, dropped: string]
  changed?: (kept: boolean) => void
}

/**
 * Whether the user keeps what a page shows, and the star that changes it: `toggle`. A tap before that is known waits for it, and
 * only ever keeps. Where nobody knows how a change came out, the page asks again and shows what holds.
 */
export function useKeeping({ user, id: shown, ids = () => [shown() ?? ''], may, check, add, remove, words, changed }: Keeping) {
  const send = useSend()
  const known = useReply(
    () => [user(), ids().filter(id => id !== '')] as const,
    async ([user, ids]) => Object.fromEntries(await Promise.all(ids.map(async id => [id, Boolean(user) && (await check(id))] as const))),
  )
  const { data } = known
  void known.ask()
  onShow(known.renew)

  /** Missing until it is known. */
  const kept = computed(() => {
    const found = data.value?.[shown() ?? '']
    return found === undefined ? undefined : Boolean(found)
  })

  async function toggle() {
    const id = shown() ?? ''
    const seen = kept.value
    if (!(await may())) return
    const found = (await send(() => needed(known)))?.[id]
    if (found === undefined) return
    const [keeps, drops] = words
    if (found && !seen) return toast(keeps)
    const idNow = async () => (found === true ? await check(id) : found) as Id
    const outcome = await send(() => (found ? remove(id, idNow) : add(id)))
    if (!outcome) return
    if (outcome.done) data.value = { ...data.value, [id]: !found }
    else {
      toast(outcome.message)
      if (!outcome.unsure) return
      if (!found) data.value = undefined // else the next tap might keep it twice
      const now = (await known.ask())?.[id]
      if (now === undefined || Boolean(now) === Boolean(found)) return
    }
    toast(found ? drops : keeps)
    changed?.(!found)
  }

  return { kept, toggle, renew: known.renew }
}
