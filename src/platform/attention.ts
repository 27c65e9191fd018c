import { nextTick, ref } from 'vue'
import { disableBehind, topLayer } from './behind'

// A screen reader reads from the element that has the focus. So when a page or a layer opens, its title gets the focus. When it closes,
// the focus returns to the element that the user left. Nothing scrolls, and the phone's keyboard stays closed.

/** The text that a screen reader is reading aloud. `<PageStack>` holds it. */
export const said = ref('')
/** Lets a screen reader say what others see, such as the new label of a button. */
export function say(text: string) {
  const now = said.value === text ? `${text}\u200b` : text // the same text again wouldn't be read
  said.value = now
  setTimeout(() => said.value === now && (said.value = ''), 5000) // or users would find it below every page
}

type Place = HTMLElement | null | undefined

/** Says that a text field is full: the browser leaves out the rest, and blind users don't see that. */
function tellLimit({ target }: Event) {
  if (target instanceof HTMLTextAreaElement && target.textLength === target.maxLength) say(`已写满${target.maxLength}字`)
}

/** The control of each page that the user has last tapped or focused. A tap on an iPhone doesn't focus a button. */
const latest = new WeakMap<Element, HTMLElement>()
/** For each layer: the control of the page that has led there. */
const origins = new WeakMap<Element, Place>()
const originOf = (place: Place) => origins.get(place?.closest('.van-popup') as Element)

/** Elements that stand in for such a control, and are still empty because an answer is loading. */
const awaiting = new WeakSet<Element>()
/** What a screen reader stops at: titles, controls, and messages such as "loading" or "nothing here". */
const STOPS = 'h1, button, a, input, textarea, [tabindex="0"], [role=status]'

/** Remembers where the user is on each page. Call it once at the start. */
export function listenToFocus() {
  const keep = ({ target }: Event) => {
    const control = (target as Element).closest<HTMLElement>('button, a, input, textarea, [tabindex]')
    const frame = control?.parentElement?.closest('.page')
    if (frame) latest.set(frame, control!)
  }
  document.body.addEventListener('focusin', keep, true)
  document.body.addEventListener('click', keep, true)
  document.body.addEventListener('input', tellLimit, true)
  new MutationObserver(replaceLost).observe(document.body, { childList: true, subtree: true })
}

/**
 * The latest control of a page may disappear: a row that the user deletes, or a button that shows again only after the next answer. Then the
 * focus moves to what takes its place. Otherwise a screen reader would begin again at the top of the page.
 */
function replaceLost(changes: MutationRecord[]) {
  for (const frame of document.querySelectorAll<HTMLElement>('.page')) {
    const lost = latest.get(frame)
    const part = lost && (lost.isConnected ? awaiting.has(lost) && lost : partInPlaceOf(lost, changes))
    if (!part) continue
    const stop = part.matches(STOPS) ? part : part.querySelector<HTMLElement>(STOPS)
    if (!stop && !part.textContent.trim()) awaiting.add(part)
    const place = stop ?? part
    if (place === lost) continue
    latest.set(frame, place)
    const now = document.activeElement
    if (frame === topFrame() && (now === document.body || now === lost)) leadToPage(frame)
  }
}

/**
 * What stands now where an element was: the same control drawn anew, or else the next element. If it was the last one, it is the nearest
 * stop before it.
 */
function partInPlaceOf(lost: HTMLElement, changes: MutationRecord[]) {
  if (lost.closest('.van-popup')) return // a layer that closes leads back by itself
  const change = changes.find(({ target, removedNodes }) => target.isConnected && [...removedNodes].some(node => node.contains(lost)))
  if (!change) return
  const parent = change.target as HTMLElement
  const same = [...parent.children].find(child => child.isEqualNode(lost))
  const before = change.previousSibling as Element | null // or a text
  const next = before?.isConnected ? before.nextElementSibling : parent.firstElementChild
  const previous = () => [...parent.querySelectorAll(STOPS)].at(-1) ?? parent.lastElementChild
  return (same ?? next ?? previous() ?? parent) as HTMLElement
}

const isField = (element: Element) => element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement
const topFrame = () => document.querySelector<HTMLElement>('.page:not(.covered)')

/** Gives an element the focus, unless the focus is inside it. Returns whether it is there now: a hidden element can't have it. */
export function lead(to: Place) {
  if (!to) return false
  if (!to.contains(document.activeElement)) {
    if (to.tabIndex < 0) to.tabIndex = -1
    to.focus({ preventScroll: true })
  }
  return to.contains(document.activeElement)
}

/** Where the user was on a page: at the latest control, or if its layer has closed, at the control that had led there. */
function placesOn(frame: Place) {
  const place = frame && latest.get(frame)
  return [place, originOf(place)].filter(place => place && !isField(place)) // a field would open the keyboard
}

/** The open layer, unless it is on another page. */
function layerOn(frame: Element) {
  const layer = topLayer()
  return (layer?.closest('.page') ?? frame) === frame ? layer : undefined
}

/** Whether the user is typing on this page, or in a layer over all pages. */
function isTypingOn(frame: HTMLElement) {
  const now = document.activeElement
  return now && isField(now) && (frame.contains(now) || !now.closest('.page'))
}

/**
 * Moves the focus to where the user was on the page. If that is gone, it goes to the open layer, to the title or to the first button. While
 * the user is typing, it stays.
 */
export function leadToPage(frame: Place, places = placesOn(frame)) {
  if (!frame || isTypingOn(frame)) return
  const title = frame.querySelector<HTMLElement>('h1:not(:empty)')
  const button = frame.querySelector<HTMLElement>('button')
  for (const to of [...places, layerOn(frame), title, button, frame]) if (lead(to)) return
}

/**
 * Moves the focus into a layer that opens, and keeps it there. Call the returned function when the layer closes: it moves the focus back,
 * unless it is somewhere else by then.
 */
export function leadInto(layer: () => Place) {
  const frame = topFrame()
  let places: Place[] | undefined
  let entered: Place
  let isOpen = true
  let release = () => {}
  const enter = () => {
    entered = isOpen ? layer() : undefined
    if (!entered) return
    places = placesOn(frame) // only now: the tapped control may have disappeared meanwhile
    origins.set(entered, originOf(places[0]) ?? places[0])
    release = disableBehind(entered) // before `lead`: behind an earlier layer, this one can't have the focus
    lead(entered)
  }
  void Promise.resolve().then(() => nextTick(enter)) // the caller may open the layer only after this call
  return () => {
    isOpen = false
    release()
    void nextTick(() => {
      const now = document.activeElement
      const closed = [entered, entered?.previousElementSibling] // the layer, and the dark area behind it, which closes it
      if (now && now !== document.body && !closed.some(part => part?.contains(now))) return
      const top = topFrame()
      leadToPage(top, top === frame ? places : undefined)
    })
  }
}
