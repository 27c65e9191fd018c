import { filler, namesOf } from '../articles/fill.ts'
import { happenings, SEASONS } from '../content/events.ts'
import { dayText, dayWithWeekday, later } from '../days.ts'
import { scene } from '../drawing/pictures.ts'
import { mobileSite, type Place } from '../places/cities.ts'

export const WITHOUT_EVENTS = ['lz', 'ty']

/** An hour of a day, so many days after the Saturday of this week. The week ends on Sunday: then its Saturday was yesterday. */
export function afterSaturday(days: number, hour: number, now = new Date()) {
  return later(now, 6 - (now.getDay() || 7) + days, hour)
}

/** The days of an event: "1月2日（周六）", "即日起至1月10日", "1月12日（周二）至3月14日" or "2月9日（周二）起". */
function period(starts: Date, ends: Date | undefined, now: Date) {
  const first = dayWithWeekday(starts)
  if (!ends) return `${first}起`
  return starts.toDateString() === ends.toDateString() ? first : `${starts < now ? '即日起' : first}至${dayText(ends)}`
}

/** The current and the coming events of a city. */
export function eventsOf(place: Place, now = new Date()) {
  if (WITHOUT_EVENTS.includes(place.citycode)) return []
  const names = namesOf(place)
  return happenings
    .map((happening, at) => {
      const { from, days, hours, tags, theme } = happening
      const [opens, closes] = hours.split('—').map(time => parseInt(time)) as [number, number]
      const starts = afterSaturday(from, opens, now)
      const ends = days ? afterSaturday(from + days - 1, closes, now) : undefined
      const season = SEASONS[Math.floor(((starts.getMonth() + 1) % 12) / 3)]!
      const fill = filler(place, { ...names, ...season }, `${place.citycode} event ${at}`, starts)
      const title = fill(happening.title)
      const isBooked = tags.includes('需预约')
      const isBought = tags.includes('购票')
      return {
        ...happening,
        id: at + 1,
        title,
        place: fill(happening.place),
        text: fill(happening.text),
        method: fill(happening.method),
        starts,
        ends,
        period: period(starts, ends, now),
        isBooked,
        isBought,
        /** Visitors stay from the beginning to the end, as at a concert. */
        isShow: closes - opens < 4,
        /** The address for bookings and tickets. It is empty if none are needed. */
        booking: isBooked || isBought ? mobileSite(place.citycode, `/lvyou/yuyue/?name=${encodeURIComponent(title)}`) : '',
        page: `/xiuxian/${at + 1}.htm`,
        picture: scene(theme, `${place.citycode}-event-${at}`),
      }
    })
    .filter(({ ends }) => !ends || ends > now)
}
export type Event = ReturnType<typeof eventsOf>[number]

/** Whether an event belongs to a category. A puppet show is a "演出", and by its tag also "亲子". */
export const belongsTo = ({ category, tags }: Event, wanted: string) => category === wanted || tags.includes(wanted)

/** The next Saturdays and Sundays on which an event is on. */
export function weekendsOf({ starts, ends }: Pick<Event, 'starts' | 'ends'>, now = new Date()) {
  const first = starts > now ? starts : now
  return Array.from({ length: 14 }, (_, days) => later(first, days, 9))
    .filter(day => day.getDay() % 6 === 0 && (!ends || day < ends))
    .slice(0, 4)
    .map(dayWithWeekday)
}
