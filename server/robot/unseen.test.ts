import { expect, test } from 'vitest'
import { NOTHING, typed } from '../content/typed/index.ts'
import { placeOf } from '../places/cities.ts'
import type { Entry } from './knowledge.ts'

/** Removes every tenth typed question before the assistant learns. So they are like questions of new users, but we know the right answers. */
const unseen = [...typed].flatMap(([name, text]) => {
  const [words, ...questions] = text.split('\n')
  const isUnseen = (question: string, at: number) => question !== '' && at % 10 === 5
  typed.set(name, [words, ...questions.filter((question, at) => !isUnseen(question, at))].join('\n'))
  return questions.filter(isUnseen).map(question => ({ name, question }))
})

// If you change how the assistant learns or decides, compare the shares: npx vitest run server/robot/unseen --reporter=verbose
test('most questions that are new to the assistant get the right answer or a choice with it', async ({ annotate }) => {
  const { isUrgent, meaningIn } = await import('./find.ts')
  const { called } = (await import('./knowledge.ts')).knowledgeOf(placeOf('深圳'))
  const { mended } = await import('./typing.ts')

  const outcomes = unseen.map(({ name, question }) => {
    const right = (called.get(name) ?? []).flatMap((entry): Entry[] => (entry.kind === 'guide' ? [entry, ...entry.cases] : [entry]))
    const { answers, near } = meaningIn(placeOf('深圳'), mended(question))
    const isRight = name.startsWith(NOTHING) ? !answers.length : answers.some(entry => right.includes(entry))
    return {
      right: isRight,
      wrong: !isRight && answers.length > 0,
      offered: !answers.length && near.some(entry => right.includes(entry)),
      isUrgent: right.some(isUrgent),
      helped: answers.some(isUrgent),
    }
  })
  const share = (of: typeof outcomes, what: 'right' | 'offered' | 'wrong' | 'helped') =>
    of.filter(outcome => outcome[what]).length / of.length
  const [right, offered, wrong] = [share(outcomes, 'right'), share(outcomes, 'offered'), share(outcomes, 'wrong')]
  const helped = share(
    outcomes.filter(({ isUrgent }) => isUrgent),
    'helped',
  )
  await annotate(JSON.stringify({ right, offered, wrong, 'helped in an emergency': helped }))
  expect(right + offered).toBeGreaterThan(0.65)
  expect(wrong).toBeLessThan(0.25)
  expect(helped).toBeGreaterThan(0.8)
})
