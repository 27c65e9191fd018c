import type { Id } from '@/util/text'
import { same } from '@/util/text'
import { openArticle, openWeb } from '@/util/navigate'
import { mobileSite } from '@/util/sites'

/** A notice's article, else its web page, which may stand on the mobile site of the page's own city. */
export function openNotice({ infoid, citycode, murl = '' }: { infoid: Id; citycode: string; murl?: string }, city: string) {
  if (infoid && !same(infoid, 0)) return openArticle({ id: infoid, type: 'article', city: citycode })
  return openWeb(murl.includes('http') ? murl : mobileSite(city, murl, 'https'))
}
