import 'vant/es/toast/style/index'
import { closeToast, showLoadingToast, showToast } from 'vant/es/toast/index'
import { topPage } from './pages'

let loading = false
/** A screen reader says what appears there; the widget itself calls it a dialog, which nobody would look for. */
const HEARD = { role: 'alert' }

/** A short text over the page; it takes the place of a loading indicator. Services sometimes have no words for it. */
export function toast(
  message: string,
  { icon = 'none', duration = 1500, mask = false }: { icon?: 'none' | 'success' | 'fail'; duration?: number; mask?: boolean } = {},
) {
  if (!message) return hideLoading()
  loading = false
  showToast({ ...HEARD, message, type: icon === 'none' ? 'text' : icon, duration, forbidClick: mask, wordBreak: 'break-word' })
}

/** A loading indicator that stays until `hideLoading`, or until the page on top goes. */
export function showLoading(message = '加载中...', { mask = true } = {}) {
  loading = true
  showLoadingToast({ ...HEARD, message, duration: 0, forbidClick: mask })
  const hooks = topPage()?.hooks
  if (hooks && !hooks.unload?.includes(hideLoading)) (hooks.unload ??= []).push(hideLoading)
}

export function hideLoading() {
  if (loading) closeToast()
  loading = false
}

export interface DialogOptions {
  title?: string
  content: string
  cancelText?: string
  cancelColor?: string
  confirmText?: string
  confirmColor?: string
  showCancel?: boolean
}

/** For parts of the app that are fetched when somebody needs them: where one doesn't come, nothing is answered, and whoever has tapped hears why. */
export const onDemand = <T>(part: Promise<T>) => part.catch(() => void toast('网络似乎出问题啦'))

/** Dialogs stand over the page that asks: where it is not on top any more when their code comes, nobody is asked. */
async function dialogs() {
  const page = topPage()
  const code = await onDemand(import('./dialogs'))
  return page === topPage() ? code : undefined
}

/** The system's own question: yes or no, or nothing when the back key, another question or another page has taken its place. */
export const systemDialog = async (options: DialogOptions) => (await dialogs())?.ask(options)

/** Choices in a sheet from the bottom; gives the position of the chosen one, or -1. */
export const actionSheet = async (choices: string[], title = '', color?: string) => (await dialogs())?.choose(choices, title, color) ?? -1
