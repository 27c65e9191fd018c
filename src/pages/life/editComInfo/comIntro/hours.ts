import { optionsOf, type Choice } from '@/components/form/choices'
import { toast } from '@/platform'

const twoDigits = (count: number) => Array.from({ length: count }, (_, at) => String(at).padStart(2, '0'))
const columns = [optionsOf(twoDigits(24)), optionsOf(twoDigits(60))]

/** Start and end of working hours: "9:00-18:00" gives "09:00" and "18:00". */
export function hoursOf(text: string) {
  const [start = '', end = ''] = text.split('-').map(time => time && time.trim().padStart(5, '0'))
  return [start, end] as const
}

/** A picker for a time of day. `fits` checks it against the other end of the working hours. Two-digit times can be compared as texts. */
export const timeChoice = (title: string, usual: string, fits: (time: string) => boolean): Choice => ({
  title,
  columns,
  opensAt: time => (time || usual).split(':'),
  answer: ([hours = '', minutes = '']) => `${hours}:${minutes}`,
  accept([hours = '', minutes = '']) {
    const holds = fits(`${hours}:${minutes}`)
    if (!holds) toast('您选择的时间区间有误')
    return holds
  },
})
