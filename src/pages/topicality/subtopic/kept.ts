import type { Situation } from '@/api/childTopics'
import { addTopic, removeTopic, topicCollected } from '@/api/collects'
import { useKeeping } from '@/composables/keeping'
import type { PageCity } from '@/composables/pageCity'
import { useUser } from '@/composables/user'
import { statistics } from '@/platform'
import type { Id } from '@/util/records'
import { askLogin, loggedIn } from '@/util/session'

/** The star that keeps the topic on the page. */
export function useKeptTopic(topicId: () => Id, topic: () => Situation | null | undefined, place: PageCity) {
  const user = useUser()
  return useKeeping({
    user: () => user.value,
    thing: () => ({ zt_id: topicId(), city: place.key }),
    may: () => (loggedIn() ? topic() : void askLogin()),
    check: async ({ zt_id }) => topicCollected({ zt_id, cityname: await place.name() }),
    add: async ({ zt_id }) => addTopic({ name: topic()!.name, zt_id, ...(await place.known()) }),
    remove: async (_, kept) => removeTopic(await kept()),
    words: ['收藏成功，可在我的-我的收藏中查看', '取消收藏'],
    changed: kept => statistics.report(kept ? 'collect' : 'cancelCollect', { cityname: place.cityname }),
  })
}
