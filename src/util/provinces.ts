import type { PickerOption } from 'vant'
import type { CityRef } from './city'
import { same } from './records'

/** A province with its cities as `<ColumnPicker>` takes them. */
export interface Province extends PickerOption {
  text: string
  value: string
  children: { text: string; value: string }[]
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
