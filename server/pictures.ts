import { renderSVG } from 'uqr'
import { drawScene } from './drawing/scene.ts'
import type { Theme } from './drawing/themes.ts'
import { SITE_DOMAIN } from '../src/app/settings.ts'
import { drawIcon } from './icons.ts'

export const PICTURE_HOST = `img.${SITE_DOMAIN}`

/** The address of a picture of a theme; every seed has its own. Wide ones suit banners. */
export const scene = (theme: Theme, seed: string | number, wide = false) => `https://${PICTURE_HOST}/${wide ? 'wide' : 'scene'}/${theme}/${seed}.svg`

/** The address of a picture with the QR code of a text. */
export const qrPicture = (text: string) => `https://${PICTURE_HOST}/qr/${encodeURIComponent(text)}.svg`

/** What the picture host draws, by the first part of the path. */
const drawings: Record<string, (...parts: string[]) => string | undefined> = {
  scene: (theme, seed) => drawScene(theme!, seed!, 400),
  icon: name => drawIcon(name!),
  qr: (...text) => renderSVG(text.join('/')),
  wide: (theme, seed) => drawScene(theme!, seed!, 640),
}

export function answerPicture({ pathname }: URL): Response {
  const [kind = '', ...parts] = decodeURIComponent(pathname).replace(/\.svg$/, '').slice(1).split('/')
  const picture = Object.hasOwn(drawings, kind) && drawings[kind]!(...parts)
  const headers = { 'access-control-allow-origin': '*', 'cache-control': 'max-age=3600' }
  return picture ? new Response(picture, { headers: { ...headers, 'content-type': 'image/svg+xml' } }) : new Response('', { status: 404, headers })
}
