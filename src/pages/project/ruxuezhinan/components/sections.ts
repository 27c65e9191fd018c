import { openItem, openLink, type ServerItem } from '@/util/navigate'

/** What a resident has opened in the sections of the guide. */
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

/** A path comes before an article, and an article before an address. */
export const goLink = (address: string, article: ServerItem = {}, path = '') => (path ? openLink(path) : openItem(article, address))
