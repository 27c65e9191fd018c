import type { TourEntry, TourHome } from '@/api/tour'
import { settings } from '@/app/settings'
import { open } from '@/platform'
import type { CityRef } from '@/util/city'
import { openFor, type ServiceEntry } from '@/util/navigate'
import { yuan } from '@/util/text'
import { pictureIcon } from '../components/icons'
import { priceOf, type Price } from '../components/prices'
import { openBenefit, openCoupon, openEntry, openSite } from '../components/ways'

/** These two cities have an article about their malls until they get their own page. */
const MALL_ARTICLES: Record<string, string> = { nj: '171764', sz: '985829' }

/** The entries at the top: pages of the app, or paths on the city's mobile site. */
export function tilesOf(citycode: string, { leisure = false, malls = false }: Partial<TourHome> = {}): ServiceEntry[] {
  const article = MALL_ARTICLES[citycode]
  const mallPage = malls
    ? 'pages/topicality2/tour/mallactivity/index/index'
    : article && `pages/article/detail/detail?id=${article}&type=article&city=${citycode}`
  return [
    { stitle: '热门活动', logo: pictureIcon('party-popper'), path: '/xiuxian/' },
    { stitle: '景点/周边', logo: pictureIcon('national-park'), path: '/tour/jingdian/' },
    leisure
      ? { stitle: '休闲玩乐', logo: pictureIcon('carousel-horse'), path: 'pages/topicality2/tour/playleisure/index/index' }
      : { stitle: '旅游地图', logo: pictureIcon('world-map'), path: '/tour/lvyouditu/' },
    mallPage
      ? { stitle: '商场活动', logo: pictureIcon('shopping-bags'), path: mallPage }
      : { stitle: '景点大全', logo: pictureIcon('camera'), path: '/jingdian/' },
    { stitle: '特惠优选', logo: pictureIcon('admission-tickets'), path: '/youhui/' },
  ]
}

export function toRecomment(path: string, { cityname: city, citycode }: CityRef) {
  if (!path.startsWith('pages/')) return openSite(citycode, path)
  return path.includes('?') ? open(path) : open(path, { city, citycode })
}

/** A row of offers with a title. */
export interface Zone {
  title: string
  goods: { key: string; image: string; name: string; price?: Price; action?: string; open?: () => unknown }[]
  more?: () => unknown
}

export function dealsZone({ youhuiList }: TourHome, place: CityRef): Zone {
  const more = () => openSite(place.citycode, '/youhui/')
  return {
    title: '特惠优选',
    more,
    goods: youhuiList.map(({ id, cover, title, couponValue1 }) => ({
      key: id + title,
      image: cover,
      name: title,
      price: { text: yuan(couponValue1) },
      action: '立即买',
      open: more,
    })),
  }
}

/** The second row of offers: study trips, or else benefits, or else free activities. */
export function secondZone({ yanxueList, benefitList, freeActivityList }: TourHome, place: CityRef): Zone {
  const more =
    yanxueList.length > 1
      ? () => openFor('pages/topicality2/tour/yanxue/yanxue', place)
      : benefitList.length > 1
        ? () => openFor('pages/topicality2/tour/fuliindex/fuliindex', place)
        : undefined
  if (yanxueList.length) {
    const goods = yanxueList.map(({ id, infoId, cover, title, couponValue1 }) => ({
      key: id + title,
      image: cover,
      name: title,
      price: { text: yuan(couponValue1) },
      action: '立即买',
      open: () =>
        Number(infoId) || !id ? openEntry({ infoId, url: '', infoType: '' } as TourEntry, place.citycode) : openCoupon(place.citycode, id),
    }))
    return { title: '研学精选', more, goods }
  }
  if (benefitList.length)
    return {
      title: '专享福利',
      more,
      goods: benefitList.slice(0, 2).map(benefit => ({
        key: benefit.id,
        image: benefit.image,
        name: benefit.name,
        action: '立即参与',
        open: () => openBenefit(benefit, place, 'list'),
      })),
    }
  const free = freeActivityList.slice(0, 2).map(entry => ({
    key: entry.infoId + entry.infoName,
    image: entry.image,
    name: entry.infoName,
    price: priceOf(entry),
    open: () => openEntry(entry, place.citycode),
  }))
  return {
    title: '免费活动',
    goods: free.length ? free : [{ key: '', image: settings.freeSoonPicture, name: '免费活动筹备中', price: { text: '暂缓公布' } }],
  }
}

interface GuideTab {
  name: string
  entries: TourEntry[]
}

/** The tabs of the guides. A topic of the season has its own list in the answer: "jieri" and "duanwu" make "jieriDuanwuList". */
export function guideTabs({ list, jierizt }: TourHome): GuideTab[] {
  const tabs = [
    ['推荐', 'recommendList'],
    ['好去处', 'scenicGuideList'],
    ['美食', 'foodGuideList'],
    ['购物', 'shoppingGuideList'],
    ['活动', 'activityGuideList'],
    ...jierizt.filter(({ t1 }) => t1).map(({ t1, t2, t3 }) => [t2, `${t3}${t1[0]!.toUpperCase()}${t1.slice(1)}List`]),
    ['国庆', 'jieriGuoqingList'],
    ['特惠', 'youhuiFlowList'],
  ] as [name: string, field: string][]
  return tabs.map(([name, field]) => ({ name, entries: list(field) })).filter(({ entries }, at) => !at || entries.length)
}
