import { openArticle, openWeb } from '@/util/navigate'
import { same, type Id } from '@/util/records'
import { mobileSite } from '@/util/sites'

/** A notice's article, else its web page, which may stand on the mobile site of the page's own city. */
export function openExamNotice({ infoid, citycode, murl = '' }: { infoid: Id; citycode: string; murl?: string }, city: string) {
  if (infoid && !same(infoid, 0)) return openArticle({ id: infoid, type: 'article', city: citycode })
  return openWeb(murl.includes('http') ? murl : mobileSite(city, murl, 'https'))
}
