import { expect, test } from 'vitest'
import { placeOf } from '../../places/cities.ts'
import { find } from '../../robot/find.ts'
import { knowledgeOf, type Entry } from '../../robot/knowledge.ts'
import { mended } from '../../robot/typing.ts'
import { NOTHING, typed } from './index.ts'

const place = placeOf('深圳')
const { called } = knowledgeOf(place)
const matters = [...typed].filter(([name]) => !name.startsWith(NOTHING))

test('residents speak only of what there is', () => {
  expect(matters.filter(([name]) => !called.has(name))).toEqual([])
})

test('whoever asks what somebody has asked before is understood as it was written down', () => {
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
