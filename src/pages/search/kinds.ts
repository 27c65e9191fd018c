import {
  guideConditions,
  searchGuides,
  searchNews,
  searchQuestions,
  type ArticleItem,
  type GuideCondition,
  type Search,
} from '@/api/articles'
import { searchServices } from '@/api/services'
import type { currentCity } from '@/util/city'
import type { ServiceEntry } from '@/util/navigate'

/** The city in which a search looks: the current one when its page was opened. */
export type SearchedCity = ReturnType<typeof currentCity>

/** What a search finds: an entry of a service, an article, or one case of a guide. */
export type Row = Partial<ServiceEntry & ArticleItem & GuideCondition>

export interface Kind {
  key: 'guide' | 'special' | 'server' | 'message' | 'work' | 'ques'
  name: string
  shows: 'guide' | 'services' | 'articles'
  find: (place: SearchedCity, search: Search) => Promise<Row[]>
}

/** The tab that shows a little of every kind. */
export const ALL = 'all'

/** All that a search looks through, in the order in which it is shown. */
export const KINDS: Kind[] = [
  { key: 'guide', name: '指南', shows: 'guide', find: ({ citycode }, { keywords }) => guideConditions(citycode, keywords) },
  { key: 'special', name: '专题', shows: 'services', find: ({ city }, { keywords, page }) => searchServices(city, keywords, '专题', page) },
  { key: 'server', name: '服务', shows: 'services', find: ({ city }, { keywords, page }) => searchServices(city, keywords, '服务', page) },
  { key: 'message', name: '资讯', shows: 'articles', find: ({ city, citycode }, search) => searchNews(city, citycode, search) },
  { key: 'work', name: '办事指南', shows: 'articles', find: ({ citycode }, search) => searchGuides(citycode, search) },
  { key: 'ques', name: '常见问题', shows: 'articles', find: ({ city }, search) => searchQuestions(city, search) },
]

/** The large cities have ranked lists of what people look for, and no guides among the results. */
export const LARGE_CITIES: Record<string, string> = { bj: '北京', sh: '上海', gz: '广州', sz: '深圳' }
