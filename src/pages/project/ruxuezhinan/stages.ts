import type { EnrolmentGuide } from '@/api/enrolment'
import { statistics } from '@/platform'

/** Stages with their own guide. On the entry page, the exams come after them. */
export const STAGES = ['幼儿园', '小学', '初中']
export const EXAMS = { 中考: 'middle', 高考: 'high' } as const

/** The entry for the whole city, before its districts. */
export const WHOLE_CITY = '全部'

/** The cities and their districts for the picker. Two cities can have districts of the same name, so each value begins with the city. */
export const placeColumns = (cities: EnrolmentGuide['city_list']) =>
  cities.map(({ city, qu }) => ({
    text: city,
    value: city,
    children: [WHOLE_CITY, ...qu].map(name => ({ text: name, value: city + name })),
  }))

export const reportStage = (cityname: string, stage: string) =>
  statistics.report('admissionguide', { cityname, schoolYear: stage, details: cityname + stage })
