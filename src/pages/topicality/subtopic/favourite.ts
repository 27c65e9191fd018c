import type { Situation } from '@/api/childTopics'
import { addTopic, removeTopic, topicCollected } from '@/api/collects'
import { useSend, wasDone } from '@/composables/page'
import type { PageCity } from '@/composables/pageCity'
import { needed, useReply } from '@/composables/reply'
import { useUser } from '@/composables/user'
import { onShow, statistics, toast } from '@/platform'
import { same, type Id } from '@/util/records'
import { askLogin, loggedIn } from '@/util/session'

const KEPT = '收藏成功，可在我的-我的收藏中查看'

/**
 * Whether the user keeps the topic that is shown, and the star that changes it. A tap before that is known waits for it, and
 * only ever keeps the topic.
 */
export function useTopicFavourite(topicId: () => Id, topic: () => Situation | null | undefined, place: PageCity) {
  /** The id under which it is kept; empty when it isn't. */
  const user = useUser()
  const favourite = useReply(
    () => [topicId(), user.value] as const,
    async ([zt_id, user]) => (user ? topicCollected({ zt_id, cityname: await place.name() }) : ''),
  )
  onShow(favourite.ask)
  const send = useSend()
  /** The user may have gone on to another topic meanwhile. Without an id the next tap asks first. */
  const settle = (zt_id: Id, id: Id | undefined) => void (same(zt_id, topicId()) && (favourite.data.value = id))

  async function collect() {
    const shown = topic()
    if (!loggedIn()) return askLogin()
    if (!shown) return
    const seen = favourite.data.value
    const kept = await send(() => needed(favourite))
    if (kept === undefined) return
    if (kept && !seen) toast(KEPT)
    else if (kept) {
      if (!wasDone(await send(() => removeTopic(kept)))) return
      settle(shown.id, '')
      statistics.report('cancelCollect', { cityname: place.cityname })
      toast('取消收藏')
    } else {
      const added = await send(async () => addTopic({ name: shown.name, zt_id: shown.id, ...(await place.known()) }))
      if (added) settle(shown.id, added.id)
      if (!wasDone(added)) return
      statistics.report('collect', { cityname: place.cityname })
      toast(KEPT)
    }
  }

  return { kept: favourite.data, collect }
}
