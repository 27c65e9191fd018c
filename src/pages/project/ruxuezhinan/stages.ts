import type { EnrolmentGuide } from '@/api/enrolment'
import { statistics } from '@/platform'

/** Stages with a guide of their own; the exams follow them on the entry page. */
export const STAGES = ['幼儿园', '小学', '初中']
export const EXAMS = { 中考: 'middle', 高考: 'high' } as const

/** Stands before the districts for the whole city. */
export const WHOLE_CITY = '全部'

/** Cities with their districts for the picker. Districts of two cities may share a name, so theirs are values of their own. */
export const placeColumns = (cities: EnrolmentGuide['city_list']) =>
  cities.map(({ city, qu }) => ({
    text: city,
    value: city,
    children: [WHOLE_CITY, ...qu].map(name => ({ text: name, value: city + name })),
  }))

export const reportStage = (cityname: string, stage: string) =>
  statistics.report('admissionguide', { cityname, schoolYear: stage, details: cityname + stage })
