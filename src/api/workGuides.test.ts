// @vitest-environment happy-dom
import { beforeAll, expect, test } from 'vitest'
import { startBackend } from '../../tests/backend'
import { workGuide } from './workGuides'

let backend: Awaited<ReturnType<typeof startBackend>>
beforeAll(async () => void (backend = await startBackend()))

const read = async (block: object) => {
  await backend.rule({
    path: '/qmr/qmr/api/v1/index/struct/offices/info',
    times: 1,
    body: { code: 0, data: [{ id: 7, pid: 1, name: '首次申领', block }] },
  })
  return (await workGuide('深圳', '居住证'))[0]!
}
const text = (valueHtml: string) => ({ type: 1, content: { valueHtml } })
const pictures = [{ image: 'a.png', details: '第一步' }]

test('a guide has only sections with content, whether they come as one text or as tabs', async () => {
  const tabs = {
    type: '2',
    content: [
      { name: '网上', valueHtml: '上网' },
      { name: '看图', valueHtml: pictures },
    ],
  }
  const whole = await read({
    news: { art_data: [] },
    address: '',
    flow: tabs,
    tuwen: { content: 'x' },
    cost: text(''),
    term: text('年满16岁'),
    problem: { content: null },
    material: { tags: null, content: [{ title: '身份证' }] },
  })
  expect(whole.sections).toEqual([
    { key: 'term', body: { kind: 'text', html: '年满16岁' } },
    {
      key: 'flow',
      body: {
        kind: 'tabs',
        tabs: [
          { name: '网上', html: '上网', pictures: [] },
          { name: '看图', html: '', pictures },
        ],
      },
    },
  ])
  expect(whole).toMatchObject({ situations: [], hint: '', materials: [{ title: '身份证', valueHtml: '' }] })
})

test('pictures replace the text about the process, if there are any', async () => {
  const body = async (tuwen: unknown) => (await read({ flow: text('先取号'), tuwen })).sections[0]?.body
  expect(await body({ content: pictures })).toEqual({ kind: 'pictures', pictures })
  expect(await body({ content: [] })).toEqual({ kind: 'text', html: '先取号' })
  expect(await body(null)).toEqual({ kind: 'text', html: '先取号' })
})
