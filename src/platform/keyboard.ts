import { nextTick, watch } from 'vue'
import { topPage } from './pages'
import type { Platform } from './services'

/**
 * The native app on Android gets smaller when the keyboard opens. An iPhone lays the keyboard over the page and moves the page up,
 * and so do browsers: there the app makes room by itself, and the field in focus stays in view.
 */
export function makeRoomForKeyboard(platform: Platform) {
  // An iPhone zooms in on a field with small letters, and stays there.
  if (platform === 'ios') document.querySelector<HTMLMetaElement>('meta[name=viewport]')!.content += ', maximum-scale=1'

  const seen = visualViewport!
  const { style } = document.body
  const fit = () => {
    const isOutside = document.activeElement?.tagName === 'IFRAME' // a web page in a frame doesn't follow, so it is moved up
    const isOpen = !isOutside && seen.scale < 1.01 && innerHeight - seen.height > 1
    if (isOpen) scrollTo(0, 0)
    style.height = isOpen ? `${seen.height}px` : ''
    style.setProperty('--home-bar', isOpen ? '0px' : '') // it lies below the keyboard
  }
  seen.addEventListener('resize', fit)
  seen.addEventListener('scroll', fit)
  new ResizeObserver(() => style.height && document.activeElement?.scrollIntoView({ block: 'nearest' })).observe(document.body)
}

/**
 * For a tap that opens a page to search on: its field has the focus, `toType(open(path))`. Phones bring the keyboard within a tap only,
 * so another field stands in until the page is there.
 */
export function toType(opening: Promise<void>) {
  const page = topPage()!
  const standIn = document.body.appendChild(document.createElement('input'))
  standIn.className = 'stand-in'
  standIn.setAttribute('aria-label', '搜索')
  const leave = () => standIn.remove()
  opening.catch(leave)
  watch(() => page.gone || page.failed, leave, { once: true })
  standIn.focus({ preventScroll: true })
  ;(page.hooks.ready ??= []).push(async () => {
    await nextTick() // the field has its words
    const field = page.scroller?.parentElement?.querySelector<HTMLInputElement>('[type=search]')
    field?.focus({ preventScroll: true })
    field?.select() // typing takes the place of words that somebody else has put there
    if (field && standIn.value) {
      field.value = standIn.value
      field.dispatchEvent(new Event('input'))
    }
    leave()
  })
}
