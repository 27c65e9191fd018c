import type { Benefit, TourEntry } from '@/api/tour'
import type { CityRef } from '@/util/city'
import { openFor, openItemOrWeb, openWeb, rooted } from '@/util/navigate'
import { mobileSite } from '@/util/sites'

const site = (citycode: string, path: string) => (path.includes('http') ? path : mobileSite(citycode, rooted(path), 'https'))
/** Opens an address, or a path on the city's mobile site. */
export const openSite = (citycode: string, path: string) => openWeb(site(citycode, path))

/** Opens the page that sells a coupon. */
export const openCoupon = (citycode: string, id: string | number) => openSite(citycode, `/youhui/detail${id}.htm`)

const isSold = ({ infoType, url }: TourEntry) => Boolean(url) && (infoType === '特惠' || infoType === '赛事')
/**
 * Opens the article of an entry. Special offers and matches with an address have a page on the mobile site, and so have entries without an
 * article.
 */
export const openEntry = (entry: TourEntry, citycode: string) =>
  openItemOrWeb({ id: isSold(entry) ? '' : entry.infoId, type: 'article', citycode }, site(citycode, entry.url))

export const openArticleOf = (id: string, citycode: string) => openItemOrWeb({ id, type: 'article', citycode })

/** Opens a benefit. If it is for sale, its page is on the mobile site. `otherwise` names the page for all others. */
export function openBenefit({ id, selectType, goodsId }: Benefit, place: CityRef, otherwise: 'detail' | 'list' = 'detail') {
  if (selectType === 3 && goodsId > 0) return openCoupon(place.citycode, goodsId)
  return otherwise === 'list'
    ? openFor('pages/topicality2/tour/fuliindex/fuliindex', place)
    : openFor('pages/topicality2/tour/detail/detail', place, { id })
}
