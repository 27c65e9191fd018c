import type { ChildTopic, ParentTopic } from '../../src/api/childTopics.ts'
import { ok, type Answers } from '../answer.ts'
import { row } from '../articles/record.ts'
import { shelfOf, type Article } from '../articles/shelf.ts'
import { parentTopics, type ChildPlan, type Tab } from '../content/childTopics.ts'
import { head } from '../drawing/pictures.ts'
import { localise, placeOf, type Place } from '../places/cities.ts'

const children = parentTopics.flatMap(parent => parent.children.map(child => ({ parent, child })))
const childOf = (id: unknown) => children.find(({ child }) => String(child.id) === String(id))
const parentOf = (id: unknown) => parentTopics.find(parent => String(parent.id) === String(id))

const KINDS: Record<Tab[1], (pagetype: string) => boolean> = {
  指南: type => type === 'vtl',
  问答: type => type === 'wenda',
  资讯: type => !['vtl', 'wenda'].includes(type),
}

/**
 * The latest articles with one of the words. If several differ only in the names in them, only the first one is listed. Those with the
 * situation in their title come first.
 */
function articlesFor([, from, words]: Tab, sname: string, place: Place) {
  const drafts = new Set<Article['draft']>()
  const halves = [sname.slice(0, 2), sname.slice(-2)]
  const fit = ({ title }: Article) => halves.filter(half => title.includes(half)).length
  return shelfOf(place)
    .articles.filter(({ draft, sections }) => {
      const about = [draft.column, ...draft.tags, ...draft.titles].join()
      const fits =
        draft.text && !drafts.has(draft) && KINDS[from](sections[0]!.pagetype) && words.split(' ').some(word => about.includes(word))
      if (fits) drafts.add(draft)
      return fits
    })
    .toSorted((a, b) => fit(b) - fit(a))
    .slice(0, 5)
    .map(row)
}

/** A child topic with the articles of a city. It has no fields for a tab without articles. */
function childTopic({ id, name, sname, tabs }: ChildPlan, pid: number, place: Place): ChildTopic {
  const lists = tabs.map(tab => [tab[0], articlesFor(tab, sname, place)] as const).filter(([, rows]) => rows.length)
  const fields = lists.flatMap(([title, rows], index) => [
    [`title${index + 1}`, title],
    [`article${index + 1}`, rows],
  ])
  return { id, pid, name: localise(name, place), sname, ...Object.fromEntries(fields) }
}

/** The labels of the services that a child topic offers. */
export const toolsOfTopic = (name: string, place: Place) =>
  children.find(({ child }) => localise(child.name, place) === name)?.child.tools.split(' ') ?? []

export const childTopics: Answers = {
  'zhuanti.php childDetail': ({ id, citycode }) => {
    const found = childOf(id)
    return ok(found ? childTopic(found.child, found.parent.id, placeOf(citycode)) : [])
  },
  'zhuanti.php detail': ({ id }) => {
    const parent = parentOf(id)
    if (!parent) return ok([])
    const { name, text, theme, policy, type, classid } = parent
    const title = name.replace('{city}', '')
    return ok<ParentTopic>({ name: title, banner: head(theme, title, text), policy, type, classid })
  },
  'zhuanti.php child': ({ pid }) =>
    ok(parentOf(pid)?.children.map(({ id, name, sname }) => ({ id, name: name.replace('{city}', ''), sname })) ?? []),
}
