const kept: (() => void)[] = []

/** Something that users change. It lasts until the process ends or everything is forgotten. */
export function keep<T>(create: () => T) {
  const holder = { now: create() }
  kept.push(() => (holder.now = create()))
  return holder
}

export const forgetAll = () => kept.forEach(renew => renew())
