import { storage } from '@/platform'
import { same, type Id } from '@/util/records'
import { sessionLasts } from '@/util/session'
import { noMeans, wordsFor, type Outcome } from './ask'

// An answer may get lost although the change is done. One rule for all of them: only an outcome that is `unsure`, or a no after
// one, is looked up; the look has five seconds; a look that fails or is refused proves nothing. Any other no is a no.

const LOOK = 5000

const user = () => String(storage.get('user_id'))

interface Settled<A extends unknown[], O> {
  /** Reads from a no, such as "joined before", that all is as it should be. */
  saysSo?: (no: O) => boolean
  /** What the change is about, where the first argument doesn't say it. */
  about?: (...args: A) => unknown
}

/**
 * A change that comes out as it is, though an answer may get lost: `isSo` looks whether all is as the change would have it. A no
 * comes "after" a lost answer that was about the same thing, for the same user.
 */
export function settled<A extends unknown[], O extends Outcome>(
  change: (...args: A) => Promise<O>,
  isSo: (...args: A) => Promise<boolean>,
  { saysSo = () => false, about: aboutOf = (...args) => args[0] }: Settled<A, O> = {},
) {
  const lost = new Set<string>()
  return async (...args: A): Promise<O> => {
    const about = JSON.stringify([user(), aboutOf(...args)])
    const outcome = await change(...args)
    if (outcome.unsure) lost.add(about)
    if (!outcome.done) {
      // Without a message the session has ended: nobody could look.
      if (!lost.has(about) || !outcome.message) return outcome
      const late = new Promise<undefined>(done => setTimeout(done, LOOK))
      const is = saysSo(outcome) || (await Promise.race([isSo(...args).catch(() => undefined), late]))
      if (is === false && !outcome.unsure) lost.delete(about) // the earlier attempt has come to nothing
      if (!is) return outcome
    }
    lost.delete(about)
    return outcome.done ? outcome : { ...outcome, done: true, message: '', unsure: false }
  }
}

/** The same for what is taken off a list. */
export const removal = <A extends [id: Id, ...unknown[]]>(
  change: (...args: A) => Promise<Outcome>,
  list: (...args: A) => Promise<{ id: Id }[]>,
) => settled(change, async (...args) => !(await list(...args)).some(row => same(row.id, args[0])))

export interface Added extends Outcome {
  /** Of what was added, where the service tells. */
  id?: Id
}

interface Adding<T, R extends { id: Id }> {
  /** It is read as the form opens: whoever saves waits for one answer only. */
  list: () => Promise<R[]>
  add: (thing: T) => Promise<Added>
  /** Without it a changed form adds another thing, such as a second file. */
  change?: (id: R['id'], thing: T) => Promise<Outcome>
  /** Whether a row is what was sent, by its name: colleagues add to the list, too. */
  isIt: (row: R, thing: T) => boolean
}

/**
 * Adds something to a list once, though the answer may get lost: `const save = adding({ list, add, change, isIt })` as the form
 * opens, then `wasDone(await send(() => save(form)))`. The attempt after a lost answer looks first, and sends nothing as long as
 * the list is missing: what is new there and was sent is changed if the form has changed.
 */
export function adding<T, R extends { id: Id }>({ list, add, change, isIt }: Adding<T, R>) {
  /** A service may refuse a list without rows. */
  const read = () => list().catch(noMeans([]))
  /** Whose list it is, what was on it before, and what has been sent since without an answer, as JSON. */
  let begun: { owner: string; before: Promise<R[]>; lost: string[] } | undefined

  function begin(before = read()) {
    const now = (begun = { owner: user(), before, lost: [] })
    before.catch(() => begun === now && (begun = undefined)) // the next one asks again
    return now
  }
  // What the list needs of its page stands there once the page is set up.
  void Promise.resolve().then(() => void (sessionLasts() && begin()))

  async function send(thing: T): Promise<Added> {
    const sent = JSON.stringify(thing)
    let { before, lost } = begun?.owner === user() ? begun : begin()
    const old = await before
    if (lost.length) {
      const rows = await (old.length ? list() : read())
      const added = rows.find(row => !old.some(({ id }) => same(id, row.id)) && lost.some(earlier => isIt(row, JSON.parse(earlier))))
      if (added && lost.every(earlier => earlier === sent)) return { done: true, message: '', id: added.id }
      if (added && change) {
        lost.push(sent) // until that is done, nobody knows which of them stands there
        return change(added.id, thing)
      }
      lost = begin(Promise.resolve(rows)).lost
    }
    const outcome = await add(thing)
    if (outcome.unsure) lost.push(sent)
    return outcome
  }

  return async (thing: T) => {
    const outcome: Added = await send(thing).catch(failure => ({ done: false, message: wordsFor(failure) }))
    if (outcome.done) begun = undefined
    return outcome
  }
}
