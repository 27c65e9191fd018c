import type { FeedCard } from '@/api/feed'
import { latestGuides, olderGuides } from '@/api/tour'
import { useCityList, type PageCity } from '@/composables/pageCity'
import { daysAgo } from '@/util/time'

const day = (days: number) => daysAgo(days).replaceAll('-', '')

/** The articles of official accounts, week by week. */
export function useGuides(place: PageCity) {
  let account = ''
  return useCityList<'code', FeedCard>(
    place,
    'code',
    async (citycode, _, week) => {
      const found = week === 1 ? await latestGuides(citycode) : await olderGuides(citycode, account, day(7 * (week - 1)), day(7 * week - 1))
      if (week === 1) account = found.account
      return found.cards
    },
    { ended: reply => !reply.length || !account },
  )
}
