import type { JobFairRecord } from '../../src/api/fairs.ts'
import { filler, namesOf } from '../articles/fill.ts'
import { fairs as drafts } from '../content/jobs/fairs.ts'
import { DAY, dayWithWeekday, later, sinceMonday } from '../days.ts'
import { localise, mobileSite, type Place } from '../places/cities.ts'

interface Fair extends JobFairRecord {
  area: string
  date: Date
}

/** Cities with a small job market have no fairs. */
const WITHOUT = ['zh', 'huizhou']
const WEEKS = 4

/** The fairs from today on, one per day. */
export function fairsOf(place: Place): Fair[] {
  if (WITHOUT.includes(place.citycode)) return []
  const names = namesOf(place)
  const now = new Date()
  const days = Array.from({ length: WEEKS * drafts.length - 3 }, (_, days) => later(now, days))
  return days.flatMap(date => {
    const at = Math.round(+date / DAY) // the number of the day, so that each fair keeps its date
    const [name, organiser, venue, companies, posts, register, broadcast] = drafts[at % drafts.length]!
    const [opens, closes] = name.startsWith('夜市') ? [19, 22] : [9, 12]
    if (later(date, 0, closes) <= now) return []
    const area = names.district![at % names.district!.length]!
    const fill = filler({ ...place, districts: [area] }, { ...names, district: [area] }, `${place.citycode} fair ${at}`, now)
    const write = (text: string) => fill(localise(text, { ...place, districts: [area] }))
    return {
      name: write(name),
      date_at: `${date.getFullYear()}年${dayWithWeekday(date)}${opens}:00-${closes}:00`,
      zb_company: write(organiser),
      addr: write(venue),
      zp_company: companies,
      zp_num: posts,
      baoming: write(register),
      zhibo: write(broadcast),
      url: mobileSite(place.citycode, `/job/zhaopinhui/${at}.html`),
      area,
      date,
    }
  })
}

const daysUntil = (date: Date) => Math.round((+date - new Date().setHours(0, 0, 0, 0)) / DAY)
/** The number of days that are left of this week. It ends on Sunday. */
const restOfWeek = () => 6 - sinceMonday()

/** The choices for the date of a fair. */
export const fairTimes: Record<string, (date: Date) => boolean> = {
  明天: date => daysUntil(date) === 1,
  本周: date => daysUntil(date) <= restOfWeek(),
  下周: date => daysUntil(date) > restOfWeek() && daysUntil(date) <= restOfWeek() + 7,
  周末: date => date.getDay() % 6 === 0,
}
