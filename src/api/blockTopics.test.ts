// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { startBackend } from '../../tests/backend'
import { blockTopic } from './blockTopics'

test('the blocks of a topic have the fields of their kind, and empty blocks are left out', async () => {
  const { rule } = await startBackend()
  const model = [
    { name: 'unknown', data: [{ title: '?' }] },
    { name: 'multilunbotu', data: [{ name: '?', list: [{}] }] },
    { name: 'func', data: null },
    { name: 'func', data: [{ title: '预约', id: 7, pagetype: 'article' }, null] },
    { name: 'multiarticle', data: [{ name: '通知' }, { name: '政策', list: [{ title: '' }] }] },
    { name: 'multitab', data: [{ name: '市区' }] },
    { name: 'tab', data: [{ title: '地址', data: [{ title: '南山', url: '' }, { title: '福田' }] }] },
  ]
  await rule({
    path: 'zhuanti_all_app.php',
    times: 1,
    body: { state: 1, data: { name: '专题', list: [{ title: '没有内容' }, { title: '入口', model }, { title: '空', model: [] }] } },
  })
  const topic = await blockTopic('x', 'sz')
  expect(topic!.groups.map(({ title }) => title)).toEqual(['入口'])
  const [func, article, multitab, tab] = topic!.groups[0]!.blocks
  expect(func).toEqual({
    kind: 'func',
    tabbed: false,
    tabs: [{ name: '', rows: [{ title: '预约', id: '7', pagetype: 'article', type: '', citycode: '', url: '' }] }],
  })
  expect(article!.tabs.map(({ name, rows }) => [name, rows.length])).toEqual([['政策', 1]])
  expect(multitab!.tabs).toEqual([{ name: '市区', rows: [] }])
  expect(tab!.tabs[0]!.rows).toMatchObject([{ data: [{ url: '' }, { url: undefined }] }])

  expect(await blockTopic('nobody-knows-it', 'sz')).toBeNull()
})
