import { onScopeDispose } from 'vue'

/** Listeners of an element that answers a long press; made once in the setup: `v-on="press"`. The end of a long press is no tap. */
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
