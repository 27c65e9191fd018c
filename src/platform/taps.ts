import { shallowRef } from 'vue'

/**
 * Slow fingers tap twice where one tap is meant, the second time up to 0.6 s later. Where something new has come meanwhile, that
 * one was meant for what stood there before: near the place of the last tap none counts at first. Everywhere else, and as long as
 * nothing new has come, taps count at once, as do scrolling and typing.
 */
const GUARDED_FOR = 700
const NEAR = 32

interface Tap {
  x: number
  y: number
  time: number
  byMouse: boolean
  /** What it has met, and how that looked. */
  control: Element
  look: string
}
let last: Tap | undefined

/** What has come last: near the place of the tap before it none counts until then. */
let arrival: { tap?: Tap; until: number } = { until: 0 }
/** The place on the screen around which no tap counts for now. */
export const guarded = shallowRef<{ left: string; top: string; byMouse: boolean }>()

/** Something new comes: a second tap isn't meant for it. */
export function guardTaps() {
  const latest = (arrival = { tap: last, until: Infinity })
  const { left, top } = document.body.getBoundingClientRect()
  guarded.value = last && { left: `${last.x - left}px`, top: `${last.y - top}px`, byMouse: last.byMouse }
  // An old phone takes its time to draw what has come.
  requestAnimationFrame(() => {
    latest.until = performance.now() + GUARDED_FOR
    setTimeout(() => latest === arrival && (guarded.value = undefined), GUARDED_FOR)
  })
}

/** What comes now doesn't follow a tap. */
export function forgetTap() {
  last = undefined
}

const controlOf = (element: Element) => element.closest('button, a, label, li, [role]') ?? element

/** Whether something else stands where the last tap was, or its button has changed, such as into its opposite. */
function hasChanged({ x, y, control, look }: Tap) {
  const there = document.elementFromPoint(x, y)
  return !there || controlOf(there) !== control || control.outerHTML !== look
}

const isNear = (tap: Tap, { clientX, clientY }: MouseEvent) => Math.hypot(tap.x - clientX, tap.y - clientY) <= NEAR
const isGuarded = (event: MouseEvent) => Boolean(arrival.tap) && event.timeStamp < arrival.until && isNear(arrival.tap!, event)

/** What an answer has put there since the last tap; a mouse is quick enough. */
const isSurprised = (event: PointerEvent) =>
  event.pointerType !== 'mouse' && Boolean(last) && event.timeStamp < last!.time + GUARDED_FOR && isNear(last!, event) && hasChanged(last!)

/** Another size of letters starts the app anew, which brings its home page under the finger. */
const KEPT = 'last-tap'
function keepOverRestart() {
  const kept = sessionStorage.getItem(KEPT)
  if (kept) last = { time: -Infinity, control: document.body, look: '', ...JSON.parse(kept) }
  addEventListener('pagehide', () => last && sessionStorage.setItem(KEPT, JSON.stringify({ x: last.x, y: last.y, byMouse: last.byMouse })))
}

/** Hears all taps on the app before anything in it does. */
export function hearTaps() {
  keepOverRestart()

  /** The tap under way. Only its first click is judged: a label makes a second one. */
  let press: { event: PointerEvent; counts: boolean; arrival: typeof arrival } | undefined

  const pressed = (event: PointerEvent) => (press = { event, counts: !isGuarded(event) && !isSurprised(event), arrival })
  const isMeant = (event: MouseEvent, { counts, event: begin, arrival: before }: NonNullable<typeof press>) =>
    counts && (before === arrival || begin.target === event.target) && !isGuarded(event)
  /** A field that isn't meant doesn't bring its keyboard. */
  const focuses = (event: MouseEvent) => press && !isMeant(event, press) && event.preventDefault()
  const clicked = (event: MouseEvent) => {
    if (!press || !event.detail) return // by a key, or by the app itself
    const tapped = press
    const { event: begin, arrival: before } = tapped
    press = undefined
    if (!isMeant(event, tapped)) {
      event.preventDefault()
      event.stopImmediatePropagation()
      return
    }
    const control = controlOf(event.target as Element)
    const tap = {
      x: event.clientX,
      y: event.clientY,
      time: event.timeStamp,
      byMouse: begin.pointerType === 'mouse',
      control,
      look: control.outerHTML,
    }
    last = tap
    requestAnimationFrame(() => last === tap && arrival === before && hasChanged(tap) && guardTaps())
  }
  /** Whoever scrolls or types has seen what has come. */
  function goneOn() {
    forgetTap()
    arrival = { until: 0 }
    guarded.value = undefined
  }
  document.body.addEventListener('pointerdown', pressed, true)
  document.body.addEventListener('pointercancel', goneOn, true)
  document.body.addEventListener('input', goneOn, true)
  document.body.addEventListener('mousedown', focuses, true)
  document.body.addEventListener('click', clicked, true)
}
