import { recordOf } from '@/util/records'
import { request } from '@/util/request'

export interface CheckedLink {
  is_article: boolean
  id: string | number
  type: string
  citycode: string
  url: string
}

/** Asks whether a web link is one of the app's own articles. The service wants the scheme with "__" in place of "//". */
export async function checkLink(link: string, citycode: string): Promise<CheckedLink | undefined> {
  const marked = link.replace('http://', 'http:__').replace('https://', 'https:__')
  const reply = await request('zhuanti.php', { action: 'check_link', citycode, link: marked })
  return reply.data?.data && recordOf(reply.data.data, { is_article: false, id: '', type: '', citycode: '', url: '' })
}
