/*
 * Loads what a city's job page shows: two sets of shortcuts and four tabs of news. Each part is a
 * separate reply tied to the same place, so one can fail or arrive late without holding up the
 * others. All requests start when the composable is called, and `ask` repeats them together.
 */
import { announcements, noticeClasses } from '@/api/announcements'
import { jobFairs } from '@/api/fairs'
import { jobFeed } from '@/api/feed'
import { partTimeArticles } from '@/api/jobs'
import { servicesOf } from '@/api/services'
import { useCityReply, type PageCity } from '@/composables/pageCity'
import type { CityRef } from '@/util/city'

/** Shortcuts and news about work in a city, each with its own answer. */
export function useJobNews(place: PageCity) {
  const about = <T>(ask: (city: CityRef) => Promise<T>) => useCityReply(place, 'known', ask)

  const shortcuts = about(({ cityname }) => servicesOf(cityname, '招聘金刚'))
  const tiles = about(({ cityname }) => servicesOf(cityname, '招聘广告'))
  const tabs = {
    最新职位: about(({ cityname }) => jobFeed(cityname)),
    招聘公告: about(async ({ citycode }) => {
      // The notices need the ids of their classes first, so this tab makes two requests in turn.
      // Ids 3 and 8 are sent as "3.8".
      const classid = (await noticeClasses(citycode)).map(({ id }) => id).join('.')
      return announcements(citycode, { classid, pagesize: 4 })
    }),
    专场招聘: about(({ cityname }) => jobFairs(cityname, { size: 3, h5: 1, t: Date.now() })),
    兼职实习: about(({ citycode }) => partTimeArticles(citycode)),
  }
  const blocks = [shortcuts, tiles, ...Object.values(tabs)]
  const ask = () => blocks.forEach(block => void block.ask())
  ask()
  return { shortcuts, tiles, tabs, blocks, ask }
}

export type JobNews = ReturnType<typeof useJobNews>
