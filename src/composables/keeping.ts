import { computed } from 'vue'
import type { Outcome } from '@/api/ask'
import type { Added } from '@/api/lost'
import { onShow, toast, usePage } from '@/platform'
import type { Id } from '@/util/records'
import { needed, useReply } from './reply'
import { useSend } from './send'

interface Keeping<T> {
  /** The id of the user; empty without a login. */
  user: () => string
  /**
   * What the page shows, such as an id. Name all that its star depends on: the guide of one city may be kept while that of another
   * city isn't.
   */
  thing: () => T | undefined
  /** If the page shows several things in turn: all of them. Their stars are loaded together. */
  things?: () => T[]
  /** Runs at a tap. After a false result, the tap does nothing more: `may` has opened the login, for example. */
  may: () => unknown
  /** Asks whether the thing is kept. Gives the id of the entry, or only true or false. */
  check: (thing: T) => Promise<Id | boolean>
  /** Keeps the thing. Gives nothing if another page does it. */
  add: (thing: T) => Promise<Added | void>
  /** `kept` gives the id of the entry. */
  remove: (thing: T, kept: () => Promise<Id>) => Promise<Outcome>
  /** The toasts after keeping and after removing. */
  words: [kept: string, dropped: string]
  changed?: (kept: boolean) => void
}

/**
 * The star with which the user keeps what a page shows: `kept` says whether it is full, `toggle` handles a tap.
 *
 * While `kept` is unknown, a tap waits for it and then keeps the thing, but never removes it. If the answer to a change gets lost,
 * the star is loaded again.
 */
export function useKeeping<T>({
  user,
  thing: shown,
  things = () => [shown()].filter(thing => thing !== undefined) as T[],
  may,
  check,
  add,
  remove,
  words: [keptWords, droppedWords],
  changed,
}: Keeping<T>) {
  const page = usePage()
  const send = useSend()
  const keyOf = (thing: T | undefined) => String(JSON.stringify(thing))
  /** For each thing what `check` has said. */
  const entries = useReply(
    () => [user(), things()] as const,
    async ([user, things]) =>
      Object.fromEntries(await Promise.all(things.map(async thing => [keyOf(thing), Boolean(user) && (await check(thing))] as const))),
  )
  const { data } = entries
  if (page.showing) void entries.ask()
  onShow(() => void entries.ask()) // another page may have changed the star, even since a request that is still running

  /** `undefined` until it is known. */
  const kept = computed(() => {
    const entry = data.value?.[keyOf(shown())]
    return entry === undefined ? undefined : Boolean(entry)
  })

  async function toggle() {
    const thing = shown()
    const key = keyOf(thing)
    const wasFull = kept.value
    if (!(await may()) || thing === undefined) return
    const entry = (await send(() => needed(entries)))?.[key]
    if (entry === undefined) return
    if (entry && !wasFull) return toast(keptWords) // the star wasn't full when the user tapped it: they want to keep the thing
    const entryId = async () => (entry === true ? await check(thing) : entry) as Id
    const outcome = await send<Added | void>(() => (entry ? remove(thing, entryId) : add(thing)))
    if (!outcome) return
    // `data` is empty if the page shows something else by now.
    if (outcome.done) data.value &&= { ...data.value, [key]: !entry && (outcome.id || true) }
    else {
      toast(outcome.message)
      if (!outcome.unsure) return
      if (!entry) data.value = undefined // otherwise the next tap might keep it twice
      const entryNow = (await entries.ask())?.[key]
      if (entryNow === undefined || Boolean(entryNow) === Boolean(entry)) return
    }
    toast(entry ? droppedWords : keptWords)
    changed?.(!entry)
  }

  return { kept, toggle, renew: entries.renew }
}
