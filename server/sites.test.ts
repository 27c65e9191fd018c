import { expect, test } from 'vitest'
import { globalData, settings } from '../src/app/settings.ts'
import { createBackend } from './app.ts'
import { escapeHtml } from './sites/page.ts'

const backend = createBackend()
const open = (address: string, init?: RequestInit) => backend.request(address.replace('https://', '/@'), init)

test('each web address that the app opens shows the right page, in a sandbox', async () => {
  const pages = {
    [settings.agreement]: '用户服务协议',
    [settings.privacyPolicy]: '隐私权政策',
    [settings.sdkList]: '第三方SDK共享清单',
    [settings.complaint]: '内容投诉',
    [globalData.wjStarLink]: '用户问卷',
    [settings.feedback]: '常见问题',
    [settings.customerService[4]!]: '在线客服',
    'https://m.gz.korvena.com/': '广州本地生活',
    'https://m.korvena.com/edu/': '深圳教育',
    'https://m.fs.korvena.com/news/yifenyiduanchaxun/': '一分一段查询',
    'https://m.gz.korvena.com/banshi/yibao/': '医保服务',
    'https://m.gz.korvena.com/jiaotong/piaojia/': '票价查询',
    'https://m.gz.korvena.com/jiaotong/shoumoban/': '广州地铁首末班车',
    'https://m.gz.korvena.com/job/peixun/': '技能培训',
    'https://m.gz.korvena.com/shenghuo/yimiao/': '新冠疫苗预约',
    'https://m.korvena.com/wangdian/dian/1.shtm': '深圳市政务服务中心',
    'https://m.gz.korvena.com/news/gaotieguihua/': '广州火车高铁规划',
    'https://m.gz.korvena.com/news/ditieguihua/': '广州地铁规划',
    'https://m.gz.korvena.com/news/jichang/': '广州高铁机场专题',
    'https://m.hk.korvena.com/news/yqdengji/': '香港',
    'https://uri.amap.com/search?keyword=西湖': '西湖',
    'https://gz.korvena.com/news/1234567.shtm': '没有找到这个页面',
    'https://m.korvena.com/__proto__/': '没有找到这个页面',
    'https://nobody.example.org/%E0%A4%A/__proto__': '没有找到这个页面',
  }
  for (const [address, title] of Object.entries(pages)) {
    const reply = await open(address)
    expect(reply.status, address).toBe(200)
    expect(reply.headers.get('content-security-policy')).toBe('sandbox allow-scripts allow-forms')
    expect((await reply.text()).match(/<title>(.+)<\/title>/)?.[1], address).toContain(title)
  }
})

test('the tiles of the subway topic and the life channel open web pages with the same name', async () => {
  const api = async (query: string) => (await open(`https://app.korvena.com/smartprogram/${query}`)).json()
  const { fuwu } = (await api('zhuanti.php?action=metro_zhuanti&city=广州')).data.list
  const { info } = (await api('qywx/information_platform.php?action=banner_info&type=1&city=gz')).data
  const tiles = [
    ...[...fuwu.ditie, ...fuwu.gongjiao].map(({ stitle, arr }) => [stitle, arr.path]),
    ...info.map(({ title, url }: Record<string, string>) => [title, url]).filter(([, url]: string[]) => url!.startsWith('http')),
  ]
  expect(tiles.length).toBeGreaterThan(12)
  for (const [name, address] of tiles) expect((await (await open(address)).text()).match(/<title>(.+)<\/title>/)?.[1]).toContain(name)
})

test('a lookup page shows the content of its own subject', async () => {
  const textOf = async (path: string) => (await open(`https://m.fs.korvena.com${path}`)).text()
  expect(await textOf('/shenghuo/youjia/')).toContain('什么时候调价')
  expect(await textOf('/shenghuo/tingshui/')).toMatch(/区\S+路一带\d+月\d+日夜间停水/)
  expect(await textOf('/chaxun/ruhu/')).toContain('受理号')
  expect(await textOf('/shenghuo/jiezhong/')).toContain('data-app="/pages/tools/wangdian/select/select?keywords=社区卫生服务中心')
  expect(await textOf('/banshi/yibao/')).not.toContain('受理号')
})

test('the landing page links to the page named in its address, and only to pages of the app', async () => {
  const target = async (query: string) =>
    (await (await open(`https://www.korvena.com/app/m.html?${query}`)).text()).match(/href="\/#\/([^"]*)"/)?.[1]
  expect(await target(`path=pages/topicality/subtopic/subtopic&query=${encodeURIComponent('{"id":12,"title":"A&B \\"50%\\""}')}`)).toBe(
    'pages/topicality/subtopic/subtopic?id=12&#38;title=A%26B%20%2250%25%22',
  )
  expect(await target('name=居住证&workTypeIndex=1&citycode=gz')).toBe(
    `pages/work-strategy/index/index?name=${encodeURIComponent('居住证')}&#38;citycode=gz`,
  )
  for (const query of ['travel', 'path=javascript:alert(1)', 'path=pages/%22%3E%3Cscript%3E'])
    expect(await target(query)).toBe('pages/index/index')
})

test('a shared link opens its web page, which links to the same page in the app', async () => {
  const shared = {
    'https://m.gz.korvena.com/banshi/670101/': ['广州居住证办理指南', 'pages/topicality/vtl/vtl?h1_name=居住证&city=gz'],
    'https://m.gz.korvena.com/news/zhuantiyibao/': ['广州医保专题', 'pages/topicality/zhuanti/zhuanti?action=yibao&city=gz'],
    'https://m.korvena.com/job/jobdetail/23001.html': ['Java开发工程师', 'pages/stationDetails/index/index?id=23001&citycode=sz&is_job=1'],
    'https://m.korvena.com/job/3023001.shtm': ['深圳市第三人民医院公开招聘', 'pages/stationDetails/index/index?id=3023001&citycode=sz'],
    'https://m.korvena.com/news/8022100.shtm': ['地址、电话和上班时间', undefined],
  }
  for (const [address, [title, page]] of Object.entries(shared)) {
    const text = await (await open(address)).text()
    expect(text.match(/<title>(.+)<\/title>/)?.[1]).toContain(title)
    expect(page && decodeURIComponent(text.match(/button" href="[^"]*" data-app="\/([^"]*)"/)![1]!.replaceAll('&#38;', '&'))).toBe(page)
  }
})

test('the mobile site shows an article with its title and source', async () => {
  const [news] = await (await open('https://app.korvena.com/smartprogram/phb.php?citycode=gz')).json()
  const page = await (await open(news.murl)).text()
  expect(page).toContain(`<title>${escapeHtml(news.title)}</title>`)
  expect(page).toContain(news.write)
})
