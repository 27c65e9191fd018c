/** Whether each word of a search text is in one of these texts. */
export function says(words: unknown, ...texts: (string | undefined)[]) {
  const all = texts.join('\n').toLowerCase()
  return String(words ?? '')
    .toLowerCase()
    .split(/\s+/)
    .every(word => all.includes(word))
}
