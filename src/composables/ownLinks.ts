import { checkLink } from '@/api/links'
import { topPage } from '@/platform'
import { openArticle, openTopicWeb } from '@/util/navigate'

/** Opens a web link as an article when it is one of the app's own, unless the user has gone elsewhere meanwhile. */
export async function parseUrl(link: string, citycode: string) {
  const page = topPage()
  const found = await checkLink(link, citycode).catch(() => undefined)
  if (!found || topPage() !== page) return
  if (found.is_article) await openArticle({ id: found.id, type: found.type, city: found.citycode })
  else await openTopicWeb(found.url)
}
