import { openItem, openLink, type ServerItem } from '@/util/navigate'

/** Which parts of the guide the user has opened. */
export const atFirst = () => ({
  allNotices: false,
  tab: 0,
  step: 0,
  /** Position of the open policy, material and answer; none at -1. */
  policy: 0,
  material: 0,
  answer: -1,
  category: 0,
})
export type Sections = ReturnType<typeof atFirst>

/** Opens the path if there is one, else the article, else the address. */
export const goLink = (address: string, article: ServerItem = {}, path = '') => (path ? openLink(path) : openItem(article, address))
