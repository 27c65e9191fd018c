/*
 * Checks that chipsOf puts the labels of a known kind first and drops repeated tags, while an
 * unknown kind adds no label.
 */
import { expect, test } from 'vitest'
import { chipsOf } from './sites'

test('a testing site shows the labels of its kind first, then the tags that the user has chosen', () => {
  expect(chipsOf('24小时可做核酸检测机构，6小时出核酸检测结果机构', [])).toEqual(['全天可做核酸', '6小时可出结果'])
  expect(chipsOf('免费检测机构', ['全天可做核酸', '免费检测'])).toEqual(['免费检测', '全天可做核酸'])
  expect(chipsOf('发热门诊', ['临时检测'])).toEqual(['临时检测'])
})
