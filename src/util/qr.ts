import { renderSVG } from 'uqr'

/** The address of a picture with the QR code of a text. The same kind of text always gives codes of the same grain. */
export const qrPicture = (text: string) =>
  `data:image/svg+xml,${encodeURIComponent(renderSVG(text, { ecc: 'L', minVersion: 4, border: 2 }))}`
