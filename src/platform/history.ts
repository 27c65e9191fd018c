import type { Page } from './pages'

// Keeps the browser's history equal to the page stack, so that the browser's back button works like the phone's back key.
// Entry 1 belongs to the lowest page, entry 2 to the one above. Entry 0 has no page: the browser gets there when the user goes back
// and only one page is open.

/** The number of the browser's current entry. */
let current = 0
/** The id of the page for which each entry was written. */
const pageIds: number[] = []
/** `followHistory` is at work. */
let isFollowing = false
/** Ends the step that the browser is taking for us. */
let arrived: (() => void) | undefined
/** This step leads forward, because a page has refused to close. */
let isReturning = false

interface Listener {
  press: () => void
  back: (steps: number) => void
  typed: (address: string) => void
}

const typedAddress = () => location.hash.replace(/^#\/?/, '')

/** Starts to listen. Returns the page address with which the browser was opened. */
export function listenToHistory({ press, back, typed }: Listener) {
  addEventListener('popstate', event => {
    event.stopImmediatePropagation() // or popups of the widget library would close at every step
    const entry: number | undefined = event.state?.entry
    if (entry === undefined) {
      pageIds.length = ++current
      typed(typedAddress())
      return
    }
    const steps = current - entry
    current = entry
    if (arrived) {
      arrived()
      // The user may press back again during a step forward. That press counts.
      if (!isReturning || steps < 1) return
    }
    if (steps === 1) press()
    else if (steps > 1) back(steps)
    followHistory(pages)
  })
  current = history.state?.entry ?? 0
  if (!history.state) history.replaceState({ entry: 0 }, '')
  return typedAddress()
}

let pages: readonly Page[] = []

/** Brings the history in line with the stack: one entry at a time, until both are equal. */
export async function followHistory(stack: readonly Page[]) {
  pages = stack
  if (isFollowing) return
  isFollowing = true
  await Promise.resolve() // waits for further changes of the same moment
  for (;;) {
    const next = stack[current]
    if (current > stack.length) await walk(stack.length - current)
    else if (current > 0 && pageIds[current] !== stack[current - 1]!.id) write('replaceState', stack[current - 1]!)
    else if (!next) break
    else if (pageIds[current + 1] === next.id) await walk(1)
    else {
      pageIds.length = ++current // a new entry replaces all behind it
      write('pushState', next)
    }
  }
  isFollowing = false
}

function write(how: 'pushState' | 'replaceState', page: Page) {
  pageIds[current] = page.id
  history[how]({ entry: current }, '', `#/${page.address}`)
}

/** Moves the browser by so many entries. If a web page inside the app has added its own, no event may come, and the timer ends it. */
function walk(steps: number) {
  return new Promise<void>(done => {
    const timer = setTimeout(() => {
      current = history.state?.entry ?? current + steps
      arrived!()
    }, 300)
    arrived = () => {
      clearTimeout(timer)
      arrived = undefined
      done()
    }
    isReturning = steps > 0
    history.go(steps)
  })
}
