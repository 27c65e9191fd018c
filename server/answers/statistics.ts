/*
 * Tells a phone whether this is its first visit, and answers the other counting requests with an
 * empty list.
 */
import { ok, type Answers } from '../answer.ts'
import { keep } from '../state.ts'

/** Phones that have tapped on the home page. */
const phones = keep('phones', () => new Set<string>())

export const statistics: Answers = {
  'user.php upt_cid': () => ok([]),
  'user.php is_first': ({ uid }) => {
    // Must be read before `add`, or `res` would be 0 even on a first visit.
    const res = Number(!phones.now.has(uid))
    phones.now.add(uid)
    return ok({ res })
  },
  'zhuanti_sub.php tj_click': () => ok([]),
  'zhuanti_static.php online': () => ok([]),
  'zhuanti_static.php visit': () => ok([]),
}
