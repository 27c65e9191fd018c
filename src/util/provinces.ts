import type { PickerOption } from 'vant'
import type { CityRef } from '@/api/cities'
import { listOf, recordOf, same } from './records'

/** A province with its cities as `<ColumnPicker>` takes them. */
export interface Province extends PickerOption {
  text: string
  value: string
  children: { text: string; value: string }[]
}

/**
 * The provinces and cities of a topic. The services give them as a list or inside `city`, and name a city by `cityname` and
 * `citycode` or by `value` and `code`.
 */
export function provincesOf(reply: unknown): Province[] {
  if (!Array.isArray(reply)) {
    const { city } = recordOf(reply, { city: undefined as unknown })
    return city ? provincesOf(city) : []
  }
  return listOf(reply, { province: '', value: '', citylist: [{ cityname: '', citycode: '', value: '', code: '' }] }).map(
    ({ province, value, citylist }) => {
      const name = province || value
      return {
        text: name,
        value: name,
        children: citylist.map(city => ({ text: city.cityname || city.value, value: city.citycode || city.code })),
      }
    },
  )
}

/** Where a city stands among the provinces; of several places the last one counts. */
export function placeAmong(provinces: Province[], citycode: string) {
  const province = provinces.findLast(({ children }) => children.some(({ value }) => same(value, citycode)))
  const city = province?.children.findLast(({ value }) => same(value, citycode))
  return province && city && { province: province.text, cityname: city.text, citycode: city.value }
}

/** The city that was picked from the two columns. */
export const pickedCity = ([, city]: PickerOption[]): CityRef | undefined =>
  city && { cityname: String(city.text), citycode: String(city.value) }
