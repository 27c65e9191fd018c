import { afterEach, expect, test, vi } from 'vitest'
import { HOUR } from '../days.ts'
import { jobWith, marketOf, publishJob } from '../jobs/market.ts'
import { placeOf } from '../places/cities.ts'
import { signIn } from '../users.ts'
import { applications } from './applications.ts'

afterEach(() => void vi.useRealTimers())

test('sample employers view a resume soon, accept it after an hour or refuse it after a day', () => {
  vi.useFakeTimers()
  const { token } = signIn('o-applicant')
  const ask = (action: string, fields: object) => applications[`qywx/recruitment.php ${action}`]!({ token, ...fields }, undefined!) as any
  const remarks = (status = 0): string[] =>
    ask('view_resume_record', { status, page_size: 50 }).data.data.map(({ remark }: { remark: string }) => remark)
  for (const { id } of marketOf(placeOf('wh')).jobs.slice(0, 20)) {
    ask('send_resume', { position_id: id, is_online: 1 })
    expect(remarks()[0]).toBe('')
    vi.advanceTimersByTime(6000)
    expect(new Set(remarks())).toEqual(new Set(['简历已被查看']))
  }
  const counts = (hours: number) => {
    vi.advanceTimersByTime(hours * HOUR)
    return [1, 2].map(status => remarks(status).length)
  }
  const [accepted] = counts(2)
  expect(accepted).toBeGreaterThan(0)
  expect(counts(0)).toEqual([accepted, 0])
  const later = counts(24)
  expect(later).toEqual([accepted, expect.toSatisfy(refused => refused > 0)])
  expect(counts(24)).toEqual(later)
})

test('a resume for a job that a user has published gets no invented answer', () => {
  vi.useFakeTimers()
  const { token } = signIn('o-applicant-2')
  const job = marketOf(placeOf('wh')).jobs[0]!
  publishJob({ ...jobWith(job.id)!, id: '9999999' })
  const ask = (action: string, fields: object) => applications[`qywx/recruitment.php ${action}`]!({ token, ...fields }, undefined!) as any
  ask('send_resume', { position_id: '9999999', is_online: 1 })
  vi.advanceTimersByTime(25 * HOUR)
  expect(ask('view_resume_record', { status: 0, page_size: 9 }).data.data).toMatchObject([{ remark: '' }])
})
