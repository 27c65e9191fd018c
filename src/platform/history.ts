import type { Page } from './pages'

/**
 * The browser's history follows the page stack, so that its back button is the phone's back key.
 * Entry 0 lies below the first page and is never shown: arriving there means a back press on the last page.
 * Entry n belongs to the n-th page.
 */
let at = 0
let walking = false
let arrived: (() => void) | undefined
/** The walk under way leads forward, back to a page that has kept a press for itself. */
let returning = false
/** Which page each entry was written for. */
const written: number[] = []

interface Listener {
  press: () => void
  back: (steps: number) => void
  typed: (address: string) => void
}

const typedAddress = () => location.hash.replace(/^#\/?/, '')

/** Starts to listen; gives the page address that the browser was opened with. */
export function hearHistory({ press, back, typed }: Listener) {
  addEventListener('popstate', event => {
    event.stopImmediatePropagation() // popups of the widget library close themselves at every step otherwise
    const to: number | undefined = event.state?.entry
    if (to === undefined) {
      written.length = ++at
      typed(typedAddress())
      return
    }
    const steps = at - to
    at = to
    if (arrived) {
      arrived()
      // A second press overtakes the walk.
      if (!returning || steps < 1) return
    }
    if (steps === 1) press()
    else if (steps > 1) back(steps)
    followHistory(pages)
  })
  at = history.state?.entry ?? 0
  if (!history.state) history.replaceState({ entry: 0 }, '')
  return typedAddress()
}

let pages: readonly Page[] = []

export async function followHistory(stack: readonly Page[]) {
  pages = stack
  if (walking) return
  walking = true
  await Promise.resolve() // several changes in one turn make one walk
  for (;;) {
    const next = stack[at]
    if (at > stack.length) await walk(stack.length - at)
    else if (at > 0 && written[at] !== stack[at - 1]!.id) write('replaceState', stack[at - 1]!)
    else if (!next) break
    else if (written[at + 1] === next.id) await walk(1)
    else {
      written.length = ++at
      write('pushState', next)
    }
  }
  walking = false
}

function write(how: 'pushState' | 'replaceState', page: Page) {
  written[at] = page.id
  history[how]({ entry: at }, '', `#/${page.address}`)
}

/** Steps are asynchronous; one that leads nowhere, after a web page inside the app has added steps of its own, ends after a while. */
function walk(steps: number) {
  return new Promise<void>(done => {
    const timer = setTimeout(() => {
      at = history.state?.entry ?? at + steps
      arrived!()
    }, 300)
    arrived = () => {
      clearTimeout(timer)
      arrived = undefined
      done()
    }
    returning = steps > 0
    history.go(steps)
  })
}
