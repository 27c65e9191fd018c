import { storage } from '@/platform'
import { same, type Id } from '@/util/records'
import { hasValidSession } from '@/util/session'
import { ifRefused, wordsFor, type Outcome } from './ask'

// An answer can get lost although the service has made the change. Another try would then fail, or add an entry twice. So the app
// looks first whether the change is there:
// - It looks if an outcome is `unsure`, and if a service refuses a change after such an outcome, or the removal of an entry.
// - It looks for at most five seconds. If it can't find out, the change counts as not done.

const TIME_LIMIT = 5000

/** The answer to a request, or `undefined` if it fails or takes longer than five seconds. */
const inTime = <T>(asked: Promise<T>) =>
  Promise.race([asked.catch(() => undefined), new Promise<undefined>(done => setTimeout(done, TIME_LIMIT))])

interface Verification<A extends unknown[], O> {
  /** Whether a refusal means that the change was made before, such as "joined before". */
  saysSo?: (refusal: O) => boolean
  /** What the change is about, if not its first argument. */
  about?: (...args: A) => unknown
}

/** Makes a change safe against a lost answer: `const join = verified(sendJoin, isMember)`. `isSo` looks whether the change is there. */
export function verified<A extends unknown[], O extends Outcome>(
  change: (...args: A) => Promise<O>,
  isSo: (...args: A) => Promise<boolean>,
  { saysSo = () => false, about: aboutOf = (...args) => args[0] }: Verification<A, O> = {},
) {
  /** What was changed without an answer, and by whom. */
  const lost = new Set<string>()

  return async (...args: A): Promise<O> => {
    const about = JSON.stringify([storage.get('user_id'), aboutOf(...args)])
    const outcome = await change(...args)
    if (outcome.unsure) lost.add(about)
    if (!outcome.done) {
      if (!lost.has(about) || !outcome.message) return outcome // without a message the session has ended, and a look would fail
      const isThere = saysSo(outcome) || (await inTime(isSo(...args)))
      if (isThere === false && !outcome.unsure) lost.delete(about) // the earlier attempt has changed nothing
      if (!isThere) return outcome
    }
    lost.delete(about)
    return outcome.done ? outcome : { ...outcome, done: true, message: '', unsure: false }
  }
}

/**
 * Removes an entry by its id: `const remove = removal(sendRemoval, list)`. If the list no longer has it, it is removed, even if the service
 * refuses: the answer got lost before, or the user has removed it on another phone.
 */
export const removal =
  <A extends [id: Id, ...unknown[]]>(change: (...args: A) => Promise<Outcome>, list: (...args: A) => Promise<{ id: Id }[]>) =>
  async (...args: A): Promise<Outcome> => {
    const outcome = await change(...args)
    if (outcome.done || !outcome.message) return outcome // without a message the session has ended, and a look would fail
    const rows = await inTime(list(...args))
    return !rows || rows.some(row => same(row.id, args[0])) ? outcome : { done: true, message: '' }
  }

export interface Added extends Outcome {
  /** The id of the new entry, if the service tells it. */
  id?: Id
}

interface Adding<T, R extends { id: Id }> {
  /** Runs as the form opens, so that saving takes only one request. */
  list: () => Promise<R[]>
  add: (entry: T) => Promise<Added>
  /** Changes an entry that is on the list. Without it, a changed form adds another entry, such as a second file. */
  change?: (id: R['id'], entry: T) => Promise<Outcome>
  /** Whether a row is this entry, judged by its name. Another new row may be a colleague's. */
  isIt: (row: R, entry: T) => boolean
}

/**
 * Adds an entry to a list only once, even if an answer gets lost. Call it as the form opens:
 *
 *     const save = adding({ list, add, change, isIt })
 *     if (wasDone(await send(() => save(form)))) leave()
 *
 * After a lost answer, it looks for a new row on the list that is the entry. If it can't find out, the next `save` looks again before it
 * sends anything. If the entry is there, it is only changed if the form has changed.
 */
export function adding<T, R extends { id: Id }>({ list, add, change, isIt }: Adding<T, R>) {
  /** A service may refuse a list without rows. */
  const read = () => list().catch(ifRefused([]))
  /** The rows before the first attempt. */
  let before: Promise<R[]> | undefined
  /** The entries that were sent since then without getting an answer, as JSON. */
  let lost: string[] = []

  function begin() {
    before = read()
    before.catch(() => (before = undefined)) // the next attempt reads the list again
    return before
  }
  // `list` may use what the page sets up after this call.
  void Promise.resolve().then(() => void (hasValidSession() && begin()))

  /** Looks for the entry after a lost answer. It counts as `done` only if the row can't have the content of an earlier attempt. */
  async function find(sent: string) {
    const oldRows = await before!
    const rows = await (oldRows.length ? list() : read())
    const newRows = rows.filter(row => !oldRows.some(({ id }) => same(id, row.id)))
    const added = newRows.find(row => lost.some(earlier => isIt(row, JSON.parse(earlier))))
    const done: Added | undefined = added && lost.every(earlier => earlier === sent) ? { done: true, message: '', id: added.id } : undefined
    return { rows, added, done }
  }

  async function send(entry: T): Promise<Added> {
    const sent = JSON.stringify(entry)
    const oldRows = await (before ?? begin())
    const { rows, added, done } = lost.length ? await find(sent) : { rows: oldRows }
    if (done) return done
    const isChange = added && change
    if (!isChange) [before, lost] = [Promise.resolve(rows), []] // a new entry: from now on, compare with the rows of now
    const outcome = await (isChange ? change(added.id, entry) : add(entry))
    if (!outcome.unsure) return outcome
    lost.push(sent)
    return (await inTime(find(sent)))?.done ?? outcome
  }

  return async (entry: T) => {
    const outcome: Added = await send(entry).catch(failure => ({ done: false, message: wordsFor(failure) }))
    if (outcome.done) [before, lost] = [undefined, []]
    return outcome
  }
}
