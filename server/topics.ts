/*
 * Answers `get_city` with the tree of provinces, whatever the request holds.
 */
import { ok, type Answers } from './answer.ts'
import { provinceTree } from './provinces.ts'

export const topics: Answers = {
  'zhuanti.php get_city': () => ok(provinceTree()),
}
