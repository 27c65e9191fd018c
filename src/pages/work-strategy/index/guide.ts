import { computed, ref, watch } from 'vue'
import { guideTools, inGuideCity, workGuide } from '@/api/workGuides'
import { useCityReply, usePageCity } from '@/composables/pageCity'
import { useReply } from '@/composables/reply'
import { useVisit } from '@/composables/visit'
import { statistics, usePage } from '@/platform'
import type { CityRef } from '@/util/city'
import { same } from '@/util/records'
import { submitPath } from '@/util/statistics'

/** Loads the guide to a service in a city, and shows one of its cases. */
export function useWorkGuide() {
  const { name: slug = '', id } = usePage().query
  const name = slug || '身份证'
  const place = usePageCity()

  const guide = useCityReply(place, 'code', citycode => inGuideCity({ ...place, citycode }, city => workGuide(city, name)))
  const cityname = computed(() => guide.data.value?.cityname ?? place.cityname)
  const steps = computed(() => guide.data.value?.found ?? [])

  const position = ref(0)
  const step = computed(() => steps.value[position.value])
  const tools = useReply(
    () => [cityname.value, step.value?.name],
    async ([city = '', caseName]) => (caseName ? guideTools(city, name + caseName) : []),
  )

  const visit = useVisit('结构化页面', () => ({
    cityname: cityname.value,
    title: step.value?.name ?? '',
    kid: step.value?.id ?? '',
    pid: step.value?.pid ?? '',
    slug,
  }))

  /** The case in the page's address. It counts only for the first guide. */
  let wanted = id
  watch(guide.data, now => {
    if (!now) return
    position.value = Math.max(
      0,
      now.found.findIndex(step => same(step.id, wanted)),
    )
    wanted = undefined
    statistics.report('workStrategy', { name: `${name}&city=${now.cityname}` })
    visit.restart()
  })

  submitPath()
  void tools.ask()
  void guide.ask()

  function choose(at: number) {
    if (at === position.value) return
    visit.send()
    position.value = at
    visit.restart()
  }

  function move(city: CityRef) {
    visit.send()
    position.value = 0
    place.choose(city)
  }

  return { name, place, cityname, guide, steps, position, step, tools, choose, move }
}
