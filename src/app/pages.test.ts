import { expect, test } from 'vitest'
import { pages } from './pages'

/** Not pages of the app, but pages of mini programs, and beginnings of paths. */
const elsewhere = [
  'pages/goodsDetail/goodsDetail',
  'pages/hospital/list',
  'pages/mine/collect/share/share',
  'pages/tools/work-strategy/work-strategy',
  'pages/project',
  'pages/life',
  'pages/topicality/vtl',
  'pages/topicality/index',
  'pages/topicality/subtopic',
]

const sources = import.meta.glob<string>(['/{src,server}/**/*.{ts,vue}', '!/**/*.test.ts'], {
  query: '?raw',
  import: 'default',
  eager: true,
})

test('every page of the page table has its file', () => {
  expect([...pages.keys()].filter(path => !(`/src/${path}.vue` in sources))).toEqual([])
})

test('every page path in src and server is in the page table', () => {
  const named = Object.entries(sources).flatMap(([file, text]) =>
    [...text.matchAll(/['"`]\/?(pages\/[\w/-]+)/g)].map(([, path]) => `${path} in ${file}`),
  )
  expect(named.length).toBeGreaterThan(100)
  expect(named.filter(name => ![...pages.keys(), ...elsewhere].includes(name.split(' ')[0]!) && !name.endsWith('/app/pages.ts'))).toEqual(
    [],
  )
})
