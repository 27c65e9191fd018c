import { optionsOf, type Choice } from '@/components/form/choices'
import { toast } from '@/platform'

const twoDigits = (count: number) => Array.from({ length: count }, (_, at) => String(at).padStart(2, '0'))
const columns = [optionsOf(twoDigits(24)), optionsOf(twoDigits(60))]

/** Start and end of "9:00-18:00", with two digits for every hour. */
export function hoursOf(text: string) {
  const [start = '', end = ''] = text.split('-').map(time => time && time.trim().padStart(5, '0'))
  return [start, end] as const
}

/** A time of day; `fits` tells whether it goes with the other end of the working hours. Two-digit times compare as texts. */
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
