/*
 * Keeps the state of a job search: the words, the chosen filters and the list they lead to. The
 * lists of tags, trades and positions offer the choices, and the ids of the chosen ones go into
 * the key of the job list. The page's address can preset the words and a kind of company.
 */
import { computed, ref, shallowRef, watch } from 'vue'
import { searchJobs } from '@/api/jobs'
import { companyTags, industries, positionTree, type Category, type Tag } from '@/api/recruiting'
import { useJobFilters } from '@/components/jobs/jobFilters'
import { useCityList, useCityReply, type PageCity } from '@/composables/pageCity'
import { useReply } from '@/composables/reply'
import { onLoad, usePage } from '@/platform'
import { setCity } from '@/util/city'
import { same } from '@/util/records'

/** A search for jobs in a city, by words and filters. All requests begin at once. */
export function useJobSearch(place: PageCity) {
  const page = usePage()
  const keywords = ref(page.query.keywords ?? '')
  const filters = useJobFilters(() => place.citycode)
  // Stays undefined until the cities have loaded or if none has this name. The watcher then leaves
  // the current city alone.
  const city = computed(() => filters.cities.data.value?.info.find(({ cityname }) => cityname === place.cityname))
  watch(city, found => found && setCity(found))

  /** A kind of company in the address filters the list at once. Its name comes with `tags`. */
  const type = shallowRef<Tag | undefined>(page.query.id ? { id: page.query.id, name: '', content: '' } : undefined)
  const tags = useCityReply(place, 'name', cityname => companyTags(cityname), {
    // Swaps the bare id from the address for the full tag. The id stays the same, so `tag_id` does
    // too. An id that isn't among the tags clears the filter.
    follow: known => void (type.value = known.find(({ id }) => same(id, type.value?.id))),
  })
  const trades = useReply(industries)
  const positions = useReply(positionTree)

  const trade = shallowRef<Category>()
  const position = shallowRef<Category>()

  const list = useCityList(place, 'code', (citycode, query, page) => searchJobs(citycode, page, 20, query), {
    key: () => ({
      keywords: keywords.value,
      industry_id: trade.value?.id ?? '',
      post_id: position.value?.id ?? '',
      tag_id: type.value?.id ?? '',
      ...filters.fields.value,
    }),
  })

  onLoad(() => {
    filters.ask()
    for (const { ask } of [tags, trades, positions]) void ask()
    void list.restart()
  })

  return { keywords, filters, tags, trades, positions, type, trade, position, list }
}

export type JobSearch = ReturnType<typeof useJobSearch>
