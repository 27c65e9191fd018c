import { reactive, readonly } from 'vue'
import { device } from '@/platform'

const values = reactive({
  /** Top padding of a page's own bar: the system's status bar and 10 px. */
  statusBar: 10,
  /** Height of the window in px. */
  windowHeight: 0,
  platform: 'android' as 'android' | 'ios',
  system: '',
  brand: '',
  model: '',
})

/**
 * Sizes of the screen and names of the phone. For others: no page here reads them. Styles use `--status-bar`, the height of the status bar
 * without the 10 px.
 */
export const metrics = readonly(values)

export function publishMetrics() {
  const { platform, system, brand, model, statusBar } = device
  Object.assign(values, { platform, system, brand, model, statusBar: statusBar + 10, windowHeight: document.body.clientHeight })
  document.documentElement.style.setProperty('--status-bar', `max(${statusBar}px, env(safe-area-inset-top))`)
}
