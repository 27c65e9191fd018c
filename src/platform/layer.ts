import { leadInto } from './attention'
import { holdBack, type Page } from './pages'
import { giveTimeToRead } from './taps'

/**
 * Call it as a layer opens, such as a sheet or a question. The back key then calls `close`, and a screen reader moves into the `element`.
 * Call the returned function when the layer closes. Without a `page`, the layer is over all pages: a question, or choices of the system.
 */
export function openLayer(close: () => void, element: () => HTMLElement | null | undefined, page?: Page) {
  if (!page) giveTimeToRead()
  const release = holdBack(close, page)
  const leadBack = leadInto(element)
  return () => {
    release()
    leadBack()
  }
}
