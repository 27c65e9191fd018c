import type { Situation } from '@/api/childTopics'
import { addTopic, removeTopic, topicCollected } from '@/api/collects'
import { useSend } from '@/composables/page'
import type { usePageCity } from '@/composables/pageCity'
import { useReply } from '@/composables/reply'
import { onShow, statistics, toast } from '@/platform'
import { same, type Id } from '@/util/records'
import { askLogin, loggedIn } from '@/util/session'

/** Whether the user keeps the topic that is shown, and the star that changes it. */
export function useTopicFavourite(topicId: () => Id, topic: () => Situation | null | undefined, place: ReturnType<typeof usePageCity>) {
  const { data: collect_id, ask } = useReply(topicId, async zt_id =>
    loggedIn() ? topicCollected({ zt_id, cityname: await place.name() }) : undefined,
  )
  onShow(ask)
  const send = useSend()
  /** The user may have gone on to another topic meanwhile. */
  const settle = (zt_id: Id, id?: Id) => void (same(zt_id, topicId()) && (collect_id.value = id))

  async function collect() {
    const shown = topic()
    if (!loggedIn()) return askLogin()
    if (!shown) return
    const kept = collect_id.value
    if (kept) {
      if (!(await send(() => removeTopic(kept)))) return
      settle(shown.id)
      statistics.report('cancelCollect', { cityname: place.cityname })
      toast('取消收藏')
    } else {
      const added = await send(async () => addTopic({ name: shown.name, zt_id: shown.id, ...(await place.known()) }))
      if (!added) return
      settle(shown.id, added)
      statistics.report('collect', { cityname: place.cityname })
      toast('收藏成功，可在我的-我的收藏中查看')
    }
  }

  return { kept: collect_id, collect }
}
