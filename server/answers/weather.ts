import type { ForecastDay, Weather } from '../../src/api/weather.ts'
import { svg, type Answers } from '../answer.ts'
import { later } from '../days.ts'
import { dice } from '../dice.ts'
import { emoji } from '../drawing/emoji.ts'
import type { Place } from '../places/cities.ts'

/** Text and icon by the code of a weather. */
const skies: Record<string, [weather: string, icon: string]> = {
  '00': ['晴', 'sun'],
  '01': ['多云', 'sun-behind-cloud'],
  '02': ['阴', 'cloud'],
  '03': ['阵雨', 'sun-behind-rain-cloud'],
  '04': ['雷阵雨', 'cloud-with-lightning-and-rain'],
  '07': ['小雨', 'cloud-with-rain'],
  '08': ['中雨', 'umbrella-with-rain-drops'],
  '14': ['小雪', 'cloud-with-snow'],
}
const RAIN = ['03', '04', '07', '08']

/** Mean temperatures in January and July; the rest of the country is as its middle. */
const climates: [provinces: string, january: number, july: number][] = [
  ['广东 广西 海南 福建 香港 澳门 台湾', 16, 29],
  ['黑龙 吉林 辽宁 内蒙 新疆', -14, 23],
  ['北京 天津 河北 山西 山东 河南 陕西 甘肃 宁夏', 0, 27],
  ['云南 贵州', 9, 21],
  ['西藏 青海', -5, 15],
]

function usualDegree(province: string, month: number) {
  const [, january, july] = climates.find(([provinces]) => provinces.includes(province.slice(0, 2))) ?? ['', 5, 29]
  return (january + july) / 2 - ((july - january) / 2) * Math.cos((month / 6) * Math.PI)
}

function dayOf(province: string, city: string, daysAhead: number): ForecastDay {
  const date = later(new Date(), daysAhead, 12)
  const time = date.toISOString().slice(0, 10)
  const { between, pick } = dice(`${city} ${time}`)
  const mean = Math.round(usualDegree(province, date.getMonth())) + between(-3, 3)
  return {
    time,
    day_weather_code: pick(['00', '00', '01', '01', '01', '02', ...(mean < 0 ? ['14'] : RAIN)]),
    max_degree: String(mean + between(3, 5)),
    min_degree: String(mean - between(3, 5)),
    day_wind_direction: pick(['东风', '东南风', '南风', '西南风', '北风', '东北风']),
    day_wind_power: pick(['1-2', '2', '3', '3-4', '4']),
  }
}

function advice({ day_weather_code, max_degree }: ForecastDay): Weather['index'] {
  const wet = RAIN.includes(day_weather_code)
  const warm = Number(max_degree) >= 26
  const cold = Number(max_degree) < 12
  const infos: Record<string, string> = {
    穿衣: warm ? '天气偏热，短袖配一件薄外套就好。' : cold ? '天冷，穿羽绒服或厚棉衣，戴好帽子和手套。' : '早晚有凉意，出门加一件外套。',
    雨伞: wet ? '有雨，出门记得带伞。' : '不会下雨，不用带伞。',
    感冒: warm ? '不易感冒，注意空调别开太低。' : '温差较大，注意添减衣物。',
    晨练: wet ? '地面湿滑，适合在室内活动。' : cold ? '清早太冷，等太阳出来再去锻炼。' : '空气清新，适合晨跑和散步。',
    紫外线强度: day_weather_code === '00' ? '紫外线较强，请涂防晒霜、戴帽子。' : '紫外线较弱，无需特别防护。',
    空调: warm ? '中午可以开一会儿空调。' : '不需要开空调。',
    晾晒: wet ? '不宜晾晒，衣物请收进屋里。' : '适合晾晒，抓紧洗床单吧。',
    洗车: wet ? '不宜洗车，雨水会弄脏爱车。' : '适合洗车，车身干净心情也好。',
    钓鱼: wet ? '水位上涨，不建议钓鱼。' : '适合垂钓，傍晚鱼口更好。',
    旅游: wet ? '可以逛逛博物馆和商场。' : '天气不错，适合出游。',
    运动: wet ? '推荐室内运动。' : '适合户外运动，记得补水。',
    化妆: '请选用保湿型产品。',
  }
  return Object.fromEntries(Object.entries(infos).map(([name, info], index) => [index, { name, info }]))
}

/** Out at sea nobody reads a thermometer. */
const WITHOUT_OBSERVATION = '三沙市'

function weatherOf({ province = '', city = '', county = '' }: Record<string, any>): Partial<Weather> {
  if (city === WITHOUT_OBSERVATION) return {}
  const days = Array.from({ length: 8 }, (_, index) => dayOf(province, city, index - 1))
  const today = days[1]!
  const { between } = dice(county + today.time)
  return {
    observe: {
      degree: String(between(Number(today.min_degree) + 2, Number(today.max_degree))),
      weather: skies[today.day_weather_code]![0],
      humidity: String(between(45, 88)),
    },
    forecast_24h: Object.fromEntries(days.map((day, index) => [index, day])),
    index: advice(today),
  }
}

/** A day in a word or two: "多云，18到25℃", and what to wear or to take along. */
export function weatherIn({ province, fullname }: Place, daysAhead: number) {
  const day = dayOf(province, fullname, daysAhead)
  const { 0: clothes, 1: umbrella } = advice(day)
  return {
    sky: `${skies[day.day_weather_code]![0]}，${day.min_degree}到${day.max_degree}℃`,
    advice: `${umbrella!.info}${clothes!.info}`,
  }
}

export const weather: Answers = {
  '/weather/common': fields => ({ data: weatherOf(fields) }),
  '/pingjs/ext2020/weather/pc/icon/weather/day/': (_, { path }) => {
    const [, icon] = skies[path.slice(-'00.png'.length, -'.png'.length)] ?? skies['01']!
    return svg(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 36 36" width="144" height="144">${emoji(icon)}</svg>`)
  },
}
