import { storage } from '@/platform'

/** The largest number of words under each key. Outlets and metro stations share `history`. */
const MOST = { history: 10, tour_search_history: Infinity }

/** Adds a word to the earlier searches, and returns them: the latest first, each word once. */
export function keepSearched(key: keyof typeof MOST, word: string, earlier = storage.getList(key)) {
  const words = [word, ...earlier.filter(other => other !== word)].slice(0, MOST[key])
  storage.set(key, words)
  return words
}

/** The same for outlets. If there are ten words, the oldest one is removed, even if `word` is one of the others. */
export const addHistory = (word: string) => keepSearched('history', word, storage.getList('history').slice(0, MOST.history - 1))
