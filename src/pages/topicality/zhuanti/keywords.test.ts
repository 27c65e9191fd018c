import { expect, test } from 'vitest'
import { newsKeywords } from './keywords'

test.each([
  [
    ['社保', '医保政策', ''],
    ['社保资讯', '医保政策', ''],
  ],
  [['', '社保'], []],
  [[], []],
])('the keywords %j give the tabs %j', (keywords, tabs) => expect(newsKeywords(keywords)).toEqual(tabs))
