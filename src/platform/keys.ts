/** Widgets that a screen reader can tap, but that aren't a `<button>`. So the browser doesn't tap them when the user presses a key. */
const WIDGETS = '[role=button], [role=link], [role=option], [role=switch], [role=checkbox], [role=radio]'
const isWidget = (element: HTMLElement) => element.matches(WIDGETS) && !(element instanceof HTMLButtonElement)

/**
 * Handles the keys of users who have a keyboard: Enter and the space bar tap a widget, Escape closes the open layer, and after Tab, a frame
 * shows where the focus is. Call it once at the start. `layer` finds the open layer.
 */
export function listenToKeys(layer: () => { press: () => void } | undefined) {
  const { classList } = document.body
  document.addEventListener('pointerdown', () => classList.remove('by-keys'), true)
  document.addEventListener(
    'keydown',
    event => {
      const target = event.target as HTMLElement
      if (event.isComposing) return
      if (event.key === 'Tab') classList.add('by-keys')
      let act: (() => void) | undefined
      if (event.key === 'Escape') act = layer()?.press
      else if ((event.key === 'Enter' || event.key === ' ') && isWidget(target)) act = () => target.click()
      if (!act) return
      event.preventDefault()
      event.stopPropagation()
      act()
    },
    true,
  )
}
