/*
 * Answers with a guide, which lists the cases of one procedure in a city, and with the text of a
 * single case. `guideOf` gives each case the id of its article as `vtlid`, and `guideText` finds
 * an article by such an id.
 */
import type { Guide, GuideText } from '../../src/api/guides.ts'
import type { Answers } from '../answer.ts'
import { textOf } from '../articles/record.ts'
import { articleOf, shelfOf } from '../articles/shelf.ts'
import { NOT_YET } from '../content/catalogue.ts'
import { mobileSite, placeOf } from '../places/cities.ts'
import { casesOf } from './articles.ts'

/** Finds a guide by its name, by similar words, or by its id. */
export function guideOf({ citycode, id, h1_name }: Record<string, any>): Guide | undefined {
  const place = placeOf(citycode)
  // A name takes precedence over the id. The id is compared with the last section of each article,
  // as text, because a request may send either type.
  const named = h1_name || shelfOf(place).articles.find(({ sections }) => String(sections.at(-1)!.id) === String(id))?.draft.column || ''
  const [first, ...others] = casesOf(place, named)
  const name = first?.draft.column
  if (!name || NOT_YET[name]?.includes(place.citycode)) return
  // The search may also return articles of other guides, so only those with the same column as the
  // first result stay.
  const cases = [first, ...others.filter(({ draft }) => draft.column === name)]
  const section = first.sections.at(-1)!
  return {
    h1: `${place.cityname}${name}办理指南`,
    guid: `${place.cityname}${name}怎么办？条件、材料和办理地点，按您的情况分别看。由${first.fill(first.draft.source)}受理。`,
    title: `${name}办理条件、材料与流程`,
    url: mobileSite(place.citycode, `/banshi/${section.id}/`),
    classid: section.id,
    condition: cases.map(({ id, draft, fill }) => ({ condition: { c0: fill(draft.case!) }, vtlid: id })),
  }
}

function guideText({ id }: Record<string, any>): GuideText | undefined {
  const article = articleOf(Number(id))
  if (!article) return
  const { content, links = [] } = textOf(article)
  return { id: article.id, title: article.title, content: [{ content, links }] }
}

/**
 * A guide or text that isn't found gives an empty body, not an error.
 */
export const guides: Answers = {
  'index.php zt': fields => guideOf(fields) ?? new Response(''),
  'index.php vtlhtml': fields => guideText(fields) ?? new Response(''),
}
