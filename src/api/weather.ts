import { settings } from '@/app/settings'
import { recordOf } from '@/util/records'
import { sendFields } from '@/util/request'
import { answerOf } from './ask'

/** Names as maps write them: "广东省", "深圳市", "罗湖区". */
export interface Locality {
  province: string
  city: string
  county: string
}

const day = { time: '', day_weather_code: '', max_degree: '', min_degree: '', day_wind_direction: '', day_wind_power: '' }
export type ForecastDay = typeof day

export interface Weather {
  observe: { degree: string; weather: string; humidity: string }
  /** By day: "0" is yesterday, "1" today. */
  forecast_24h: Record<string, ForecastDay>
  index: Record<string, { name: string; info: string }>
}

const each = <T extends object>(value: object | undefined, defaults: T): Record<string, T> =>
  Object.fromEntries(Object.entries(value ?? {}).map(([key, row]) => [key, recordOf(row, defaults)]))

/** The weather of a place; `undefined` if the service has no observation for it. */
export async function weather(place: Locality): Promise<Weather | undefined> {
  const fields = { source: 'xw', weather_type: 'observe|forecast_24h|index', ...place }
  const { data } = await answerOf<any>(sendFields(`${settings.weather}/weather/common`, fields))
  const observe = recordOf(data?.observe, { degree: '', weather: '', humidity: '' })
  if (!observe.degree) return
  return {
    observe,
    forecast_24h: each(data.forecast_24h, day),
    index: each(data.index, { name: '', info: '' }),
  }
}

export const weatherIcon = (code: string) => `${settings.weatherIcons}/pingjs/ext2020/weather/pc/icon/weather/day/${code}.png`
