import { computed, reactive } from 'vue'
import { hotNews, type ArticleItem } from '@/api/articles'
import { ranking, type RankedRow } from '@/api/search'
import { needed, useReply } from '@/composables/reply'
import type { SearchedCity } from './kinds'

export type RankedEntry = Partial<RankedRow & ArticleItem>

/** The ranked lists of a large city: recommendations, topics, services and news. */
export function useRankedLists({ city, citycode }: SearchedCity) {
  const list = (name: string, find: () => Promise<RankedEntry[]>) => {
    const reply = useReply(async () => (await find()).slice(0, 10))
    void reply.ask()
    return reactive({ name, ...reply, rows: () => needed(reply) })
  }
  const recommended = list('热门推荐', () => ranking(city, 'tuijian'))
  const news = list('热门资讯', () => hotNews(citycode))
  const all = [recommended, list('热门专题', () => ranking(city, 'zhuanti')), list('热门服务', () => ranking(city, 'fuwu')), news]
  /** Lists without rows and lists that have failed get no tab. */
  const offered = computed(() => all.filter(({ data, error }) => (data ? data.length : !error)))
  return { recommended, news, all, offered }
}

export type RankedLists = ReturnType<typeof useRankedLists>
