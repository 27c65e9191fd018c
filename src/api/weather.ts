import { settings } from '@/app/settings'
import { sendFields } from '@/util/request'

/** Names as maps write them: "广东省", "深圳市", "罗湖区". */
export interface Locality {
  province: string
  city: string
  county: string
}

export interface ForecastDay {
  time: string
  day_weather_code: string
  max_degree: string
  min_degree: string
  day_wind_direction: string
  day_wind_power: string
}

export interface Weather {
  observe: { degree: string; weather: string; humidity: string }
  /** By day: "0" is yesterday, "1" today. */
  forecast_24h: Record<string, ForecastDay>
  index: Record<string, { name: string; info: string }>
}

/** The weather of a place, or nothing when the service has no observation for it. */
export async function weather(place: Locality): Promise<Weather | undefined> {
  const fields = { source: 'xw', weather_type: 'observe|forecast_24h|index', ...place }
  const reply = await sendFields<{ data?: Weather }>(`${settings.weather}/weather/common`, fields)
  const { data } = reply.data ?? {}
  return String(data?.observe?.degree ?? '') ? data : undefined
}

export const weatherIcon = (code: string) => `${settings.weatherIcons}/pingjs/ext2020/weather/pc/icon/weather/day/${code}.png`
