import type { Outcome } from '@/api/ask'
import { glance } from '@/api/lost'
import { useSend } from '@/composables/page'
import { agrees } from '@/util/modal'
import { useFormRecord } from './filling'

// Colleagues can change the same record at the same time. A service stores the whole record that a form sends. So without a look at the
// latest version, the last one who saves would undo the changes of the others.

/** Fields that count as one, such as a city and its district. */
type Unit<T> = (keyof T)[]

const unitsOf = <T extends object>(form: T, pairs: Unit<T>[]) => [
  ...pairs,
  ...(Object.keys(form) as (keyof T)[]).filter(name => !pairs.flat().includes(name)).map(name => [name]),
]
const textOf = <T>(record: T, unit: Unit<T>) => JSON.stringify(unit.map(name => record[name]))

/**
 * Adds the changes of colleagues to the form. `known` are the versions that the user has seen or sent; the first one is what the user has
 * changed. Returns whether a colleague has changed a field that the user has changed, too. In lists, the additions of both stay.
 */
export function takeOver<T extends object>(form: T, known: [seen: T, ...sent: T[]], latest: T, pairs: Unit<T>[]) {
  const [seen] = known
  const clashes = unitsOf(form, pairs).filter(unit => {
    const theirs = textOf(latest, unit)
    if ([form, ...known].some(version => textOf(version, unit) === theirs)) return false
    if (textOf(form, unit) === textOf(seen, unit)) {
      for (const name of unit) form[name] = latest[name]
      return false
    }
    const [name] = unit as [keyof T]
    const [here, old, there] = [form[name], seen[name], latest[name]]
    if (!Array.isArray(here) || !Array.isArray(old) || !Array.isArray(there)) return true
    const stays = (one: unknown) => (old.includes(one) ? here.includes(one) && there.includes(one) : true)
    form[name] = [...new Set([...there, ...here])].filter(stays) as T[keyof T]
    return false
  })
  return clashes.length > 0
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
 * If a colleague has saved at the same moment and so undone the change, it saves once more.
 */
export function useSharedForm<R, T extends object>({ form, load, valuesOf, pairs = [], asks, words }: SharedForm<R, T>) {
  const send = useSend()
  /** The values that the user has seen, and those that were sent last. If that answer got lost, the record may have them. */
  let seen: T
  let sent: T[] = []
  const record = useFormRecord(load, loaded => void Object.assign(form, (seen = valuesOf(loaded))))

  async function join(): Promise<boolean> {
    const loaded = await send(load, words)
    if (!loaded) return false
    const latest = valuesOf(loaded)
    const clashes = takeOver(form, [seen, ...sent], latest, pairs)
    const question = asks?.(seen, latest) || (clashes && '同事刚刚也作了修改，是否仍以您填写的为准？')
    if (question && !(await agrees({ title: '提示', concent: question }))) return false
    seen = latest
    return !question || join() // colleagues may have saved while the user was reading
  }

  /** Whether fields that the user has just changed have their old values again: a colleague has saved at the same moment. */
  async function isUndone() {
    const stored = await glance(load().then(valuesOf))
    const isOld = (version: T, unit: Unit<T>) => textOf(version, unit) === textOf(seen, unit)
    return Boolean(stored) && unitsOf(form, pairs).some(unit => !isOld(form, unit) && isOld(stored!, unit))
  }

  async function attempt(change: () => Promise<Outcome>) {
    if (!(await join())) return
    sent = [{ ...form }]
    return send(async () => {
      const outcome = await change()
      return { ...outcome, isUndone: outcome.done && (await isUndone()) }
    }, words)
  }

  async function save(change: () => Promise<Outcome>): Promise<Outcome | undefined> {
    const outcome = await attempt(change)
    return outcome?.isUndone ? attempt(change) : outcome
  }
  return { record, save }
}
