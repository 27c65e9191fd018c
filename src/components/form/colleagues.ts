/**
 * Two colleagues change the same record. Before one of them saves, this adds the changes of the other one to the `form`. `filled` is the
 * record as the form began, `latest` as it is now. Returns whether both have changed the same field: then ask with `agreesToReplace`.
 *
 * `pairs` are fields that belong together, such as a city and its district. In lists, the additions of both stay.
 */
export function takeOver<T extends object>(form: T, filled: T, latest: T, pairs: (keyof T)[][], names = Object.keys(form) as (keyof T)[]) {
  const units = [...pairs, ...names.filter(name => !pairs.flat().includes(name)).map(name => [name])]
  const clashes = units.filter(unit => {
    const [mine, before, theirs] = [form, filled, latest].map(one => JSON.stringify(unit.map(name => one[name])))
    if (theirs === before || theirs === mine) return false
    if (mine === before) {
      for (const name of unit) form[name] = latest[name]
      return false
    }
    const [name] = unit as [keyof T]
    const [here, old, there] = [form[name], filled[name], latest[name]]
    if (!Array.isArray(here) || !Array.isArray(old) || !Array.isArray(there)) return true
    const stays = (one: unknown) => (old.includes(one) ? here.includes(one) && there.includes(one) : true)
    form[name] = [...new Set([...there, ...here])].filter(stays) as T[keyof T]
    return false
  })
  return clashes.length > 0
}
