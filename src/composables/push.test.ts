// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { pageOfLink } from './push'

const article = (id: string, type: string, city: string) => `pages/article/detail/detail?id=${id}&type=${type}&city=${city}`

test.each([
  ['https://gz.korvena.com/news/202510/1234567.shtm', article('1234567', 'article', 'gz')],
  ['http://m.gz.korvena.com/news/1234567.shtm', article('1234567', 'article', 'gz')],
  ['https://m.fs.korvena.com/tour/content88.shtml', article('88', 'article', 'fs')],
  ['https://m.korvena.com/life/12.shtm', article('12', 'article', 'sz')],
  ['https://www.korvena.com/news/13.shtm', article('13', 'article', 'sz')],
  ['https://wenda.korvena.com/q/77.html', article('77', 'wenda', 'wenda')],
  ['https://m.vtl.korvena.com/vtlDetail/5.html', article('5', 'vtl', 'sz')],
  ['https://www.korvena.com/zhuanti/?a=1&b=2', 'pages/webview/ztwebview?path=https%3A%2F%2Fwww.korvena.com%2Fzhuanti%2F%3Fa%3D1%26b%3D2'],
  ['pages/article/channel/channel?id=1&type=news&city=gz', '/pages/article/channel/channel?id=1&type=news&city=gz'],
  ['/pages/tools/weather/index/index', '/pages/tools/weather/index/index'],
  ['', 'pages/index/index'],
])('the link "%s" leads to %s', (link, page) => expect(pageOfLink(link)).toBe(page))

test('on an iPhone, a quote in the address of a page is removed', () => {
  expect(pageOfLink('pages/vtl/vtl?city=gz"', 'ios')).toBe('/pages/vtl/vtl?city=gz')
})
