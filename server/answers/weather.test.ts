/*
 * Checks for each place that the invented weather is plausible and consistent. A fake clock steps
 * through a year, and on each date the test compares the sky, temperatures and advice of
 * `/weather/common` with each other and with what `weatherIn` tells the assistant.
 */
import { afterEach, expect, test, vi } from 'vitest'
import type { Weather } from '../../src/api/weather.ts'
import { later } from '../days.ts'
import { places } from '../places/cities.ts'
import { weather, weatherIn } from './weather.ts'

afterEach(() => void vi.useRealTimers())

const no = expect.stringContaining('不宜')

test.each(places)('in $cityname, sky, temperature and advice match all year, also in the assistant', place => {
  vi.useFakeTimers()
  for (let day = 0; day < 365; day += 3) {
    vi.setSystemTime(later(new Date(2027, 0, 1), day, 9))
    const { data } = weather['/weather/common']!({ province: place.province, city: place.fullname }, undefined!) as { data: Weather }
    const sky = data.observe.weather
    // Key 1 is today, because the forecast begins with yesterday.
    const { min_degree: min, max_degree: max } = data.forecast_24h[1]!
    const advice = Object.fromEntries(Object.values(data.index).map(({ name, info }) => [name, info]))
    // `told` is the message of the checks, so a failure names the day and its weather.
    const told = `${day}: ${sky} ${min}-${max} ${JSON.stringify(advice)}`
    if (sky.includes('雷')) expect(Number(min), told).toBeGreaterThan(10)
    if (sky.endsWith('雨')) expect(Number(min), told).toBeGreaterThan(0)
    if (sky.includes('雪')) expect(Number(min), told).toBeLessThan(3)
    if (/雨|雪/.test(sky)) expect(advice, told).toMatchObject({ 晾晒: no, 洗车: no, 旅游: expect.stringContaining('博物馆') })
    expect(advice.雨伞!.includes('冰'), told).toBe(Number(min) <= 0)
    expect(weatherIn(place, 0), told).toEqual({ sky: `${sky}，${min}到${max}℃`, advice: `${advice.雨伞}${advice.穿衣}` })
    expect(weatherIn(place, 0, '衣服晒得干吗').advice, told).toContain(advice.晾晒)
  }
})
