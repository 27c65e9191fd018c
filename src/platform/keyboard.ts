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
