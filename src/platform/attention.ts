import { nextTick } from 'vue'

/**
 * A screen reader is where the focus is. So the focus goes into what opens, a page or a layer, and when that closes back to where
 * the user was. Nothing moves on the screen, and no keyboard comes.
 */
type Place = HTMLElement | null | undefined

/** Phones don't focus a button that is tapped; the latest of each page tells. */
const tapped = new WeakMap<Element, HTMLElement>()

export function hearPlaces() {
  const keep = ({ target }: Event) => {
    const control = (target as Element).closest<HTMLElement>('button, a, [tabindex]')
    const frame = control?.closest('.page')
    if (frame) tapped.set(frame, control!)
  }
  document.body.addEventListener('click', keep, true)
  const byKeys = (yes: boolean) => document.body.classList.toggle('by-keys', yes)
  document.addEventListener('keydown', ({ key }) => key === 'Tab' && byKeys(true), true)
  document.addEventListener('pointerdown', () => byKeys(false), true)
}

const isField = (element: Element) => element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement
const topFrame = () => document.querySelector<HTMLElement>('.page:not(.covered)')

export function lead(to: Place) {
  if (!to || to.contains(document.activeElement)) return
  if (to.tabIndex < 0) to.tabIndex = -1
  to.focus({ preventScroll: true })
}

/** Where the user is in a page. */
export function placeIn(frame: HTMLElement) {
  const now = document.activeElement as HTMLElement
  return now !== frame && frame.contains(now) ? now : tapped.get(frame)
}

/** To a place in the page that shows, or to its title. Whoever types there, or is about to, goes on. */
export function leadToPage(frame: Place, place?: Place) {
  const now = document.activeElement
  if (!frame || (now && isField(now) && (frame.contains(now) || !now.closest('.page')))) return
  if (place?.isConnected && !isField(place)) lead(place)
  if (!frame.contains(document.activeElement)) lead(frame.querySelector<HTMLElement>('h1') ?? frame)
}

/** Into a layer that opens; the returned function leads back when it closes, unless the user is elsewhere by then. */
export function leadInto(layer: () => Place) {
  const frame = topFrame()
  const place = frame && placeIn(frame)
  let entered: Place
  void nextTick(() => lead((entered = layer())))
  return () =>
    void nextTick(() => {
      const now = document.activeElement
      const closed = [entered, entered?.previousElementSibling] // the layer, and the dimmed area that closes it
      if (now && now !== document.body && !closed.some(part => part?.contains(now))) return
      const top = topFrame()
      leadToPage(top, top === frame ? place : undefined)
    })
}
