/*
 * Tests the lists of typed questions against the knowledge of one city. Names must lead to an
 * answer, and each question, after `mended`, must find that answer among its results. Names that
 * begin with `NOTHING` are left out.
 */
import { expect, test } from 'vitest'
import { placeOf } from '../../places/cities.ts'
import { find } from '../../robot/find.ts'
import { knowledgeOf, type Entry } from '../../robot/knowledge.ts'
import { mended } from '../../robot/typing.ts'
import { NOTHING, typed } from './index.ts'

const place = placeOf('深圳')
const { called } = knowledgeOf(place)
const matters = [...typed].filter(([name]) => !name.startsWith(NOTHING))

test('each name in content/typed is the name of an existing answer', () => {
  expect(matters.filter(([name]) => !called.has(name))).toEqual([])
})

test('each question in content/typed finds the answer that it is listed for', () => {
  // Titles are compared up to the first "：", so "A：x" and "A：y" count as one answer.
  const matterOf = (entry: Entry) => (entry.kind === 'guide' ? entry.cases[0]! : entry).title.split('：')[0]
  const wrong = matters.flatMap(([name, texts]) => {
    const meant = called.get(name)!.map(matterOf)
    const questions = texts.split('\n').slice(1).filter(Boolean)
    return questions
      .filter(question => !find(place, mended(question)).some(entry => meant.includes(matterOf(entry))))
      .map(question => `${name}: ${question}`)
  })
  expect(wrong).toEqual([])
})
