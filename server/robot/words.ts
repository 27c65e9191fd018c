import { asking, officialWords, particles } from '../content/assistant.ts'

const plain = (text: string) => text.replace(/[^\p{L}\p{N}]/gu, '').toLowerCase()

/** A title is the same with and without the city. */
export const bare = (text: string, cityname: string) => plain(text.replaceAll(cityname, ''))

/** In official words, without the city: everything here speaks of it. */
export const official = (text: string, cityname: string) =>
  officialWords.reduce((text, { everyday, official }) => text.replace(everyday, official), text.replaceAll(cityname, '')).toLowerCase()

/** Whether somebody asks, but says nothing of the matter. */
export const isMereAsking = (question: string) =>
  !/[\p{L}\p{N}]/u.test(question.replace(asking, '').replace(/材料|东西|[吗呢啊呀吧啥咋的了要能想我在去有没办那还得]/g, ''))

/** Neighbouring characters: in Chinese, the smallest piece that means something. */
export const pairsOf = (text: string) =>
  new Set(text.match(/[\p{L}\p{N}]{2,}/gu)?.flatMap(part => Array.from({ length: part.length - 1 }, (_, at) => part.slice(at, at + 2))))

const segmenter = new Intl.Segmenter('zh', { granularity: 'word' })

/**
 * Reads the words of a question, the known terms whole. Characters that no word holds together are one, as a name would be;
 * what papers, places and fees end with belongs to the word before.
 */
export function reader(terms: string[]) {
  const known = new RegExp(`(${terms.toSorted((a, b) => b.length - a.length).join('|')})`)
  const wordsIn = (text: string) =>
    [...segmenter.segment(text.replace(asking, ' '))]
      .map(({ segment }) =>
        particles.includes(segment) || /^.[了着过]$/.test(segment) ? ' ' : segment.length > 1 ? ` ${segment} ` : segment,
      )
      .join('')
      .replace(/ (?=[证卡馆园费])| {2}(?=证明)/g, '')
      .split(/[^\p{L}\p{N}]+/u)
  return (text: string) =>
    text
      .split(known)
      .flatMap((part, at) => (at % 2 ? [part] : wordsIn(part)))
      .filter(Boolean)
}
