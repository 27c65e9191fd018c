import { nextTick, watch } from 'vue'
import { topPage } from './pages'
import type { Platform } from './services'

/**
 * On Android, the system makes the native app smaller when the keyboard opens. An iPhone and browsers lay the keyboard over the page, and
 * move the page up. There, this function makes the app smaller, and keeps the focused field in view.
 */
export function makeRoomForKeyboard(platform: Platform) {
  // Otherwise an iPhone zooms into a field with small letters, and doesn't zoom out again.
  if (platform === 'ios') document.querySelector<HTMLMetaElement>('meta[name=viewport]')!.content += ', maximum-scale=1'

  const seen = visualViewport!
  const { style } = document.body
  const fit = () => {
    const isOutside = document.activeElement?.tagName === 'IFRAME' // for a field inside a web page, the browser moves the page up
    const isOpen = !isOutside && seen.scale < 1.01 && innerHeight - seen.height > 1
    if (isOpen) scrollTo(0, 0)
    style.height = isOpen ? `${seen.height}px` : ''
    style.setProperty('--home-bar', isOpen ? '0px' : '') // the home bar is below the keyboard
  }
  seen.addEventListener('resize', fit)
  seen.addEventListener('scroll', fit)
  new ResizeObserver(() => style.height && document.activeElement?.scrollIntoView({ block: 'nearest' })).observe(document.body)
}

/**
 * Opens a search page with the focus in its field: `toType(open(path))`. Phones open the keyboard only during a tap. So a temporary field
 * gets the focus at once, and the text in it moves to the page's field later.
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
    await nextTick() // waits until the field has its text
    const field = page.scroller?.parentElement?.querySelector<HTMLInputElement>('[type=search]')
    field?.focus({ preventScroll: true })
    field?.select() // so that typing replaces the text that the page has put there
    if (field && standIn.value) {
      field.value = standIn.value
      field.dispatchEvent(new Event('input'))
    }
    leave()
  })
}
