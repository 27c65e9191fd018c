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

/** The city of a search: the one that was current when the search page was opened. */
export type SearchedCity = ReturnType<typeof currentCity>

/** One result: an entry of a service, an article, or a case of a guide. */
export type Row = Partial<ServiceEntry & ArticleItem & GuideCondition>

export interface Kind {
  key: 'guide' | 'special' | 'server' | 'message' | 'work' | 'ques'
  name: string
  shows: 'guide' | 'services' | 'articles'
  find: (place: SearchedCity, search: Search) => Promise<Row[]>
}

/** The tab with a few results of every kind. */
export const ALL = 'all'

/** All kinds of results, in the order in which they are shown. */
export const KINDS: Kind[] = [
  { key: 'guide', name: '指南', shows: 'guide', find: ({ citycode }, { keywords }) => guideConditions(citycode, keywords) },
  { key: 'special', name: '专题', shows: 'services', find: ({ city }, { keywords, page }) => searchServices(city, keywords, '专题', page) },
  { key: 'server', name: '服务', shows: 'services', find: ({ city }, { keywords, page }) => searchServices(city, keywords, '服务', page) },
  { key: 'message', name: '资讯', shows: 'articles', find: ({ city, citycode }, search) => searchNews(city, citycode, search) },
  { key: 'work', name: '办事指南', shows: 'articles', find: ({ citycode }, search) => searchGuides(citycode, search) },
  { key: 'ques', name: '常见问题', shows: 'articles', find: ({ city }, search) => searchQuestions(city, search) },
]

/** The search page has ranked lists for these cities, and shows no guides among the results. */
export const LARGE_CITIES: Record<string, string> = { bj: '北京', sh: '上海', gz: '广州', sz: '深圳' }
