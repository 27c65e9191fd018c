/** Listeners of an element that answers a long press; made once in the setup: `v-on="pressed"`. */
export function longPress(run: () => void) {
  let timer: ReturnType<typeof setTimeout>
  const end = () => clearTimeout(timer)
  return {
    pointerdown: () => (timer = setTimeout(run, 500)),
    pointerup: end,
    pointerleave: end,
    pointercancel: end,
    contextmenu: (event: Event) => event.preventDefault(),
  }
}
