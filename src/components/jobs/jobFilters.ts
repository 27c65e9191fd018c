import { computed, ref } from 'vue'
import { areas } from '@/api/cities'
import { recruitmentCities } from '@/api/recruiting'
import { useReply } from '@/composables/reply'
import type { ChipGroup, ChosenChips } from '../ChipSheet.vue'

/** A filter for notices, which has no effect on a search for jobs. */
const NEVER_SENT = 'job_time'

/**
 * The filters for a list of jobs: the districts of the city, and the groups that the service describes. Send `fields` with every search.
 * `given` are filters from the page's address. They count as chosen, even if no group has their name.
 */
export function useJobFilters(citycode: () => string, given: Record<string, string> = {}) {
  const cities = useReply(recruitmentCities)
  const districts = useReply(citycode, async code => (code ? areas(code) : []))

  const groups = computed<ChipGroup[]>(() =>
    (cities.data.value?.filters ?? [])
      .filter(({ name }) => name !== NEVER_SENT)
      .map(({ name, title, item }) => ({ name, title, options: item })),
  )
  const selectOptions = ref<Record<string, string | number>>(given)
  const choices = computed<ChosenChips>({
    get: () =>
      Object.fromEntries(
        groups.value.flatMap(({ name }) => (Number(selectOptions.value[name]) ? [[name, [Number(selectOptions.value[name])]]] : [])),
      ),
    set: chosen => (selectOptions.value = Object.fromEntries(Object.entries(chosen).map(([name, [at]]) => [name, at!]))),
  })
  const count = computed(() => Object.keys(choices.value).length)

  const areaGroups = computed<ChipGroup[]>(() => [
    { name: 'area', options: (districts.data.value ?? []).map(({ cityname }) => cityname), several: true },
  ])
  const areaChoice = ref<ChosenChips>({})
  const work_areaid = computed(() => (areaChoice.value.area ?? []).map(at => districts.data.value?.[at]?.id).join('.'))

  const fields = computed(() => {
    const { [NEVER_SENT]: _, ...sent } = selectOptions.value
    return { work_areaid: work_areaid.value, ...sent }
  })

  function ask() {
    void cities.ask()
    void districts.ask()
  }
  return { cities, groups, choices, count, areaGroups, areaChoice, fields, ask }
}
