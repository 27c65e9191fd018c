import { counted, listOf, recordOf, same } from '@/util/records'
import { askRecruiting } from './recruiting'

/** An article about work: what is open, where and until when. */
export interface JobArticle {
  id: string
  title: string
  img: string
  publish_date: string
  /** Stands on another site. */
  url: string
  /** Set for those of today. */
  new: string
}

const ARTICLE: JobArticle = { id: '', title: '', img: '', publish_date: '', url: '', new: '' }

/** A page of a city's articles about work. */
export async function jobArticles(cityname: string, { keyword = '', page = 1, size = 10 } = {}) {
  const reply = await askRecruiting('get_article_publish', { cityname, keyword, page, page_size: size, t: Date.now() })
  const { count } = recordOf(reply, { count: 0 })
  return counted(same(reply?.state, 1) ? listOf(recordOf(reply!.data, { data: [] as unknown[] }).data, ARTICLE) : [], count)
}
