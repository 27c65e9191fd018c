import { computed, reactive, ref } from 'vue'
import { servicesOf } from '@/api/services'
import { network, onLoad, onShow, usePage } from '@/platform'
import { currentCity } from '@/util/city'
import { useReply } from '@/util/reply'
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
  const allFailed = computed(() => parts.every(({ error }) => error))
  const disconnected = ref(false)
  /** Every category has answered or failed, though not all of them failed. */
  const loaded = ref(false)

  async function load() {
    await page.live(getUrl())
    await Promise.all(parts.map(({ ask }) => ask()))
    loaded.value = !allFailed.value
  }
  async function refresh() {
    disconnected.value = (await page.live(network.type())) === 'none'
    if (!disconnected.value) await load()
  }

  onLoad(() => {
    submitPath()
    void load()
  })
  onShow(async () => {
    if ((await page.live(network.type())) === 'none') disconnected.value = true
  })

  return reactive({ parts, loaded, refresh, offline: computed(() => disconnected.value || allFailed.value) })
}

export type Directory = ReturnType<typeof useDirectory>
