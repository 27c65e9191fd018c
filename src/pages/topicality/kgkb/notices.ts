import { openArticle, openWeb } from '@/util/navigate'
import { same, type Id } from '@/util/records'
import { mobileSite } from '@/util/sites'

/** Opens the article of a notice, or else its web page. An address without "http" is a path on the mobile site of `city`. */
export function openExamNotice({ infoid, citycode, murl = '' }: { infoid: Id; citycode: string; murl?: string }, city: string) {
  if (infoid && !same(infoid, 0)) return openArticle({ id: infoid, type: 'article', city: citycode })
  return openWeb(murl.includes('http') ? murl : mobileSite(city, murl, 'https'))
}
