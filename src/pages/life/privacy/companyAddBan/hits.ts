import { computed, ref, watch } from 'vue'
import { findCompanies, type FoundCompany } from '@/api/privacy'
import { useReply } from '@/composables/reply'
import { useSeeker } from '@/composables/seeker'
import { usePage } from '@/platform'

const PAUSE = 600

/** Searches for companies while the user types a name. At first, all results are chosen. */
export function useHits() {
  const page = usePage()
  const keywords = ref('')
  const asked = ref('')
  const me = useSeeker()
  const comList = useReply(
    () => [asked.value, me.id] as const,
    async ([name]) => (name ? (await findCompanies(name)).map(hit => ({ ...hit, choosed: !hit.shield_id })) : []),
  )

  let timeId: ReturnType<typeof setTimeout> | undefined
  watch(keywords, text => {
    clearTimeout(timeId)
    const name = text.trim()
    if (name === asked.value) return
    asked.value = '' // the old results belong to another name
    if (name) timeId = page.after(PAUSE, () => (asked.value = name))
  })
  void comList.ask()

  const free = computed(() => (comList.data.value ?? []).filter(({ shield_id }) => !shield_id))
  const chosen = computed(() => free.value.filter(({ choosed }) => choosed))
  const isAllChosen = computed(() => Boolean(chosen.value.length) && chosen.value.length === free.value.length)

  const chooseItem = (hit: Hit) => void (hit.shield_id || (hit.choosed = !hit.choosed))
  function chooseAll() {
    const all = !isAllChosen.value
    for (const hit of free.value) hit.choosed = all
  }
  /** The user is still typing, so the search hasn't begun. */
  const waits = computed(() => Boolean(keywords.value.trim()) && !asked.value)
  return { keywords, comList, waits, chosen, isAllChosen, chooseItem, chooseAll }
}

export type Hit = FoundCompany & { choosed: boolean }
