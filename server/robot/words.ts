import { asking, officialWords } from '../content/assistant.ts'

const plain = (text: string) => text.replace(/[^\p{L}\p{N}]/gu, '').toLowerCase()

/** What a question is about: in official words, without those of asking and without the city, of which everything here speaks. */
export function essence(text: string, cityname: string) {
  const official = officialWords.reduce((text, [everyday, official]) => text.replace(everyday, official), text.replaceAll(cityname, ''))
  return plain(official.replace(asking, ''))
}

/** Neighbouring characters; a single one stands for itself. */
export const pairsOf = (text: string) =>
  new Set(text.length < 2 ? [text].filter(Boolean) : Array.from({ length: text.length - 1 }, (_, at) => text.slice(at, at + 2)))

export const isSame = (a: string, b: string) => plain(a) === plain(b)
