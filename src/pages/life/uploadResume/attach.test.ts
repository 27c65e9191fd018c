/*
 * Tests how an upload ends: by timeout, by leaving the page, or by the service's answer. The
 * platform, the request and the resume service are replaced by mocks, and fake timers let half a
 * minute pass at once. Each test chooses how `sendFile` behaves, calls `begin`, and then looks at
 * the final text and at what was reported.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { BUSY } from '@/api/ask'
import type { LocalFile } from '@/platform'
import { attach } from './attach'

/**
 * `vi.mock` calls are moved above the imports, so the mocks they use must be created by
 * `vi.hoisted` to exist in time.
 */
const service = vi.hoisted(() => ({ sendFile: vi.fn(), addAttachment: vi.fn(), reportUpload: vi.fn() }))
vi.mock('@/platform', () => ({ extraTime: () => 0, storage: { get: () => 'https://host' } }))
vi.mock('@/util/request', () => ({ sendFile: service.sendFile }))
vi.mock('@/api/resumes', () => service)

const file: LocalFile = { path: 'blob:1', name: 'cv.pdf', size: 1, type: '' }
let progress: (percent: number) => void
/** An upload that ends only when it is aborted. */
const endless = (_: LocalFile, heard: typeof progress) => {
  // Kept so that a test can report progress itself.
  progress = heard
  let abort!: () => void
  const task = new Promise((_, fail) => (abort = () => fail(new Error('aborted'))))
  return Object.assign(task, { abort })
}
const arrives = () => Object.assign(Promise.resolve({ status: 200, data: { state: 1, data: { url: 'https://file' } } }), { abort() {} })
const begin = () => {
  const attempt = attach(
    file,
    async () => 'sz',
    () => {},
  )
  // `said` turns both success and failure into a text, so a test can compare either without
  // catching an error.
  return {
    ...attempt,
    said: attempt.done.then(
      id => `saved as ${id}`,
      (error: Error) => error.message,
    ),
  }
}

beforeEach(() => {
  // This removes implementations as well as recorded calls, so every test has to set up its own.
  vi.resetAllMocks()
  vi.useFakeTimers()
})
afterEach(() => void vi.useRealTimers())

test('an upload fails after thirty seconds without progress', async () => {
  service.sendFile.mockImplementation(endless)
  const { said } = begin()
  await vi.advanceTimersByTimeAsync(29_000)
  // Progress at 29 seconds restarts the limit of 30. The upload therefore fails at 59 seconds, and
  // nothing has been reported at 58.
  progress(50)
  await vi.advanceTimersByTimeAsync(29_000)
  expect(service.reportUpload).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1000)
  expect(await said).toBe(BUSY)
  expect(service.reportUpload).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ site: 1, status: '2', time: 59_000 }))
})

test('leaving the page stops the upload and reports it', async () => {
  service.sendFile.mockImplementation(endless)
  begin().leave()
  // No time needs to pass, but waiting here lets the pending promises run.
  await vi.advanceTimersByTimeAsync(0)
  expect(service.reportUpload).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ status: '3' }))
  expect(service.addAttachment).not.toHaveBeenCalled()
})

// The last column is the number of failure reports. The state is 1 in all three rows, so it is the
// missing `resume_id` that makes the last two refusals.
test.each([
  ['stores the file', { msg: '上传成功', resume_id: 7 }, 'saved as 7', 0],
  ['refuses the file with a message', { msg: '最多上传5份附件' }, '最多上传5份附件', 1],
  ['refuses the file without a message', undefined, '', 1],
])('attach ends with the right result if the service %s', async (_, data, said, reports) => {
  service.sendFile.mockImplementation(arrives)
  service.addAttachment.mockResolvedValue({ status: 200, data: { state: 1, data } })
  expect(await begin().said).toBe(said)
  expect(service.addAttachment).toHaveBeenCalledWith({ file_url: 'https://file', file_name: 'cv.pdf', city: 'sz' })
  expect(service.reportUpload).toHaveBeenCalledTimes(reports)
})

test('an upload fails at once if the reply is unreadable', async () => {
  // The body is a text instead of an object, so it has no file address to attach. The error has an
  // empty message, and the report carries the HTTP status.
  service.sendFile.mockReturnValue(Object.assign(Promise.resolve({ status: 200, data: '<html>' }), { abort() {} }))
  expect(await begin().said).toBe('')
  expect(service.reportUpload).toHaveBeenCalledWith(expect.objectContaining({ site: 1, status: '200' }))
})
