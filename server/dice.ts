/** A random generator. The same seed always gives the same results. */
export function dice(seed: string) {
  // `Math.imul` keeps the low 32 bits exact, which a plain product of this size would lose.
  let state = 2166136261
  for (const letter of seed) state = Math.imul(state ^ letter.codePointAt(0)!, 16777619)

  /** From 0 up to, but not including, 1. */
  function roll() {
    // Each roll moves the shared state on, so an extra call changes the later results for the same
    // seed.
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
  // Both ends are possible: for 1 to 3, a roll of 0.99 gives 1 + 2 = 3.
  const between = (low: number, high: number) => low + Math.floor(roll() * (high - low + 1))
  const pick = <T>(list: readonly T[]) => list[Math.floor(roll() * list.length)]!
  const shuffle = <T>(list: readonly T[]) =>
    list
      .map(item => ({ item, place: roll() }))
      .toSorted((a, b) => a.place - b.place)
      .map(({ item }) => item)
  return { between, pick, shuffle, chance: (share: number) => roll() < share }
}

export type Dice = ReturnType<typeof dice>
