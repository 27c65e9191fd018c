import type { Page } from '@/platform'
import { getCurrentTime } from '@/util/time'

/** What the resident asked, and how far its answer is. */
export interface Question {
  message: string
  time: string
  /** False once there is no hope of an answer. */
  sendstatus: boolean
  /** It takes longer than usual. */
  waitStatus: boolean
  /** An answer is on its way. */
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
 * Follows a question until its outcome: an answer that takes long, a failure, or half a minute of silence show beside it.
 * `take` puts into the conversation what has come; an answer that comes late still counts.
 */
export async function follow<T>(page: Page, asked: Question, answer: Promise<T[]>, take: (items: T[]) => unknown) {
  const settle = (sendstatus: boolean) => Object.assign(asked, { sendstatus, show_sikao: false, waitStatus: false })
  const timers = [page.after(SLOW, () => (asked.waitStatus = true)), page.after(LOST, () => settle(false))]
  const items = await page.live(answer.catch(() => []))
  timers.forEach(clearTimeout)
  settle(items.length > 0)
  if (items.length) take(items)
}
