import { computed, ref } from 'vue'
import { companies, companyOptions } from '@/api/companies'
import { companyTags, explanation, industries, type Tag } from '@/api/recruiting'
import type { ChipGroup, ChosenChips } from '@/components/ChipSheet.vue'
import { useCityList, useCityReply, type PageCity } from '@/composables/pageCity'
import { together, untilCount, useReply } from '@/composables/reply'
import { onLoad, onShow, storage, usePage } from '@/platform'
import { same } from '@/util/records'

interface Answer {
  name: string
  /** The value that the search needs. */
  id: string
}

const plain = (names: string[] = []): Answer[] => names.map(name => ({ name, id: name }))

/** The companies of a city, with their filters. */
export function useCompanies(place: PageCity) {
  const page = usePage()
  const options = useReply(companyOptions)
  const trades = useReply(industries)
  /**
   * The id of a tag in the page's address or from another page. It filters the list at once. As soon as the tags have come, it is a normal
   * choice.
   */
  const named = ref('')
  const tags = useCityReply(place, 'name', cityname => companyTags(cityname), { follow: choose })
  const visited = useReply(() => explanation('实地考察'))

  const filters = computed(() =>
    [
      { field: 'first_industry_id', title: '行业类型', answers: trades.data.value ?? [] },
      { field: 'tag_id', title: '靠谱标签', answers: tags.data.value ?? [] },
      { field: 'financing', title: '融资阶段', answers: plain(options.data.value?.financing) },
      { field: 'scale', title: '公司规模', answers: plain(options.data.value?.scale) },
    ].filter(({ answers }) => answers.length),
  )
  const groups = computed<ChipGroup[]>(() =>
    filters.value.map(({ field, title, answers }) => ({ name: field, title, options: ['不限', ...answers.map(({ name }) => name)] })),
  )
  const choices = ref<ChosenChips>({})
  const chosen = computed(() =>
    filters.value.flatMap(({ field, answers }) => {
      const answer: Answer | undefined = answers[(choices.value[field]?.[0] ?? 0) - 1]
      return answer ? [{ field, ...answer }] : []
    }),
  )
  function drop(field: string) {
    const { [field]: _, ...others } = choices.value
    choices.value = others
  }

  const keyword = ref('')
  const list = useCityList(place, 'code', (citycode, query, page) => companies(citycode, page, query), {
    ...untilCount,
    key: () => {
      const answers = Object.fromEntries(chosen.value.map(({ field, id }) => [field, id]))
      return { keyword: keyword.value, ...answers, ...(named.value && { tag_id: named.value }) }
    },
  })

  function choose(known: Tag[]) {
    const at = known.findIndex(({ id }) => same(id, named.value))
    if (at >= 0) choices.value = { ...choices.value, tag_id: [at + 1] }
    named.value = ''
  }
  const left = () => String(storage.take('zpCompanyId') ?? '')
  onLoad(() => {
    const kept = left()
    named.value = page.query.id || kept
    for (const { ask } of [options, trades, tags, visited]) void ask()
    void list.restart()
  })
  onShow(() => {
    const id = left()
    if (!id) return
    named.value = id
    if (tags.data.value) choose(tags.data.value)
  })

  return { keyword, groups, choices, chosen, drop, visited, list, filtering: together([options, trades, tags]) }
}
