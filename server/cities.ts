import type { City } from '../src/api/cities.ts'
import { ok, type Answers } from './answer.ts'

export const cityList: City[] = [
  { cityname: '深圳', citycode: 'sz', letter: 'S', upgrade: 1, kf: 1 },
  { cityname: '广州', citycode: 'gz', letter: 'G', upgrade: '1', kf: '1' },
  { cityname: '北京', citycode: 'bj', letter: 'B', upgrade: 1, kf: 1 },
  { cityname: '上海', citycode: 'sh', letter: 'S', upgrade: 1, kf: 1 },
  { cityname: '佛山', citycode: 'fs', letter: 'F', upgrade: 0, kf: 1 },
  { cityname: '珠海', citycode: 'zh', letter: 'Z', upgrade: 1, kf: 0 },
]

export const cities: Answers = {
  'city.php list': () => ok(cityList),
}
