import { computed, shallowReactive } from 'vue'
import type { FontType } from '@/app/store'
import { stack, topPage, type Page } from '@/platform'

export interface ModalOptions {
  title?: string
  /** The message. */
  concent?: string
  confirmVal?: string
  cancelVal?: string
  confirmColor?: string
  cancelColor?: string
  /** The size of all texts in the modal. Without it: the size that the user has chosen. */
  confirmSize?: FontType
  /** One button only. */
  delCancel?: boolean
  /** A tap beside the modal is an answer, too. */
  IsclickEvent?: boolean
  /** The back key doesn't close the modal. */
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
  /** The page that was on top when it opened. */
  page: Page | undefined
  options: ModalOptions
  $event: (answer: ModalAnswer) => void
}

/** All open modals. `<AppModals>` draws them over the pages. */
export const modals = shallowReactive<OpenModal[]>([])
/** The modals of the current page. Those of a covered page are hidden until the page is on top again. */
export const shownModals = computed(() => modals.filter(({ page }) => page === topPage()))
let count = 0

/**
 * Asks the user a question. The promise resolves after a yes and rejects after a no. If the back key closes the modal, it does neither.
 * Callers who don't need the no needn't catch it.
 */
export function showModal(options: ModalOptions) {
  const answer = new Promise<void>((confirm, cancel) => {
    modals.push({ id: ++count, page: topPage(), options, $event: ({ res, types }) => (res ? confirm() : cancel(types)) })
  })
  answer.catch(() => {})
  return answer
}

/** The same with a boolean: `if (await agrees({ concent: '…？' }))`. */
export const agrees = (options: ModalOptions) =>
  showModal(options).then(
    () => true,
    () => false,
  )

/** Colours for a question whose usual answer is on the left. */
export const MEANS_LEFT = { cancelColor: 'var(--accent-ink)', confirmColor: 'var(--text-soft)' }

/** Asks before something is deleted. Returns whether to go on. */
export const confirmLoss = (question: string, yes = '确定删除') =>
  agrees({ concent: question, cancelVal: '我再想想', confirmVal: yes, confirmColor: 'var(--danger)' })

/** Asks before a form closes whose input isn't saved. Returns whether to go on. */
export const agreesToLoseInput = () => agrees({ concent: '是否确认退出，退出内容将不会保存？', confirmVal: '确定', cancelVal: '取消' })

/** Closes several pages. It asks first if one of them has unsaved input: a notification can open other pages above a form. */
export async function closePages(close: () => unknown, pages: readonly Page[] = stack) {
  if (!pages.some(page => page.hasUnsavedInput()) || (await agreesToLoseInput())) close()
}
