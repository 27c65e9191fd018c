import { computed, reactive, ref, shallowRef } from 'vue'
import { columnsOf, type ArticleItem, type Column, type ListSite } from '@/api/articles'
import { cityList } from '@/api/cities'
import { namedCity } from '@/composables/pageCity'
import { needed, untilEmpty, useList, useReply } from '@/composables/reply'
import { usePage } from '@/platform'
import { currentCity } from '@/util/city'
import type { Id } from '@/util/records'

/** The id, the type and the city in the page's address. */
export function useSite() {
  const page = usePage()
  const { id = '', type = '' } = page.query
  const site = reactive<ListSite>({ type, city: namedCity(page.query.city) || currentCity().citycode, cityname: '' })

  /** The name stays empty if the city list doesn't have the city. */
  const cities = useReply(() => cityList(), {
    follow: ({ allcity }) => void (site.cityname = allcity.find(({ citycode }) => citycode === site.city)?.cityname ?? ''),
  })
  /** Gives `site` once the city's name is known. */
  async function named() {
    await needed(cities)
    return site
  }
  return { id, site, named }
}

/**
 * A list of articles that classes and columns can narrow. `ask` loads one page of the tapped section. Before the first tap, `section` is
 * undefined: then the list shows what the page was opened for.
 */
export function useSections(site: ListSite, ask: (section: Id | undefined, page: number) => Promise<ArticleItem[]>, size = 15) {
  const page = usePage()
  const tapped = shallowRef<Column>()
  const taps = ref(0)
  const list = useList(
    () => taps.value,
    (_, page) => ask(tapped.value?.id, page),
    untilEmpty(size),
  )

  /** The class or category whose columns are shown above the list. */
  const parent = ref<Id>()
  const below = useReply(
    () => parent.value,
    async parent => (parent ? columnsOf(site, parent) : []),
  )
  void below.ask()

  /** Every tap loads a new list, also a tap on the current section. */
  function choose(section?: Column) {
    tapped.value = section
    taps.value++
    page.scrollTo(0)
  }

  /** Chooses a class or category together with its columns. */
  function enter(section?: Column) {
    parent.value = section?.id
    choose(section)
  }

  return reactive({ list, tapped, parent, below, columns: computed(() => below.data.value ?? []), choose, enter })
}

export type Sections = ReturnType<typeof useSections>
