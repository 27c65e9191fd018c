// While a layer is open, such as a sheet, a screen reader must not leave it for the page behind. So everything else on the page becomes
// `inert`.

/** The open layers, the latest last. */
const layers: HTMLElement[] = []
export const openLayer = () => layers.at(-1)
/** The elements that are `inert` because of the latest layer. */
let behind: HTMLElement[] = []

/** The dark area around a layer. A tap on it closes the layer. */
function darkArea(layer: HTMLElement) {
  const before = layer.previousElementSibling
  return before?.matches('.van-overlay') ? before : undefined
}

/** Everything behind the layer except its dark area. */
function* besides(layer: HTMLElement): Iterable<HTMLElement> {
  if (layer.matches('.van-popover') && !darkArea(layer)) return // a small menu: a tap on the page closes it, and counts there, too
  if (!layer.closest('.page')) yield* document.querySelectorAll<HTMLElement>('.page') // it is over all pages
  else
    for (let at = layer; !at.matches('.page'); at = at.parentElement!)
      for (const other of at.parentElement!.children as Iterable<Element>)
        if (other instanceof HTMLElement && other !== at && other !== darkArea(layer)) yield other
}

function renew() {
  for (const element of behind) element.inert = false
  const latest = openLayer()
  behind = latest ? [...besides(latest)].filter(element => !element.inert) : []
  for (const element of behind) element.inert = true
}

/** Makes everything behind a layer `inert`. Call the returned function when the layer closes. */
export function closeBehind(layer: HTMLElement) {
  // For a screen reader, these are buttons, but the widgets give them no name.
  const dark = darkArea(layer)
  if (dark?.matches('[role=button]')) dark.setAttribute('aria-label', '回到页面')
  layer.querySelector('.van-popup__close-icon')?.setAttribute('aria-label', '关闭')
  layers.push(layer)
  renew()
  return () => {
    layers.splice(layers.indexOf(layer), 1)
    renew()
  }
}
