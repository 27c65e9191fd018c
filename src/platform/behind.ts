// While a sheet is open, a screen reader must not leave it for the page behind. So everything else on the page becomes `inert`.

/** The open layers, the latest last. */
const layers: HTMLElement[] = []
/** The elements that are `inert` because of the latest layer. */
let behind: HTMLElement[] = []

/** All elements of the page except the layer and the dark area behind it. A tap on that area closes the layer. */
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

/** Makes the page behind a layer `inert`. Call the returned function when the layer closes. */
export function closeBehind(layer: HTMLElement) {
  layers.push(layer)
  renew()
  return () => {
    layers.splice(layers.indexOf(layer), 1)
    renew()
  }
}
