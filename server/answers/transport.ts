/*
 * Answers the request for the travel rules of a city. The handler finds the place and runs group
 * twice, on FAR for `yidi` and on AROUND for `bendi`; group fits each title and line to the place
 * with localise.
 */
import { ok, type Answers } from '../answer.ts'
import { AROUND, FAR, type ModeRule } from '../content/transport.ts'
import { localise, placeOf, type Place } from '../places/cities.ts'
import { articleOf } from './policy.ts'

/** The rules by mode of transport, in the form of the API. */
const group = (modes: Record<string, ModeRule>, place: Place) => ({
  title: Object.keys(modes),
  list: Object.fromEntries(
    Object.entries(modes).map(([name, { title, text, about }]) => [
      name,
      [
        {
          标题: localise(title, place),
          描述: text.map(line => `<p>${localise(line, place)}</p>`).join(''),
          ...(about && { arr: articleOf(place, about) }),
        },
      ],
    ]),
  ),
})

export const transport: Answers = {
  'zhuanti.php jinchuzhengce': ({ citycode }) => {
    const place = placeOf(citycode)
    // In both groups, `title` has the modes in the order of the rules, and each of them is a key
    // of `list`.
    return ok({ yidi: group(FAR, place), bendi: group(AROUND, place) })
  },
}
