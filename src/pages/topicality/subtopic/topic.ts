import { computed, ref, shallowRef, watch } from 'vue'
import { childrenOf, childTopic, parentTopic, recommended, type ParentTopic, type Sibling, type Situation } from '@/api/childTopics'
import { topicServices } from '@/api/services'
import { refreshWith, useOffline } from '@/composables/page'
import { useCityReply, usePageCity } from '@/composables/pageCity'
import { useReply, type Reply } from '@/composables/reply'
import { TOPIC_NEWS, useSubscription } from '@/composables/subscription'
import { useVisit } from '@/composables/visit'
import { onLoad, statistics, storage, usePage } from '@/platform'
import { setCity } from '@/util/city'
import type { ServiceEntry } from '@/util/navigate'
import { same, type Id } from '@/util/records'
import { submitPath } from '@/util/statistics'

/**
 * Loads one situation of a topic, and the others beside it. If the user chooses a situation that has nothing but one service, `onlyTool`
 * gets that service.
 */
export function useTopic(onlyTool: (tool: ServiceEntry) => void) {
  const page = usePage()
  const place = usePageCity()

  const id = ref<Id>(page.query.id ?? '')
  const topic = useCityReply(place, 'code', (citycode, id) => childTopic(id, citycode), {
    key: () => id.value,
    follow(found) {
      if (!found) return
      const isUnderWay = !last.value && same(found.pid, handed?.pid)
      last.value = found
      page.title = found.name
      if (!isUnderWay) void parent.ask()
      void siblings.ask()
      void tools.ask()
    },
  })
  /** The last situation. The parts around it stay on the page while another one loads. */
  const last = shallowRef<Situation>()
  /** The situations, if the topic's own page has opened this one. It has them already. */
  const handed = storage.take('situations')
  const parent: Reply<ParentTopic> = useReply(() => parentTopic((last.value ?? handed!).pid), { follow: () => articles.ask() })
  const siblings = useReply(() => childrenOf(last.value!.pid), {
    follow: () => statistics.report('F_C_count', { title: last.value!.name, type: 'child' }),
  })
  const articles = useCityReply(place, 'code', citycode =>
    parent.data.value && !same(parent.data.value.classid, 0) ? recommended(parent.data.value, citycode) : [],
  )
  const tools = useCityReply(place, 'name', cityname => (topic.data.value ? topicServices(cityname, topic.data.value.name) : []), {
    key: () => id.value,
    follow(services) {
      if (chosen && page.showing && services.length === 1 && !topic.data.value?.tabs.length) onlyTool(services[0]!)
    },
  })

  const news = useSubscription(() => last.value && { name: last.value.name, cityname: place.cityname, id: last.value.id }, TOPIC_NEWS)
  const visit = useVisit('子总专题', () => {
    const { name = '', id = '', pid = '' } = topic.data.value ?? {}
    return { cityname: place.cityname, title: name, kid: id, pid, is_sub: news.offered }
  })

  /** The user has chosen a situation on this page. */
  let chosen = false

  function choose(sibling: Sibling) {
    chosen = true
    if (same(sibling.id, id.value)) return topic.renew()
    visit.send()
    visit.restart()
    id.value = sibling.id
  }

  watch(
    () => ({ cityname: place.cityname, citycode: place.citycode }),
    city => city.cityname && city.citycode && setCity(city),
    { immediate: true },
  )

  onLoad(() => {
    submitPath()
    statistics.report('F_C_count', { title: page.query.title, type: 'all' })
    void topic.ask()
    if (handed) void parent.ask()
  })
  const { offline, refresh } = useOffline(() => {
    chosen = false
    topic.renew()
  })
  refreshWith(refresh)

  return {
    place,
    id,
    offline,
    refresh,
    topic,
    last,
    parent: parent.data,
    /** Until the others have come, only the current one is shown. */
    siblings: computed(() => siblings.data.value ?? handed?.siblings ?? (last.value ? [last.value] : [])),
    /** `undefined` while they load. */
    tools: computed(() => (tools.loading.value ? undefined : (tools.data.value ?? []))),
    articles: computed(() => articles.data.value ?? []),
    news,
    choose,
  }
}
