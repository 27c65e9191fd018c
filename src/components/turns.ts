/** The rows for a carousel: only the first 50, because thousands would make the page slow. */
export const inTurns = <T>(rows: readonly T[]) => rows.slice(0, 50)
