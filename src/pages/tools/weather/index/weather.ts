import { ref, shallowRef } from 'vue'
import { weather, type Locality, type Weather } from '@/api/weather'
import { onLoad, toast, usePage } from '@/platform'
import { Geolocation } from '@/util/location'
import { submitPath } from '@/util/statistics'

const NEAR_DAYS = ['昨天', '今天', '明天', '后天']
const INDICES = ['穿衣', '雨伞', '感冒', '晨练', '紫外线强度', '晾晒', '洗车', '钓鱼', '旅游', '运动']

/** A weather as people read it: days by their names, and the advice that the page has room for. */
export function forReading({ observe, forecast_24h, index }: Weather) {
  const days = Object.entries(forecast_24h ?? {}).map(([key, day]) => ({
    ...day,
    name: NEAR_DAYS[Number(key)] ?? `周${'日一二三四五六'[new Date(day.time.replaceAll('-', '/')).getDay()]}`,
  }))
  const advice = Object.values(index ?? {})
    .filter(({ name }) => INDICES.includes(name))
    .map(({ name, info }) => ({ name: name === '紫外线强度' ? name : `${name}指数`, info }))
  return { ...observe, days, today: forecast_24h?.[1], advice }
}

/** The weather where the user is, or in the region that was chosen last. */
export function useWeather() {
  const page = usePage()
  const region = ref<Locality>()
  const shown = shallowRef<ReturnType<typeof forReading>>()
  let asked: Locality

  /** Without news from there, the former region stays. */
  async function ask(wanted: Locality) {
    asked = wanted
    const reply = await page.live(weather(wanted))
    if (asked !== wanted) return
    if (!reply) return toast('暂无天气信息')
    region.value = wanted
    shown.value = forReading(reply)
  }
  const choose = (wanted: Locality) => ask(wanted).catch(() => {})

  async function locate() {
    const { province, city, district } = (await page.live(Geolocation())).address
    region.value = { province, city, county: district }
    await ask(region.value)
  }

  onLoad(() => {
    submitPath()
    locate().catch(() => {})
  })

  return { region, shown, choose }
}
