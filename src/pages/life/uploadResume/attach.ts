import { BUSY, Refusal } from '@/api/ask'
import { addAttachment, reportUpload } from '@/api/resumes'
import { NotStored, uploadFile } from '@/api/uploads'
import { extraTime, storage, type LocalFile, type Task } from '@/platform'
import { recordOf, same } from '@/util/records'

const PATIENCE = 30_000

/** Why an upload was stopped: it was too slow, or the user has left. */
type Stopped = 'late' | 'left'

/**
 * Uploads a file and adds it to the seeker's resumes. `done` gives its id there, or fails with the text for the user. Every failure is
 * reported to us, also one that comes after the upload was stopped.
 */
export function attach(file: LocalFile, cityOf: () => Promise<string>, progress: (percent: number) => void) {
  let stopped: Stopped | undefined
  let transfer: Task<unknown> | undefined
  let patience: ReturnType<typeof setTimeout>
  let giveUp!: (reason: Error) => void
  const givenUp = new Promise<never>((_, fail) => (giveUp = fail))

  function stop(why: Stopped) {
    stopped ??= why
    clearTimeout(patience)
    transfer?.abort()
    giveUp(new Error(BUSY))
  }
  /** Starts the thirty seconds again. It runs at every sign of progress. */
  function heard() {
    clearTimeout(patience)
    if (!stopped) patience = setTimeout(() => stop('late'), PATIENCE + extraTime(file.size))
  }

  /** Begins a request. Gives a function that reports its failure. */
  function begin(site: 1 | 2) {
    const start = Date.now()
    const name = `${storage.get('host')}/smartprogram/${site === 1 ? 'user.php?action=upload_file' : 'qywx/recruitment.php'}`
    return (status: string | number, param: Record<string, unknown>) =>
      reportUpload({
        name,
        site,
        status: String(status),
        time: Date.now() - start,
        param: Object.entries(param)
          .map(([key, value]) => `${key}=${typeof value === 'string' ? value : JSON.stringify(value)}`)
          .join('&'),
      })
  }
  const outcome = () => (stopped === 'left' ? 3 : stopped === 'late' ? 2 : 1)

  function send() {
    const report = begin(1)
    const tempFilePath = file.path
    const task = uploadFile(file, percent => {
      heard()
      progress(percent)
    })
    transfer = task
    return task.catch((failure: Error) => {
      if (!(failure instanceof NotStored)) {
        report(outcome(), { upload: 'catch_error', tempFilePath, errMsg: failure.message })
        throw new Error('')
      }
      const { status, data: responseData } = failure.reply
      report(status, { upload: same(responseData?.state, 1) ? 'normal_error_noFileUrl' : 'normal_error', tempFilePath, responseData })
      throw failure
    })
  }

  async function record(file_url: string) {
    const fields = { file_url, file_name: file.name, city: await cityOf() }
    if (stopped) throw new Error('')
    heard()
    const report = begin(2)
    const reply = await addAttachment(fields).catch((error: Error) => {
      report(outcome(), { savefile: 'catch_error', ...fields, responseData: error.message })
      throw new Error('')
    })
    const { msg, resume_id } = recordOf(recordOf(reply.data, { data: {} }).data, { msg: '', resume_id: '' })
    if (msg === '上传成功') return resume_id
    report(reply.status, { savefile: 'normal_error', ...fields, responseData: reply.data })
    throw msg ? new Refusal(msg, reply.data) : new Error('')
  }

  heard()
  const done = Promise.race([send().then(record), givenUp]).finally(() => clearTimeout(patience))
  return { done, leave: () => stop('left') }
}
