import { computed, shallowReactive } from 'vue'
import type { FontType } from '@/app/store'
import { topPage, type Page } from '@/platform'

export interface ModalOptions {
  title?: string
  /** The message. */
  concent?: string
  confirmVal?: string
  cancelVal?: string
  confirmColor?: string
  cancelColor?: string
  /** By this all texts of the modal grow: the size that the user has chosen, unless it is said. */
  confirmSize?: FontType
  /** One button only. */
  delCancel?: boolean
  /** A tap on the dimmed area answers, too. */
  IsclickEvent?: boolean
  /** The back key leaves the modal up. */
  backOff?: boolean
  opacity?: number
  align?: 'left' | 'center' | 'right'
}

export interface ModalAnswer {
  res: boolean
  types: 'confirm' | 'cancel' | 'cover'
}

interface OpenModal {
  id: number
  /** The page on which it was asked. */
  page: Page | undefined
  options: ModalOptions
  $event: (answer: ModalAnswer) => void
}

/** The modals that wait for an answer, each for its own. They are drawn over everything on the screen. */
export const modals = shallowReactive<OpenModal[]>([])
/** A question stands over the page on which it was asked: it waits while another page covers that one, and goes with it. */
export const shownModals = computed(() => modals.filter(({ page }) => page === topPage()))
let count = 0

/**
 * Asks the user over everything else on the screen. Fulfilled when the user confirms, rejected when the user
 * cancels; the back key closes it without an answer. Who does not mind a "no" need not catch it.
 */
export function showModal(options: ModalOptions) {
  const answer = new Promise<void>((confirm, cancel) => {
    modals.push({ id: ++count, page: topPage(), options, $event: ({ res, types }) => (res ? confirm() : cancel(types)) })
  })
  answer.catch(() => {})
  return answer
}

/** The same for who only wants to know whether the user has said yes. */
export const agrees = (options: ModalOptions) =>
  showModal(options).then(
    () => true,
    () => false,
  )

/** Colours for a question whose left answer is the one that people mean. */
export const MEANS_LEFT = { cancelColor: 'var(--accent-ink)', confirmColor: 'var(--text-soft)' }

/** Asks before the user loses something; answers whether to go on. */
export const confirmLoss = (question: string, yes = '确定删除') =>
  agrees({ concent: question, cancelVal: '我再想想', confirmVal: yes, confirmColor: 'var(--danger)' })

/** Asks whether what stands in a form takes the place of what a colleague has changed since. */
export const agreesToReplace = (concent = '同事刚刚也作了修改，是否仍以您填写的为准？') => agrees({ title: '提示', concent })
