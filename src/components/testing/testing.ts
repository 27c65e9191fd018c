import { onScopeDispose } from 'vue'
import { testingSiteGroups, testingTopic } from '@/api/testing'
import { nearestTestingSite } from '@/api/testingSites'
import { useReply } from '@/composables/reply'
import { toast } from '@/platform'
import type { CityRef } from '@/util/city'
import { Geolocation } from '@/util/location'
import { openFor } from '@/util/navigate'

/**
 * The position of the phone. If the phone can't find it, a toast says so, unless the component is gone. 再试一次 doesn't ask for it again,
 * because a user who has refused it would refuse it again.
 */
function position() {
  let gone = false
  onScopeDispose(() => (gone = true))
  return Geolocation().catch(() => void (gone || toast('获取地址失败，将导致部分功能不可用')))
}

/**
 * Loads all about tests in a city, and the nearest test site. `key` is the code of the city. If it is something else, `code` gives the
 * code.
 */
export function useTesting(key: () => string, code = async () => key()) {
  const about = <T>(ask: (citycode: string) => Promise<T>) => {
    const reply = useReply(key, async () => ask(await code()))
    void reply.ask()
    return reply
  }
  const here = position()
  return {
    topic: about(testingTopic),
    groups: about(testingSiteGroups),
    /** The name of the nearest site. Empty if there is none, and without a position. */
    nearest: about(async citycode => (await nearestTestingSite(citycode, await here))?.network ?? ''),
  }
}
export type Testing = ReturnType<typeof useTesting>

/** Opens the finder for test sites in this city, with a search text or one of the finder's tags. */
export const openFinder = (city: CityRef, wanted: { keywords?: string; tag?: number } = {}) =>
  openFor('pages/project/hesuanjiance/jiancedidian/jiancedidian', city, wanted)
