/** Whether each of the words that somebody searches for stands in one of these texts: all that a card says. */
export function says(words: unknown, ...texts: (string | undefined)[]) {
  const all = texts.join('\n').toLowerCase()
  return String(words ?? '')
    .toLowerCase()
    .split(/\s+/)
    .every(word => all.includes(word))
}
