import { renderSVG } from 'uqr'

/**
 * The address of a picture with the QR code of a text. With `minVersion`, all short texts get codes with squares of the same size, whatever
 * their length.
 */
export const qrPicture = (text: string) =>
  `data:image/svg+xml,${encodeURIComponent(renderSVG(text, { ecc: 'L', minVersion: 4, border: 2 }))}`
