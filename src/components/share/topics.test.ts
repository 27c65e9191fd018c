/*
 * Checks the link's query and the title's start for a journey with and without a destination.
 */
import { expect, test, vi } from 'vitest'
import type { SharedPage } from '@/util/share'
import { policyShare } from './topics'

// Vitest hoists this above the imports, so they get an empty platform.
vi.mock('@/platform', () => ({}))

/**
 * 全部 must become an empty parameter, and 可选区县 must keep 去 out of the title.
 */
const journey = { city: '深圳', citycode: 'sz', goCity: '可选区县', goCityCode: '', fromQu: '全部', goQu: '全部' }

test.each([
  [{}, 'leavecity=&leavequ=&qu=', /^深圳隔离/],
  [{ goCity: '广州', goCityCode: 'gz', fromQu: '南山区', goQu: '天河区' }, 'leavecity=gz&leavequ=南山区&qu=天河区', /^深圳去广州隔离/],
])('a shared travel policy has the chosen destination and districts: %j', (chosen, query, title) => {
  const { link, title: shown } = policyShare({ ...journey, ...chosen }).content as SharedPage
  expect(link.split('?')[1]).toBe(query)
  expect(shown).toMatch(title)
})
