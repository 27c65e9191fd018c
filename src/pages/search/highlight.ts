export interface Piece {
  text: string
  marked: boolean
}

/**
 * Cuts a title into pieces: the search words, and the text between them. Words may overlap. With `once`, each word counts only at its first
 * place.
 */
export function highlight(title: string, words: string[], once = false): Piece[] {
  const covered = Array<boolean>(title.length).fill(false)
  for (const word of words.filter(Boolean)) {
    for (let at = title.indexOf(word); at >= 0; at = once ? -1 : title.indexOf(word, at + 1)) covered.fill(true, at, at + word.length)
  }
  const pieces: Piece[] = []
  covered.forEach((marked, at) => {
    const last = pieces.at(-1)
    if (last?.marked === marked) last.text += title[at]
    else pieces.push({ text: title[at]!, marked })
  })
  return pieces
}
