import { storage } from '@/platform'

/** How many words the phone keeps under each key. Outlets and metro stations share theirs. */
const MOST = { history: 10, tour_search_history: Infinity }

/** Puts what was searched for before the earlier words, and gives them all: the latest first, each once. */
export function keepSearched(key: keyof typeof MOST, word: string, earlier = storage.getList(key)) {
  const words = [word, ...earlier.filter(other => other !== word)].slice(0, MOST[key])
  storage.set(key, words)
  return words
}

/** For outlets, where every search makes room: the oldest of ten words goes, also when the word is among them. */
export const addHistory = (word: string) => keepSearched('history', word, storage.getList('history').slice(0, MOST.history - 1))
