import { computed, reactive, ref, unref } from 'vue'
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

  async function load() {
    await page.live(getUrl())
    await all.ask()
    loaded.value = Boolean(unref(all.data))
  }
  async function ask() {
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
