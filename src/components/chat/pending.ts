import type { Page } from '@/platform'
import { getCurrentTime } from '@/util/time'

/** A question of the user, with the state of its answer. */
export interface Question {
  message: string
  time: string
  /** False after a failure, or if no answer has come in time. */
  sendstatus: boolean
  /** It takes longer than usual. */
  waitStatus: boolean
  /** The app waits for the answer. */
  show_sikao?: boolean
  /** When it was sent, in ms. */
  sikao_id?: number
}

const SLOW = 1000
const LOST = 30_000

/** A question whose answer is there already. */
export const said = (message: string): Question => ({ message, time: getCurrentTime(), sendstatus: true, waitStatus: false })

export const question = (message: string): Question => ({ ...said(message), show_sikao: true, sikao_id: Date.now() })

/**
 * Updates the state of a question, which shows whether the answer takes long, has failed, or hasn't come for half a minute. `take` gets the
 * answer and adds it to the conversation, also if it comes later.
 */
export async function follow<T>(page: Page, asked: Question, answer: Promise<T[]>, take: (items: T[]) => unknown) {
  const settle = (sendstatus: boolean) => Object.assign(asked, { sendstatus, show_sikao: false, waitStatus: false })
  const timers = [page.after(SLOW, () => (asked.waitStatus = true)), page.after(LOST, () => settle(false))]
  const items = await page.live(answer.catch(() => []))
  timers.forEach(clearTimeout)
  settle(items.length > 0)
  if (items.length) take(items)
}
