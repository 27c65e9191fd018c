import { computed } from 'vue'
import type { Outcome } from '@/api/ask'
import type { Added } from '@/api/lost'
import { onShow, toast, usePage } from '@/platform'
import type { Id } from '@/util/records'
import { useSend } from './page'
import { needed, useReply } from './reply'

interface Keeping<T> {
  /** Who is signed in; empty with nobody, who keeps nothing. */
  user: () => string
  /** What the page shows, such as an id: with all on which its star depends, so that a city's guide isn't taken for another one's. */
  thing: () => T | undefined
  /** All that it shows one after the other: their stars are known at once. */
  things?: () => T[]
  /** Whether a tap may go on: elsewhere it leads to the login, say. */
  may: () => unknown
  /** The id under which it is kept, or only whether it is. */
  check: (thing: T) => Promise<Id | boolean>
  /** Answers nothing where another page does it. */
  add: (thing: T) => Promise<Added | void>
  /** `kept` gives the id under which it is kept. What has just been added is asked for it where the service hasn't told. */
  remove: (thing: T, kept: () => Promise<Id>) => Promise<Outcome>
  /** What is said of something that is kept now, and of something that no longer is. */
  words: [kept: string, dropped: string]
  changed?: (kept: boolean) => void
}

/**
 * Whether the user keeps what a page shows, and the star that changes it: `toggle`. A tap before that is known waits for it, and
 * only ever keeps. Where nobody knows how a change came out, the page asks again and shows what holds.
 */
export function useKeeping<T>({
  user,
  thing: shown,
  things = () => [shown()].filter(thing => thing !== undefined) as T[],
  may,
  check,
  add,
  remove,
  words,
  changed,
}: Keeping<T>) {
  const page = usePage()
  const send = useSend()
  const nameOf = (thing: T | undefined) => String(JSON.stringify(thing))
  const known = useReply(
    () => [user(), things()] as const,
    async ([user, things]) =>
      Object.fromEntries(await Promise.all(things.map(async thing => [nameOf(thing), Boolean(user) && (await check(thing))] as const))),
  )
  const { data } = known
  if (page.showing) void known.ask()
  onShow(() => void known.ask()) // also beside a question that left before another page has kept it

  /** Missing until it is known. */
  const kept = computed(() => {
    const found = data.value?.[nameOf(shown())]
    return found === undefined ? undefined : Boolean(found)
  })

  async function toggle() {
    const thing = shown()
    const name = nameOf(thing)
    const seen = kept.value
    if (!(await may()) || thing === undefined) return
    const found = (await send(() => needed(known)))?.[name]
    if (found === undefined) return
    const [keeps, drops] = words
    if (found && !seen) return toast(keeps)
    const idNow = async () => (found === true ? await check(thing) : found) as Id
    const outcome = await send<Added | void>(() => (found ? remove(thing, idNow) : add(thing)))
    if (!outcome) return
    // The page may have gone on to something else.
    if (outcome.done) data.value &&= { ...data.value, [name]: !found && (outcome.id || true) }
    else {
      toast(outcome.message)
      if (!outcome.unsure) return
      if (!found) data.value = undefined // else the next tap might keep it twice
      const now = (await known.ask())?.[name]
      if (now === undefined || Boolean(now) === Boolean(found)) return
    }
    toast(found ? drops : keeps)
    changed?.(!found)
  }

  return { kept, toggle, renew: known.renew }
}
