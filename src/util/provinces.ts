import type { PickerOption } from 'vant'
import type { CityRef } from './city'
import { same } from './records'

/** A province with its cities, in the form that `<ColumnPicker>` needs. */
export interface Province extends PickerOption {
  text: string
  value: string
  children: { text: string; value: string }[]
}

/** Finds a city and its province. If the city is listed several times, the last entry counts. */
export function placeAmong(provinces: Province[], citycode: string) {
  const province = provinces.findLast(({ children }) => children.some(({ value }) => same(value, citycode)))
  const city = province?.children.findLast(({ value }) => same(value, citycode))
  return province && city && { province: province.text, cityname: city.text, citycode: city.value }
}

/** The city from the result of a picker with two columns, province and city. */
export const pickedCity = ([, city]: PickerOption[]): CityRef | undefined =>
  city && { cityname: String(city.text), citycode: String(city.value) }
