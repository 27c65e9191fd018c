import type { Outcome } from '@/api/ask'
import { useSend } from '@/composables/send'
import { agrees } from '@/util/modal'
import { useFormRecord } from './filling'

// Colleagues can change the same record at the same time. A service stores the whole record that a form sends. So without a look at the
// latest version, the last one who saves would undo the changes of the others.

/** Fields that count as one, such as a city and its district. */
type Unit<T> = (keyof T)[]

function unitsOf<T extends object>(form: T, pairs: Unit<T>[]): Unit<T>[] {
  const others = (Object.keys(form) as (keyof T)[]).filter(name => !pairs.flat().includes(name))
  return [...pairs, ...others.map(name => [name])]
}
/** Without blanks at the ends, because a service may remove them. */
const textOf = <T>(record: T, unit: Unit<T>) =>
  JSON.stringify(unit.map(name => (typeof record[name] === 'string' ? record[name].trim() : record[name])))

/** A list with the changes of both: what one of them has added is there, what one has removed isn't. */
function joined(mine: unknown[], old: unknown[], theirs: unknown[]) {
  const stays = (one: unknown) => !old.includes(one) || (mine.includes(one) && theirs.includes(one))
  return [...new Set([...theirs, ...mine])].filter(stays)
}

/**
 * Compares the form with the `latest` version of its record. `changes` are those of colleagues, for the form. Lists get the changes of both.
 * `clash`: they have changed a field that the user has changed, too.
 * `seen` is the version that the user has changed. `sent` are versions from this form that may be stored since.
 */
export function changesIn<T extends object>(latest: T, form: T, [seen, ...sent]: [T, ...T[]], pairs: Unit<T>[]) {
  const changes: Partial<T> = {}
  let clash = false
  for (const unit of unitsOf(form, pairs)) {
    const isIn = (version: T) => textOf(version, unit) === textOf(latest, unit)
    if ([form, seen, ...sent].some(isIn)) continue // no change of a colleague
    const [name] = unit as [keyof T]
    const [mine, old, theirs] = [form[name], seen[name], latest[name]]
    if (textOf(form, unit) === textOf(seen, unit)) for (const name of unit) changes[name] = latest[name]
    else if (Array.isArray(mine) && Array.isArray(old) && Array.isArray(theirs)) changes[name] = joined(mine, old, theirs) as T[keyof T]
    else clash = true
  }
  return { changes, clash }
}

interface SharedForm<R, T> {
  form: T
  load: () => Promise<R>
  /** The fields of the form, as they are in a record. */
  valuesOf: (record: R) => T
  pairs?: Unit<T>[]
  /** A question that the user must agree to because of what colleagues have done. */
  asks?: (seen: T, latest: T) => string | false
  /** The words of the loading indicator. */
  words: string
}

/**
 * The form for a record that colleagues can change, too. `record` is for an `<Awaited>` around the rows.
 *
 *     const { record, save } = useSharedForm({ form, load: () => posting(id), valuesOf: job => job, words: '提交中' })
 *     if (wasDone(await save(() => changePosting(id, form)))) leave()
 *
 * `save` adds the changes of colleagues to the form, and then sends it. If both have changed the same field, it asks the user first.
 */
export function useSharedForm<R, T extends object>({ form, load, valuesOf, pairs = [], asks, words }: SharedForm<R, T>) {
  const send = useSend()
  /** What the user has seen, and what was sent since. If that answer got lost, the record may have either. */
  let known: [seen: T, ...sent: T[]]
  const record = useFormRecord(load, loaded => {
    known = [valuesOf(loaded)]
    Object.assign(form, known[0])
  })

  async function join(): Promise<boolean> {
    const loaded = await send(load, words)
    if (!loaded) return false
    const latest = valuesOf(loaded)
    const { changes, clash } = changesIn(latest, form, known, pairs)
    const question = asks?.(known[0], latest) || (clash && '同事刚刚也作了修改，是否仍以您填写的为准？')
    if (question && !(await agrees({ title: '提示', concent: question }))) return false
    Object.assign(form, changes) // not after a no: the next attempt would take them for the user's own
    known = [latest]
    return !question || join() // colleagues may have saved while the user was reading
  }

  async function save(change: () => Promise<Outcome>) {
    if (!(await join())) return
    known.push({ ...form })
    return send(change, words)
  }
  return { record, save }
}
