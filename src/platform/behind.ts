/** The open layers, the latest last. */
const layers: HTMLElement[] = []
/** What the latest layer keeps a screen reader from. */
let behind: HTMLElement[] = []

/** The whole page but the layer, and the dimmed area before it, which closes the layer. */
function* besides(layer: HTMLElement) {
  for (let at = layer; at.parentElement && !at.matches('.page'); at = at.parentElement)
    for (const other of at.parentElement.children as Iterable<Element>)
      if (other instanceof HTMLElement && ![at, layer.previousElementSibling].includes(other) && !other.inert) yield other
}

function renew() {
  for (const element of behind) element.inert = false
  const latest = layers.at(-1)
  behind = latest ? [...besides(latest)] : []
  for (const element of behind) element.inert = true
}

/** Keeps a screen reader from the page behind a layer, until the returned function is called. */
export function closeBehind(layer: HTMLElement) {
  layers.push(layer)
  renew()
  return () => {
    layers.splice(layers.indexOf(layer), 1)
    renew()
  }
}
