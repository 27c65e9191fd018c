/*
 * Invents the weather of a city and draws its icons. `dayOf` rolls a day from a seed of city and
 * date, within the usual temperatures of the province and month, and `advice` derives all its
 * texts from that day. Both `weatherOf`, for the weather page, and `weatherIn`, for the assistant,
 * go through these two functions, so they agree without storing anything.
 */
import type { ForecastDay, Weather } from '../../src/api/weather.ts'
import { svg, type Answers } from '../answer.ts'
import { later } from '../days.ts'
import { dice } from '../dice.ts'
import { emoji } from '../drawing/emoji.ts'
import type { Place } from '../places/cities.ts'

/** The text and the icon of each weather code. */
const skies: Record<string, [weather: string, icon: string]> = {
  '00': ['晴', 'sun'],
  '01': ['多云', 'sun-behind-cloud'],
  '02': ['阴', 'cloud'],
  '03': ['阵雨', 'sun-behind-rain-cloud'],
  '04': ['雷阵雨', 'cloud-with-lightning-and-rain'],
  '06': ['雨夹雪', 'cloud-with-snow'],
  '07': ['小雨', 'cloud-with-rain'],
  '08': ['中雨', 'umbrella-with-rain-drops'],
  '14': ['小雪', 'cloud-with-snow'],
}
/**
 * Repeated codes are weights: of six entries, two are 00, three are 01 and one is 02. `advice` and
 * `weatherOf` also use this list to tell dry days from wet ones.
 */
const DRY = ['00', '00', '01', '01', '01', '02']

/** The codes of rain and snow that are possible at such temperatures. */
function wetSkies(min: number, max: number) {
  // The order of the checks matters. A day from -5 to 2 degrees gets snow, one from -1 to 6 sleet,
  // and thunderstorms need a minimum of at least 16.
  if (max <= 2) return ['14']
  if (min <= 1) return ['06']
  return min < 16 ? ['07', '08'] : ['03', '04', '07', '08']
}

/** The mean temperatures in January and July. All other provinces have those in `usualDegree`. */
const climates: [provinces: string, january: number, july: number][] = [
  ['广东 广西 海南 福建 香港 澳门 台湾', 16, 29],
  ['黑龙 吉林 辽宁 内蒙 新疆', -14, 23],
  ['北京 天津 河北 山西 山东 河南 陕西 甘肃 宁夏', 0, 27],
  ['云南 贵州', 9, 21],
  ['西藏 青海', -5, 15],
]

function usualDegree(province: string, month: number) {
  // Only the first two characters are compared, so the names in `climates` are shortened to two,
  // such as 黑龙. An empty province matches the first row, because every string includes the empty
  // one.
  const [, january, july] = climates.find(([provinces]) => provinces.includes(province.slice(0, 2))) ?? ['', 5, 29]
  // A cosine over the year: month 0 gives the value of January, month 6 that of July. With 5 and
  // 29, April (month 3) gives the middle, 17.
  return (january + july) / 2 - ((july - january) / 2) * Math.cos((month / 6) * Math.PI)
}

function dayOf(province: string, city: string, daysAhead: number): ForecastDay {
  const date = later(new Date(), daysAhead, 12)
  const time = date.toISOString().slice(0, 10)
  // The seed has no time of day, so every request about this city and date gets the same day.
  const { between, pick } = dice(`${city} ${time}`)
  const mean = Math.round(usualDegree(province, date.getMonth())) + between(-3, 3)
  // Both distances from the mean are at least 3, so the maximum is at least 6 above the minimum.
  // Both must be known before the sky is picked, because `wetSkies` depends on them.
  const max = mean + between(3, 5)
  const min = mean - between(3, 5)
  return {
    time,
    day_weather_code: pick(between(0, 9) < 6 ? DRY : wetSkies(min, max)),
    max_degree: String(max),
    min_degree: String(min),
    day_wind_direction: pick(['东风', '东南风', '南风', '西南风', '北风', '东北风']),
    day_wind_power: pick(['1-2', '2', '3', '3-4', '4']),
  }
}

