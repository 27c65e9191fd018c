import { areaList } from '@vant/area-data'

/** The province of a city, and its code for map apps. `city` is the full name: "深圳市". */
export function areaOf(city: string) {
  const adcode = Object.keys(areaList.city_list).find(code => areaList.city_list[code] === city)
  return adcode ? { adcode, province: areaList.province_list[`${adcode.slice(0, 2)}0000`] ?? '' } : undefined
}
