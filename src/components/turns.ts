/** What takes turns on the screen, as far as anybody watches: a carousel of thousands would hold up its page. */
export const inTurns = <T>(rows: readonly T[]) => rows.slice(0, 50)
