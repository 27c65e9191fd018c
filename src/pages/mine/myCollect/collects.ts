import { computed } from 'vue'
import { guideCollects, removeGuide, removeTopic, topicCollects } from '@/api/collects'
import { useSend, wasDone } from '@/composables/page'
import { useReply } from '@/composables/reply'
import { useUser } from '@/composables/user'
import { open, statistics } from '@/platform'
import type { Id } from '@/util/records'

/** Something of a city that the user keeps, with what can be done with it. */
export interface CityRow {
  id: Id
  cityname: string
  title: string
  /** What its menu is headed with. */
  heading: string
  open: () => unknown
  /** Answers whether it is gone. */
  remove: () => Promise<unknown>
}

/** Steps of work guides. */
export function useGuides() {
  const send = useSend()
  const user = useUser()
  const reply = useReply(() => user.value, guideCollects)
  const guides = reply.data

  const data = computed(() =>
    guides.value?.map((guide): CityRow => ({
      id: guide.id,
      cityname: guide.cityname,
      title: guide.name + guide.title,
      heading: guide.title,
      open: () => open('pages/work-strategy/index/index', { name: guide.name, id: guide.title_id, cityname: guide.cityname }),
      async remove() {
        const outcome = await send(() => removeGuide(guide.id))
        if (outcome?.unsure) void reply.ask()
        const removed = wasDone(outcome)
        if (removed) guides.value = guides.value?.filter(other => other !== guide)
        return removed
      },
    })),
  )
  return { ...reply, data }
}

/** Child topics. */
export function useTopics() {
  const send = useSend()
  const user = useUser()
  const reply = useReply(() => user.value, topicCollects)
  const topics = reply.data

  const data = computed(() =>
    topics.value?.map((topic): CityRow => ({
      id: topic.id,
      cityname: topic.cityname,
      title: topic.name,
      heading: topic.name,
      open: () => open('pages/topicality/subtopic/subtopic', { id: topic.zt_id, city: topic.citycode }),
      async remove() {
        const outcome = await send(() => removeTopic(topic.id))
        if (outcome?.unsure) void reply.ask()
        const removed = wasDone(outcome)
        if (removed) {
          topics.value = topics.value?.filter(other => other !== topic)
          statistics.report('cancelCollect', { cityname: topic.cityname })
        }
        return removed
      },
    })),
  )
  return { ...reply, data }
}
