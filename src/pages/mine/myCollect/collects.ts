import { computed } from 'vue'
import type { Outcome } from '@/api/ask'
import { guideCollects, removeGuide, removeTopic, topicCollects } from '@/api/collects'
import { useReply } from '@/composables/reply'
import { useSend, wasDone } from '@/composables/send'
import { useUser } from '@/composables/user'
import { open, statistics } from '@/platform'
import type { Id } from '@/util/records'

/** A guide or a topic of a city that the user keeps, with its actions. */
export interface CityRow {
  id: Id
  cityname: string
  title: string
  /** The heading of its menu. */
  heading: string
  open: () => unknown
  /** Returns whether it has been removed. */
  remove: () => Promise<unknown>
}

function useRows<T extends Pick<CityRow, 'id' | 'cityname'>>(
  ask: () => Promise<T[]>,
  drop: (id: Id) => Promise<Outcome>,
  rowOf: (kept: T) => Pick<CityRow, 'title' | 'heading' | 'open'>,
  dropped?: (kept: T) => void,
) {
  const send = useSend()
  const user = useUser()
  const reply = useReply(() => user.value, ask)

  async function remove(kept: T) {
    if (!wasDone(await send(() => drop(kept.id)), reply.ask)) return false
    reply.data.value = reply.data.value?.filter(other => other !== kept)
    dropped?.(kept)
    return true
  }
  const data = computed(() =>
    reply.data.value?.map((kept): CityRow => ({ id: kept.id, cityname: kept.cityname, ...rowOf(kept), remove: () => remove(kept) })),
  )
  return { ...reply, data }
}

/** The steps of work guides that the user keeps. */
export const useGuides = () =>
  useRows(guideCollects, removeGuide, ({ name, title, title_id: id, cityname }) => ({
    title: name + title,
    heading: title,
    open: () => open('pages/work-strategy/index/index', { name, id, cityname }),
  }))

/** The topics that the user keeps. */
export const useTopics = () =>
  useRows(
    topicCollects,
    removeTopic,
    ({ name, zt_id: id, citycode: city }) => ({
      title: name,
      heading: name,
      open: () => open('pages/topicality/subtopic/subtopic', { id, city }),
    }),
    ({ cityname }) => statistics.report('cancelCollect', { cityname }),
  )
