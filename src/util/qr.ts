import { renderSVG } from 'uqr'

/**
 * The address of a picture with the QR code of a text. With `minVersion`, codes of shorter and longer texts have squares of the same size.
 */
export const qrPicture = (text: string) =>
  `data:image/svg+xml,${encodeURIComponent(renderSVG(text, { ecc: 'L', minVersion: 4, border: 2 }))}`
