/*
 * Answers a request for cities with the whole province tree, whatever fields the request has.
 */
import { ok, type Answers } from '../answer.ts'
import { provinceTree } from '../places/provinces.ts'

export const topics: Answers = {
  'zhuanti.php get_city': () => ok(provinceTree()),
}
