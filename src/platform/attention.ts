import { nextTick } from 'vue'

// A screen reader reads from the element that has the focus. So when a page or a layer opens, its title gets the focus. When it closes,
// the focus returns to the element that the user left. Nothing scrolls, and the phone's keyboard stays closed.

type Place = HTMLElement | null | undefined

/** The control that was tapped last, for each page. A tap on a phone doesn't focus a button, so `document.activeElement` isn't enough. */
const tapped = new WeakMap<Element, HTMLElement>()

/** Remembers which control the user taps, and whether a keyboard is in use. Call it once at the start. */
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

/** Gives an element the focus, unless the focus is inside it. */
export function lead(to: Place) {
  if (!to || to.contains(document.activeElement)) return
  if (to.tabIndex < 0) to.tabIndex = -1
  to.focus({ preventScroll: true })
}

/** The element of a page where the user is. */
export function placeIn(frame: HTMLElement) {
  const now = document.activeElement as HTMLElement
  return now !== frame && frame.contains(now) ? now : tapped.get(frame)
}

/** Moves the focus to an element of the page, or to its title. If a field has the focus, it keeps it: the user is typing. */
export function leadToPage(frame: Place, place?: Place) {
  const now = document.activeElement
  if (!frame || (now && isField(now) && (frame.contains(now) || !now.closest('.page')))) return
  if (place?.isConnected && !isField(place)) lead(place)
  if (!frame.contains(document.activeElement)) lead(frame.querySelector<HTMLElement>('h1') ?? frame)
}

/** Moves the focus into a layer that opens. Call the returned function when it closes: it moves the focus back, unless it is somewhere else by then. */
export function leadInto(layer: () => Place) {
  const frame = topFrame()
  const place = frame && placeIn(frame)
  let entered: Place
  void nextTick(() => lead((entered = layer())))
  return () =>
    void nextTick(() => {
      const now = document.activeElement
      const closed = [entered, entered?.previousElementSibling] // the layer, and the dark area behind it, which closes it
      if (now && now !== document.body && !closed.some(part => part?.contains(now))) return
      const top = topFrame()
      leadToPage(top, top === frame ? place : undefined)
    })
}
