import { onScopeDispose } from 'vue'

/**
 * Runs a function at a long press: `const press = longPress(save)` in the setup, `v-on="press"` in the template. The end of a long press
 * doesn't count as a tap.
 */
export function longPress(run: () => void) {
  let timer: ReturnType<typeof setTimeout>
  let held = false
  const end = () => clearTimeout(timer)
  onScopeDispose(end)
  return {
    pointerdown() {
      held = false
      timer = setTimeout(() => {
        held = true
        run()
      }, 500)
    },
    pointerup: end,
    pointerleave: end,
    pointercancel: end,
    clickCapture: (event: Event) => held && event.stopImmediatePropagation(),
    contextmenu: (event: Event) => event.preventDefault(),
  }
}
