import { expect, test } from 'vitest'
import { highlight } from './highlight'

/** The title, with its highlighted pieces in brackets. */
const shown = (title: string, ...words: string[]) =>
  highlight(title, words)
    .map(({ text, marked }) => (marked ? `[${text}]` : text))
    .join('')

test.each([
  ['深圳社保卡在哪里办', ['社保', '深圳'], '[深圳社保]卡在哪里办'],
  ['港澳通行证续签', ['通行证', '港澳通行', '续签'], '[港澳通行证续签]'],
  ['一天一地', ['一'], '[一]天[一]地'],
  ['哈哈哈', ['哈哈'], '[哈哈哈]'],
  ['<span> & span', ['span', 'pan>', '&'], '<[span>] [&] [span]'],
  ['ETC 办理 (etc)', ['etc', '.', '('], 'ETC 办理 [(etc])'],
  ['没有词', ['', '别的'], '没有词'],
  ['', ['词'], ''],
])('the title "%s" with the keywords %j is highlighted as "%s"', (title, words, expected) => {
  expect(shown(title, ...words)).toBe(expected)
})