function advice({ day_weather_code, max_degree, min_degree }: ForecastDay): Weather['index'] {
  const wet = !DRY.includes(day_weather_code)
  const falls = skies[day_weather_code]![0].includes('雪') ? '雪' : '雨'
  const frost = Number(min_degree) <= 0
  const cold = Number(max_degree) < 12
  // A hot day is also warm, so the texts below must ask for `hot` before `warm`.
  const warm = Number(max_degree) >= 26
  const hot = Number(max_degree) >= 32
  const ice = wet ? '路面会结冰，走路、开车都慢一点。' : '清早背阴的路面可能有薄冰。'
  const clothes = cold ? '天冷，穿羽绒服或厚棉衣，戴好帽子和手套。' : '早晚有凉意，出门加一件外套。'
  const infos: Record<string, string> = {
    穿衣: hot ? '天热，穿轻薄的短袖，多喝水。' : warm ? '天气偏热，短袖配一件薄外套就好。' : clothes,
    雨伞: (wet ? `有${falls}，出门记得带伞。` : '不会下雨，不用带伞。') + (frost ? ice : ''),
    感冒: warm ? '不易感冒，注意空调别开太低。' : '温差较大，注意添减衣物。',
    晨练: wet ? '地面湿滑，适合在室内活动。' : cold ? '清早太冷，等太阳出来再去锻炼。' : '空气清新，适合晨跑和散步。',
    紫外线强度: day_weather_code === '00' && !cold ? '紫外线较强，请涂防晒霜、戴帽子。' : '紫外线较弱，无需特别防护。',
    空调: hot ? '该开就开，26℃最舒服。' : warm ? '中午可以开一会儿空调。' : cold ? '开着暖气的，记得通风。' : '不需要开空调。',
    晾晒: wet ? '不宜晾晒，衣物请收进屋里。' : cold ? '干得慢，厚的改天再洗。' : '适合晾晒，抓紧洗床单吧。',
    洗车: wet ? `不宜洗车，${falls}水会弄脏爱车。` : frost ? '水会结冰，改天再洗。' : '适合洗车，车身干净心情也好。',
    钓鱼: wet ? '岸边湿滑，不建议钓鱼。' : frost ? '水边太冷，冰面上不要去。' : '适合垂钓，傍晚鱼口更好。',
    旅游: wet || frost ? '可以逛逛博物馆和商场。' : hot ? '避开中午，找有树荫的地方。' : '天气不错，适合出游。',
    运动: wet || frost ? '推荐室内运动。' : hot ? '等太阳下山再运动，记得补水。' : '适合户外运动，记得补水。',
    化妆: '请选用保湿型产品。',
  }
  return Object.fromEntries(Object.entries(infos).map(([name, info], index) => [index, { name, info }]))
}

/** A city in the open sea, without a weather station. */
const WITHOUT_OBSERVATION = '三沙市'

function weatherOf({ province = '', city = '', county = '' }: Record<string, any>): Partial<Weather> {
  if (city === WITHOUT_OBSERVATION) return {}
  // Index 0 is yesterday, 1 is today, and 7 is six days ahead.
  const days = Array.from({ length: 8 }, (_, index) => dayOf(province, city, index - 1))
  const today = days[1]!
  const [min, max] = [Number(today.min_degree), Number(today.max_degree)]
  // At 9:00 the result is 0.5, so a day from 18 to 26 degrees shows 22.
  const warmth = (1 + Math.cos(((new Date().getHours() - 15) / 12) * Math.PI)) / 2 // 1 at 15:00, 0 at 3:00
  // The county changes only the humidity. Sky and temperatures are those of the whole city.
  const { between } = dice(county + today.time)
  return {
    observe: {
      degree: String(Math.round(min + (max - min) * warmth)),
      weather: skies[today.day_weather_code]![0],
      humidity: String(DRY.includes(today.day_weather_code) ? between(35, 70) : between(75, 95)),
    },
    forecast_24h: Object.fromEntries(days.map((day, index) => [index, day])),
    index: advice(today),
  }
}

/** Advice that only some questions ask for, by its name. */
const wishes = { 洗车: /洗车/, 晾晒: /[晒晾洗]/, 紫外线强度: /紫外线/, 晨练: /锻炼|晨练|跑步/, 钓鱼: /钓鱼/ }

/** The weather of a day in a few words, "多云，18到25℃", with advice about umbrellas, clothes, and what the question asks for. */
export function weatherIn({ province, fullname }: Place, daysAhead: number, question = '') {
  const day = dayOf(province, fullname, daysAhead)
  const infos = Object.fromEntries(Object.values(advice(day)).map(({ name, info }) => [name, info]))
  // The first match wins. 洗车 must stand before 晾晒 in `wishes`, because the pattern of 晾晒 also
  // matches the 洗 in 洗车.
  const [wish] = Object.entries(wishes).find(([, words]) => words.test(question)) ?? []
  return {
    sky: `${skies[day.day_weather_code]![0]}，${day.min_degree}到${day.max_degree}℃`,
    advice: `${/空气|霾/.test(question) ? '空气好不好，这里查不到，请看手机自带的天气。' : ''}${wish ? infos[wish] : ''}${infos.雨伞}${infos.穿衣}`,
  }
}

export const weather: Answers = {
  '/weather/common': fields => ({ data: weatherOf(fields) }),
  '/pingjs/ext2020/weather/pc/icon/weather/day/': (_, { path }) => {
    // Takes the two characters before `.png`, so a path ending in `04.png` gives 04. Unknown codes
    // get the icon of 01.
    const [, icon] = skies[path.slice(-'00.png'.length, -'.png'.length)] ?? skies['01']!
    return svg(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 36 36" width="144" height="144">${emoji(icon)}</svg>`)
  },
}
