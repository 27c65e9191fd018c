import { computed, ref, shallowRef, watch } from 'vue'
import { cityEvents, citySights, type EventBanner, type Month } from '@/api/events'
import type { PageCity } from '@/composables/pageCity'
import { useReply } from '@/composables/reply'
import { toast, usePage } from '@/platform'
import { same } from '@/util/records'

const ALL_EVENTS = '全部活动'

/** The events of a city: a month, a category and words of the title. */
export function useEvents(place: PageCity) {
  const months = shallowRef<Month[]>([])
  const categories = shallowRef([ALL_EVENTS])
  const mon = ref('')
  const category = ref(ALL_EVENTS)
  const text = ref('')

  /** The pictures of a month stay while its events are filtered. Otherwise the search field would jump. */
  const pictures = shallowRef<{ of: string; banners: EventBanner[] }>({ of: '', banners: [] })

  const asked = shallowRef({ city: '', mon: '', active: '', huodong: '' })
  const found = useReply(
    () => asked.value,
    async ({ mon, active, huodong }) => cityEvents({ citycode: await place.code(), mon, active, huodong }),
    {
      follow({ banners }) {
        const of = `${asked.value.city} ${asked.value.mon}`
        if (banners.length || of !== pictures.value.of) pictures.value = { of, banners }
      },
    },
  )
  /** Loads the months and categories. The events can load only after them. */
  const frame = useReply(async () => cityEvents({ citycode: await place.code(), mon: '', active: '', huodong: '' }), {
    follow(known) {
      months.value = known.months
      categories.value = [ALL_EVENTS, ...known.categories]
      if (!months.value.some(({ value }) => value === mon.value)) mon.value = months.value[0]?.value ?? ''
      if (!categories.value.includes(category.value)) category.value = ALL_EVENTS
      ask()
    },
  })

  function ask() {
    asked.value = {
      city: place.key,
      mon: mon.value,
      active: category.value === ALL_EVENTS ? '' : category.value,
      huodong: text.value,
    }
    found.renew()
  }
  watch([mon, category, text], () => frame.data.value && ask())

  return {
    months,
    categories,
    mon,
    category,
    text,
    load: frame.ask,
    banners: computed(() => (pictures.value.of === `${place.key} ${mon.value}` ? pictures.value.banners : undefined)),
    // Results for another city don't count.
    reply: {
      data: computed(() => (asked.value.city === place.key ? found.data.value : undefined)),
      error: computed(() => frame.error.value ?? found.error.value),
      ask: () => (frame.data.value ? found.ask() : frame.ask()),
    },
    isNow: computed(() => months.value.find(({ value }) => value === mon.value)?.month === new Date().getMonth() + 1),
  }
}

const WHOLE = { id: '', cityname: '区域' }
const ALL_SIGHTS = { id: '', classname: '全部' }

/** The sights of a city, by district, class and words of the name. `given` has the district and the class from the page's address. */
export function useSights(place: PageCity, given: { area?: string; jingdian?: string }) {
  const page = usePage()
  const areas = shallowRef([WHOLE])
  const classes = shallowRef([ALL_SIGHTS])
  const area = ref(given.area ?? '')
  const jingdian = ref(given.jingdian ?? '')
  const text = ref('')

  const asked = shallowRef({ city: '', huodong: '', area: '', jingdian: '' })
  const found = useReply(
    () => asked.value,
    async ({ huodong, area, jingdian }) => citySights({ citycode: await place.code(), huodong, area, jingdian }),
    {
      follow(data) {
        areas.value = [WHOLE, ...data.areas]
        classes.value = [ALL_SIGHTS, ...data.classes]
        // The district or the class in a link may not exist in this city.
        if (!areas.value.some(({ id }) => id === area.value)) giveUp(area, '该区域暂无景点数据')
        else if (!classes.value.some(({ id }) => id === jingdian.value)) giveUp(jingdian, '该城市暂无该景点类型')
      },
    },
  )

  function load() {
    asked.value = { city: place.key, huodong: text.value, area: area.value, jingdian: jingdian.value }
    found.renew()
  }
  watch([area, jingdian, text], load)
  function giveUp(filter: typeof area, reason: string) {
    const { value } = filter
    toast(reason, { duration: 1000 })
    page.after(1000, () => same(filter.value, value) && (filter.value = ''))
  }
  function reset() {
    area.value = jingdian.value = ''
  }
  return { areas, classes, area, jingdian, text, load, reset, reply: found }
}
