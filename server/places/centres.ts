import { dice } from '../dice.ts'
import type { Place } from './cities.ts'

/** The middle of each city in BD-09, as the services give places. */
const table: Record<string, [longitude: number, latitude: number]> = {
  bj: [116.4136, 39.9111],
  cc: [125.3306, 43.8219],
  cd: [104.0729, 30.5778],
  cq: [106.5575, 29.569],
  cs: [112.9454, 28.2349],
  dg: [113.7582, 23.0269],
  fs: [113.1284, 23.0278],
  fz: [119.303, 26.0804],
  gy: [106.6368, 26.6533],
  gz: [113.2708, 23.1353],
  hf: [117.2336, 31.8268],
  huizhou: [114.4231, 23.1165],
  hz: [120.2155, 30.2531],
  jn: [117.1263, 36.6565],
  km: [102.8397, 24.886],
  lz: [103.8409, 36.0671],
  nb: [121.6285, 29.8661],
  nj: [118.8028, 32.0647],
  qd: [120.389, 36.0722],
  sh: [121.4801, 31.2363],
  suzhou: [120.5954, 31.3038],
  sy: [123.471, 41.6838],
  sz: [114.0661, 22.5485],
  tj: [117.2095, 39.0936],
  ty: [112.5569, 37.8768],
  wh: [114.3118, 30.5985],
  wx: [120.3181, 31.4988],
  xa: [108.9465, 34.3473],
  xm: [118.0958, 24.4858],
  zh: [113.5828, 22.2768],
  zs: [113.3996, 22.5223],
  zz: [113.6313, 34.7534],
}

export const centreOf = (citycode: string) => table[citycode]!

/** The middle of the districts in which people try the app. */
const DISTRICTS: Record<string, Record<string, [longitude: number, latitude: number]>> = {
  gz: {
    越秀区: [113.273, 23.1345],
    荔湾区: [113.2506, 23.1319],
    海珠区: [113.3237, 23.0892],
    天河区: [113.3683, 23.1307],
    白云区: [113.2797, 23.1636],
    黄埔区: [113.4872, 23.1083],
    番禺区: [113.391, 22.9433],
    花都区: [113.2267, 23.4099],
    南沙区: [113.5319, 22.8076],
    从化区: [113.5932, 23.5544],
    增城区: [113.8175, 23.267],
  },
  wh: {
    江岸区: [114.316, 30.6058],
    江汉区: [114.2773, 30.6073],
    硚口区: [114.2214, 30.588],
    汉阳区: [114.2252, 30.5602],
    武昌区: [114.3228, 30.5597],
    青山区: [114.3918, 30.6467],
    洪山区: [114.3503, 30.5064],
    东西湖区: [114.1437, 30.6261],
    江夏区: [114.329, 30.3813],
    黄陂区: [114.382, 30.888],
    汉南区: [114.0911, 30.3145],
    蔡甸区: [114.0357, 30.5883],
    新洲区: [114.8075, 30.8474],
  },
  sz: {
    福田区: [114.0618, 22.5467],
    罗湖区: [114.1382, 22.5548],
    南山区: [113.937, 22.5392],
    盐田区: [114.2437, 22.5629],
    宝安区: [113.8902, 22.5605],
    龙岗区: [114.2542, 22.7261],
    龙华区: [114.0452, 22.7023],
    坪山区: [114.3565, 22.6967],
    光明区: [113.9424, 22.7548],
  },
  hz: {
    上城区: [120.2041, 30.2325],
    拱墅区: [120.1478, 30.3253],
    西湖区: [120.1368, 30.2656],
    滨江区: [120.2186, 30.2142],
    萧山区: [120.2707, 30.1901],
    余杭区: [119.9848, 30.2794],
    临平区: [120.3059, 30.425],
    钱塘区: [120.5004, 30.3286],
    富阳区: [119.9668, 30.0549],
    临安区: [119.7313, 30.24],
  },
  nj: {
    玄武区: [118.8046, 32.0551],
    秦淮区: [118.8013, 32.0451],
    建邺区: [118.7383, 32.0096],
    鼓楼区: [118.7764, 32.0724],
    浦口区: [118.6345, 32.065],
    栖霞区: [118.9156, 32.1024],
    雨花台区: [118.7856, 31.9974],
    江宁区: [118.8464, 31.96],
    六合区: [118.8278, 32.3282],
  },
}

/** How far to the north and east of its position in GCJ-02, which phones give, a place lies in BD-09. */
export const SHIFT = { north: 0.006, east: 0.0065 }

/** In BD-09. Elsewhere the districts lie around the city's own middle, those further back in its list further out. */
export function middleOf({ citycode, districts }: Place, district: string): [longitude: number, latitude: number] {
  const known = DISTRICTS[citycode]?.[district]
  if (known) return known
  const [longitude, latitude] = centreOf(citycode)
  const direction = (dice(citycode + district).between(0, 359) / 180) * Math.PI
  const away = 0.03 * (districts.indexOf(district) + 1)
  return [longitude + away * Math.cos(direction), latitude + away * Math.sin(direction)]
}
