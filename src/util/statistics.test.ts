// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { submitPath } from './statistics'

const phone = vi.hoisted(() => ({
  topPage: vi.fn<() => object>(),
  statistics: { report: vi.fn<(event: string, fields: object) => void>() },
}))
vi.mock('@/platform', () => phone)

test.each([
  ['pages/index/index', {}, { page: 'pages/index/index' }],
  ['pages/article/detail/detail', { id: '1', city: '深圳 &' }, { pageWithArgs: 'pages/article/detail/detail?id=1&city=深圳 &' }],
  [
    'pages/life/superiority/index',
    { phone: '13800000000', content: '张三' },
    { pageWithArgs: 'pages/life/superiority/index?phone=&content=' },
  ],
  ['pages/topicality2/tour/fuliCode/fuliCode', { token: 'secret' }, { page: 'pages/topicality2/tour/fuliCode/fuliCode' }],
])('submitPath reports a visit to %s without private data', (path, query, fields) => {
  phone.topPage.mockReturnValue({ path, query })
  submitPath()
  expect(phone.statistics.report).toHaveBeenLastCalledWith('page_path', fields)
})
