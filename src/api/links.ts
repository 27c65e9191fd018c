import { recordOf } from '@/util/records'
import { askTopics } from './ask'

export interface CheckedLink {
  is_article: boolean
  id: string | number
  type: string
  citycode: string
  url: string
}

/** Asks whether a web link is one of the app's own articles. The service needs "__" instead of "//" in the address. */
export async function checkLink(link: string, citycode: string): Promise<CheckedLink | undefined> {
  const marked = link.replace('http://', 'http:__').replace('https://', 'https:__')
  const data = await askTopics('check_link', { citycode, link: marked })
  return data && recordOf(data, { is_article: false, id: '', type: '', citycode: '', url: '' })
}
