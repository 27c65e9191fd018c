import { computed, reactive, ref, unref, watch } from 'vue'
import { servicesOf } from '@/api/services'
import { together, useReply } from '@/composables/reply'
import { network, onLoad, onShow, usePage } from '@/platform'
import { currentCity } from '@/util/city'
import { getUrl } from '@/util/request'
import { submitPath } from '@/util/statistics'

/** The services of the current city in categories, by the names that are shown and those that the services know. */
export function useDirectory(categories: Record<string, string>) {
  const page = usePage()
  const { city } = currentCity()
  const parts = Object.entries(categories).map(([name, type]) =>
    reactive({
      name,
      ...useReply(
        () => type,
        type => servicesOf(city, type),
      ),
    }),
  )
  const all = together(parts)
  const disconnected = ref(false)
  /** Every category has answered or failed, though not all of them failed. */
  const loaded = ref(false)

  watch(
    () => parts.every(({ loading }) => !loading) && parts.some(({ data }) => data),
    here => (loaded.value ||= here),
  )

  /** Whether there is a network again; what has failed is asked for by every try of the page. */
  async function ask() {
    disconnected.value = (await page.live(network.type())) === 'none'
  }

  onLoad(() => {
    submitPath()
    void getUrl()
    void all.ask()
  })
  onShow(async () => {
    if ((await page.live(network.type())) === 'none') disconnected.value = true
  })

  return reactive({
    parts,
    loaded,
    /** Missing without a network, and when every category has failed. */
    data: computed(() => (disconnected.value ? undefined : unref(all.data))),
    error: computed(() => disconnected.value || unref(all.error)),
    ask,
  })
}

export type Directory = ReturnType<typeof useDirectory>
