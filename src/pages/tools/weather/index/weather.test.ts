// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { forReading } from './weather'

test('the forecast names its days like "明天" or "周五", and leaves out unusual advice', () => {
  const day = (time: string) => ({
    time,
    day_weather_code: '06',
    max_degree: '20',
    min_degree: '9',
    day_wind_direction: '东风',
    day_wind_power: '3',
  })
  const { days, today, advice } = forReading({
    observe: { degree: '15', weather: '晴', humidity: '50' },
    forecast_24h: Object.fromEntries(
      ['2025-10-27', '2025-10-28', '2025-10-29', '2025-10-30', '2025-10-31', '2025-11-01', '2025-11-02'].map((time, key) => [
        key,
        day(time),
      ]),
    ),
    index: { a: { name: '穿衣', info: '薄外套' }, b: { name: '化妆', info: '保湿' }, c: { name: '紫外线强度', info: '弱' } },
  })
  expect(days.map(({ name }) => name)).toEqual(['昨天', '今天', '明天', '后天', '周五', '周六', '周日'])
  expect(days[2]!.sky).toBe('雨夹雪')
  expect(today?.time).toBe('2025-10-28')
  expect(advice).toEqual([
    { name: '穿衣指数', info: '薄外套' },
    { name: '紫外线强度', info: '弱' },
  ])
})
