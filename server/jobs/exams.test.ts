/*
 * Moves a mocked clock through 2027 and rebuilds one city's exam records at each time. The clock
 * must be set before the records are read, since their dates are filled in from the current day.
 * The texts hold only month and day, so they are turned back into full dates before any
 * comparison.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { later } from '../days.ts'
import { isHoliday } from '../holidays.ts'
import { placeOf } from '../places/cities.ts'
import { examRows, examsOf, examWith } from './exams.ts'

afterEach(() => void vi.useRealTimers())

const place = placeOf('sz')
const at = (date: Date) => vi.setSystemTime(date)
const recordsNow = () => examsOf(place).map(({ id }) => examWith(id)!)

/** The dates in a text, as days from now: it has no years. */
function daysIn(text: string, now: Date) {
  return [...text.matchAll(/(\d+)月(\d+)日/g)].map(([, month, day]) => {
    const date = new Date(now.getFullYear(), Number(month) - 1, Number(day))
    // Picks the year nearest to now: on 2027-12-28, 1月3日 first becomes 2027-01-03, 359 days back,
    // and 359 / 365 rounds to 1, giving 2028.
    const years = Math.round((+now - +date) / 365 / 86_400_000)
    return new Date(date.getFullYear() + years, date.getMonth(), date.getDate())
  })
}

test('an exam keeps its dates from Monday to Sunday, and its registration is open on each of these days', () => {
  const monday = new Date('2027-01-04T08:00+08:00')
  at(monday)
  const before = recordsNow()
  for (let day = 0; day < 7; day++) {
    const now = later(monday, day, 20)
    at(now)
    expect(recordsNow()).toEqual(before)
    for (const { registration_time = '' } of examRows(place, 'registration').filter(({ kgkb_detail_id }) => kgkb_detail_id)) {
      const [opens, closes] = daysIn(registration_time, now)
      expect([opens! <= now, closes! >= later(now, 0)], registration_time).toEqual([true, true])
    }
  }
})

test('no exam is on a public holiday, and its steps are in order', () => {
  // One day per week is enough, because the dates hold from Monday to Sunday.
  for (let week = 0; week < 52; week++) {
    const now = later(new Date('2027-01-04T08:00+08:00'), 7 * week, 8)
    at(now)
    for (const { exam, important_exam_schedule: steps = [], subject = [] } of recordsNow()) {
      const days = steps.map(({ day }) => daysIn(day, now)[0]!)
      // Steps may share a day, as equal dates keep their order.
      expect(days, JSON.stringify(steps)).toEqual(days.toSorted((a, b) => +a - +b))
      for (const { day } of subject) expect(isHoliday(daysIn(day, now)[0]!), `${exam.h1_title}: ${day}`).toBe(false)
    }
  }
})
