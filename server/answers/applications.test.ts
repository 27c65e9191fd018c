import { afterEach, expect, test, vi } from 'vitest'
import { marketOf } from '../jobs/market.ts'
import { placeOf } from '../places/cities.ts'
import { signIn } from '../users.ts'
import { applications } from './applications.ts'

afterEach(() => void vi.useRealTimers())

test('what has become of an application stays with it when others follow', () => {
  vi.useFakeTimers()
  const { token } = signIn('o-applicant')
  const ask = (action: string, fields: object) => applications[`qywx/recruitment.php ${action}`]!({ token, ...fields }, undefined!) as any
  const outcomes = () =>
    new Map<string, string>(
      ask('view_resume_record', { status: 0, page_size: 50 }).data.data.map((row: Record<string, string>) => [row.position_id, row.remark]),
    )
  const jobs = marketOf(placeOf('wh')).jobs.slice(0, 12)
  let before = outcomes()
  for (const { id } of jobs) {
    ask('send_resume', { position_id: id, is_online: 1 })
    expect(outcomes().get(id)).toBe('')
    vi.advanceTimersByTime(6000)
    const now = outcomes()
    for (const [id, remark] of before) expect(now.get(id)).toBe(remark)
    expect(now.get(id)).toMatch(/./)
    before = now
  }
  expect(new Set(before.values()).size).toBeGreaterThan(1)
})
