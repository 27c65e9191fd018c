import { renderSVG } from 'uqr'
import { SITE_DOMAIN } from '../src/app/settings.ts'
import { svg, type Answers } from './answer.ts'

/** The address of a picture with the QR code of a text. */
export const qrPicture = (text: string) => `https://img.${SITE_DOMAIN}/qr/${encodeURIComponent(text)}.svg`

export const qrPictures: Answers = {
  '/qr/': (_, { path }) => svg(renderSVG(decodeURIComponent(path.slice('/qr/'.length, -'.svg'.length)))),
}
