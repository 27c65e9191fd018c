import { onScopeDispose } from 'vue'
import { testingSiteGroups, testingTopic } from '@/api/testing'
import { nearestTestingSite } from '@/api/testingSites'
import { useReply } from '@/composables/reply'
import { toast } from '@/platform'
import type { CityRef } from '@/util/city'
import { Geolocation } from '@/util/location'
import { openFor } from '@/util/navigate'

/** Where the phone is; whoever is still there hears when it can't be found out. No other try brings what the user doesn't tell. */
function position() {
  let gone = false
  onScopeDispose(() => (gone = true))
  return Geolocation().catch(() => void (gone || toast('获取地址失败，将导致部分功能不可用')))
}

/** What a city tells about tests, and the site that is nearest to the user. Where `key` isn't the city's code, `code` has it. */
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
    /** Its name; empty where there is none, and without a position. */
    nearest: about(async citycode => (await nearestTestingSite(citycode, await here))?.network ?? ''),
  }
}
export type Testing = ReturnType<typeof useTesting>

/** Looks for sites of the city shown, by words or by one of the finder's tags. */
export const openFinder = (city: CityRef, wanted: { keywords?: string; tag?: number } = {}) =>
  openFor('pages/project/hesuanjiance/jiancedidian/jiancedidian', city, wanted)
