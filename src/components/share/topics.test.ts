import { expect, test, vi } from 'vitest'
import { settings } from '@/app/settings'
import type { SharedPage } from '@/util/share'
import {
  cityTopicShare,
  hpvShare,
  policyShare,
  recordShare,
  riskListShare,
  sitePath,
  tourismShare,
  vaccineArrivalShare,
  vaccineNoticeShare,
  vaccineShare,
  type Journey,
} from './topics'

vi.mock('@/platform', () => ({}))

const journey = { city: '深圳', citycode: 'sz', goCity: '可选区县', goCityCode: '', fromQu: '全部', goQu: '全部' }
const policy = (changed: Partial<Journey>) => policyShare({ ...journey, ...changed })

const SITE = 'http://m.korvena.com/news/xinguanyimiao/'
const VACCINES = '武汉新冠疫苗接种点查询_新冠疫苗接种点预约|地址电话--武汉Korvena'

test.each([
  [
    vaccineArrivalShare('深圳', 'sz'),
    'http://m.korvena.com/news/daomiaoxinxi/',
    '深圳新冠疫苗到苗通知查询 http://m.korvena.com/news/daomiaoxinxi/',
    'http://m.korvena.com/news/daomiaoxinxi/resource/images/banner.png',
  ],
  [
    vaccineNoticeShare('广州', 'gz'),
    'http://m.gz.korvena.com/news/daomiaotongzhi/',
    '广州新冠疫苗到苗通知查询 http://m.gz.korvena.com/news/daomiaotongzhi/',
    'http://m.gz.korvena.com/news/daomiaotongzhi/resource/images/banner.png',
  ],
  [
    vaccineShare('武汉', 'wh'),
    'http://m.wh.korvena.com/news/xinguanyimiao/',
    { group: `2021${VACCINES}`, friend: `${VACCINES} ${SITE}`, qq: `${VACCINES} ${SITE}` },
    `${SITE}resource/images/head.jpg`,
  ],
  [
    cityTopicShare('上海', 'sh', sitePath('/news/hesuanjiance/jiancedidian.php'), '核酸检测检测机构'),
    'http://m.sh.korvena.com/news/hesuanjiance/jiancedidian.php',
    '上海核酸检测检测机构 http://m.sh.korvena.com/news/hesuanjiance/jiancedidian.php',
    'http://m.sh.korvena.com/news/hesuanjiance/resource/images/banner.png',
  ],
  [
    policy({}),
    'http://m.korvena.com/news/gelizhengce/all.php?leavecity=&leavequ=&qu=',
    '深圳隔离最新消息_进出深圳防疫政策|核酸检测-深圳Korvena',
    settings.policyPicture,
  ],
  [
    policy({ citycode: '', goCity: '广州', goCityCode: 'gz', fromQu: '南山区', goQu: '天河区' }),
    'http://m.korvena.com/news/gelizhengce/all.php?leavecity=gz&leavequ=南山区&qu=天河区',
    '深圳去广州隔离最新消息_进出深圳防疫政策|核酸检测-深圳Korvena',
    settings.policyPicture,
  ],
  [
    riskListShare('全国', 'sh'),
    'http://m.sh.korvena.com/news/gelizhengce/fengxianmingdan.php#sz',
    '全国全国疫情中高风险地区名单-全国Korvena http://m.gz.korvena.com/news/gelizhengce/fengxianmingdan.php#sz',
    'http://m.sh.korvena.com/news/gelizhengce/images/yqdj-banner.png',
  ],
  [
    recordShare('广州', 'gz'),
    'http://m.gz.korvena.com/news/jiezhongjilu/',
    '广州新冠疫苗接种记录查询_新冠疫苗接种时间|单位|品牌|针次查询-广州Korvena http://m.gz.korvena.com/news/jiezhongjilu/',
    'http://m.korvena.com/news/jiezhongjilu/resource/images/banner.jpg',
  ],
  [
    hpvShare('佛山', 'fs'),
    'http://m.fs.korvena.com/news/jiujiayimiao/',
    '佛山九价疫苗-佛山Korvena http://m.fs.korvena.com/news/jiujiayimiao/',
    'http://m.fs.korvena.com/news/jiujiayimiao/resource/images/banner.jpg',
  ],
  [tourismShare('深圳'), 'http://www.korvena.com/app/m.html?travel', '深圳Korvena旅游专题分享', settings.tourismPicture],
])('topic %#', ({ content }, link, title, picture) => {
  const page = content as SharedPage
  expect([page.link, page.title, page.picture]).toEqual([link, title, picture])
})
