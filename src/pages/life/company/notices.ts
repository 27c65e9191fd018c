import type { ArticleLink } from '@/api/articles'
import { SITE_DOMAIN } from '@/app/settings'
import { openJob } from '@/util/jobPages'
import { navContact, openArticle } from '@/util/navigate'
import { same } from '@/util/records'

const JOB = `${SITE_DOMAIN}/job/jobdetail/`

/**
 * Opens a link in a company's notice: a job, an article, or a web page. If the notice comes without a list of its links, only jobs open.
 */
export function openNoticeLink(href: string, links: ArticleLink[] = [], citycode: string) {
  if (href.includes(JOB)) return openJob(href.split('/').at(-1)!.split('.')[0]!, citycode)
  if (!links.length) return
  const article = links.find(({ url, id }) => url.replaceAll('&amp;', '&') === href && id && !same(id, 0))
  return article ? openArticle({ id: article.id, type: article.type, city: article.city || citycode }) : navContact(href, href)
}
