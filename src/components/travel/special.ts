import { computed, shallowRef, watch } from 'vue'
import { specialAreas, specialPolicy, type SpecialArea, type SpecialAreas } from '@/api/policy'
import { useReply } from '@/composables/reply'
import { same } from '@/util/records'
import { questionOf, type Travel } from './trip'

/** The kind of rules for a traveller. `undefined` while it is unknown. */
type Holding = 'ordinary' | 'special' | 'forbidden' | undefined
const KINDS: Holding[] = ['ordinary', 'special', 'forbidden']

const ANY: SpecialArea = { id: 0, area: '请选择' }
const NONE: SpecialArea = { id: -1, area: '以上全不是' }

interface Selection {
  holding: Holding
  /** The areas to choose from. Empty if no area of the departure has its own rules. */
  choices: SpecialArea[]
  at: number
  /** The traveller comes from none of these areas, but only people from there may leave. */
  elsewhere: boolean
}
export const NOTHING: Selection = { holding: undefined, choices: [], at: 0, elsewhere: false }

/** The selection when the areas have come: the only area if that is the whole city, else the area of the traveller's district. */
export function firstSelection({ remark, data }: SpecialAreas, districts: string[]): Selection {
  const holding = KINDS[remark ?? -1]
  if (!holding || !data) return { ...NOTHING, holding }
  const isWhole = data.length === 1 && ['全市', '全省'].includes(data[0]!.area)
  const compared = holding === 'forbidden' ? data.slice(0, 1) : data
  const own = isWhole ? 0 : compared.findIndex(({ area }) => districts.includes(area))
  return {
    ...NOTHING,
    // If there are areas to choose from, a ban is only for travellers from none of them, so the user has to choose first.
    holding: isWhole ? 'special' : holding === 'forbidden' ? undefined : holding,
    choices: [...(own < 0 ? [ANY] : []), ...data, NONE],
    at: Math.max(own, 0),
  }
}

export function select(selection: Selection, at: number, leaving: string): Selection {
  const { id } = selection.choices[at]!
  if (same(id, ANY.id)) return { ...selection, at }
  if (!same(id, NONE.id)) return { ...selection, at, holding: 'special', elsewhere: false }
  return leaving === '禁止出城' ? { ...selection, at, holding: 'forbidden', elsewhere: true } : { ...selection, at, holding: 'ordinary' }
}

/** The areas of a trip's departure that have rules of their own, and the rules of the selected one. */
export function useSpecialAreas({ trip, policy }: Travel) {
  const areas = useReply(() => questionOf(trip.value), specialAreas)
  const selection = shallowRef(NOTHING)
  const id = computed(() => selection.value.choices[selection.value.at]?.id ?? ANY.id)
  const rules = useReply(
    () => id.value,
    async id => (same(id, ANY.id) || same(id, NONE.id) ? null : specialPolicy(id)),
  )
  void rules.ask()
  watch(
    areas.data,
    answer => {
      const { from, to } = trip.value
      selection.value = answer ? firstSelection(answer, [from.district, to?.district ?? '']) : NOTHING
    },
    { flush: 'sync' },
  )
  return {
    areas,
    selection,
    id,
    rules,
    choose: (at: number) => (selection.value = select(selection.value, at, policy.value?.chucheng ?? '')),
  }
}

export type Special = ReturnType<typeof useSpecialAreas>
