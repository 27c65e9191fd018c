import { checkLink } from '@/api/links'
import { topPage } from '@/platform'
import { openArticle, openTopicWeb } from '@/util/navigate'

/**
 * Opens a web link: the article, if the link leads to one of ours, else the web page. Nothing opens if the user has left the page
 * meanwhile.
 */
export async function parseUrl(link: string, citycode: string) {
  const page = topPage()
  const found = await checkLink(link, citycode).catch(() => undefined)
  if (!found || topPage() !== page) return
  if (found.is_article) await openArticle({ id: found.id, type: found.type, city: found.citycode })
  else await openTopicWeb(found.url)
}
