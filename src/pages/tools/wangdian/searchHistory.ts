import { storage } from '@/platform'

const MOST = 10

/** Puts what was searched for among the outlets first, whether it stood there before or not. */
export function addHistory(keyword: string) {
  const history = storage.getList('history').slice(0, MOST)
  if (history.length === MOST) history.pop() // also where the word is among the ten
  storage.set('history', [keyword, ...history.filter(word => word !== keyword)])
}
