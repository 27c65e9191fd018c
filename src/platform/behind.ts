// While a layer is open, such as a sheet, a screen reader must not leave it for the page behind. So everything else on the page becomes
// `inert`.

/** The open layers, the latest last. */
const layers: HTMLElement[] = []
export const topLayer = () => layers.at(-1)
/** The elements that are `inert` because of the top layer. */
let disabled: HTMLElement[] = []

/** The dark area around a layer. A tap on it closes the layer. */
function darkArea(layer: HTMLElement) {
  const before = layer.previousElementSibling
  return before?.matches('.van-overlay') ? before : undefined
}

/** Everything behind the layer except its dark area. */
function elementsBehind(layer: HTMLElement) {
  const dark = darkArea(layer)
  if (layer.matches('.van-popover') && !dark) return [] // a small menu: a tap on the page closes it, and counts there, too
  if (!layer.closest('.page')) return [...document.querySelectorAll<HTMLElement>('.page')] // it is over all pages
  // What stands beside the layer, beside its parent, and so on up to the page.
  const found: Element[] = []
  for (let at = layer; !at.matches('.page'); at = at.parentElement!)
    found.push(...[...at.parentElement!.children].filter(other => other !== at && other !== dark))
  return found.filter(element => element instanceof HTMLElement)
}

/** What arrives while a layer is open is behind it, too, such as the rows of a list. */
const arrivals = new MutationObserver(update)

function update() {
  arrivals.disconnect()
  for (const element of disabled) element.inert = false
  const layer = topLayer()
  disabled = layer ? elementsBehind(layer).filter(element => !element.inert) : []
  for (const element of disabled) element.inert = true
  for (let at = layer?.parentElement; at; at = at.parentElement) arrivals.observe(at, { childList: true })
}

/** Makes everything behind a layer `inert`. Call the returned function when the layer closes. */
export function disableBehind(layer: HTMLElement) {
  // For a screen reader, these are buttons, but the widgets give them no name.
  const dark = darkArea(layer)
  if (dark?.matches('[role=button]')) dark.setAttribute('aria-label', '回到页面')
  layer.querySelector('.van-popup__close-icon')?.setAttribute('aria-label', '关闭')
  layers.push(layer)
  update()
  return () => {
    layers.splice(layers.indexOf(layer), 1)
    update()
  }
}
