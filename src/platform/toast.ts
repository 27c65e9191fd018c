import 'vant/es/toast/style/index'
import { closeToast, showLoadingToast, showToast } from 'vant/es/toast/index'
import { topPage } from './pages'

let loading = false
/**
 * With this role, a screen reader reads a message aloud as it appears. With the widget's own role, "dialog", it doesn't. The Tab key passes
 * over the message, because the focus would disappear with it.
 */
const HEARD = { role: 'alert', tabindex: -1 }
/** The widget counts the time anew only if the new message differs from the one that it shows. So every second one takes 1 ms longer. */
let longer = 0

/** Shows a short message, and ends the loading indicator. An empty message only does the latter. */
export function toast(
  message: string,
  { icon = 'none', duration = 1500, mask = false }: { icon?: 'none' | 'success' | 'fail'; duration?: number; mask?: boolean } = {},
) {
  if (!message) return hideLoading()
  loading = false
  longer = 1 - longer
  const type = icon === 'none' ? 'text' : icon
  showToast({ ...HEARD, message, type, duration: duration + longer, forbidClick: mask, wordBreak: 'break-word' })
}

/** Shows a loading indicator until `hideLoading`, or until the current page closes. */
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
