import { renderSVG } from 'uqr'
import { SITE_DOMAIN } from '../../src/app/settings.ts'
import { svg } from '../answer.ts'
import { placeOf } from '../places/cities.ts'
import { metroLines } from '../places/metroLines.ts'
import { drawAvatar } from './avatars.ts'
import { drawBanner, drawTile } from './cards.ts'
import { drawIcon } from './icons.ts'
import { drawIdentity } from './identity.ts'
import { drawLetter } from './letter.ts'
import { drawLicence } from './licence.ts'
import { drawMetroMap } from './metro.ts'
import { drawResume } from './resume.ts'
import { drawRoute } from './route.ts'
import { drawScene } from './scene.ts'
import type { Theme } from './themes.ts'

export const PICTURE_HOST = `img.${SITE_DOMAIN}`

const drawn = (kind: string, ...parts: string[]) => `https://${PICTURE_HOST}/${kind}/${parts.map(encodeURIComponent).join('/')}.svg`

/** The address of a picture of a theme. Each seed gives another picture. Wide pictures are for banners. */
export const scene = (theme: Theme, seed: string | number, wide = false) => drawn(wide ? 'wide' : 'scene', theme, String(seed))

/** The address of a user's picture. */
export const avatar = (name: string) => drawn('avatar', name)

/** The address of a picture with the QR code of a text. */
export const qrPicture = (text: string) => drawn('qr', text)

/** The address of a tile with an icon, a title and a line of text. */
export const tile = (name: string, title: string, text: string) => drawn('tile', name, title, text)

/** The address of a banner: a theme's scene with a title and a line of text. */
export const banner = (theme: Theme, title: string, text: string) => drawn('banner', theme, title, text)

/** The address of the picture at the head of a topic. */
export const head = (theme: Theme, title: string, text: string) => drawn('head', theme, title, text)

/** The address of a picture of an empty resume for a job. */
export const resumePicture = (style: string, layout: string, job: string) => drawn('resume', style, layout, job)

/**
 * The addresses of samples: a side of an identity card, a business licence, and the letter with which a company lets somebody recruit for
 * it.
 */
export const identityPicture = (side: 'front' | 'back') => drawn('identity', side)
export const licencePicture = () => drawn('licence', 'business')
export const letterPicture = (city: string) => drawn('letter', city)

/** The address of the map of a city's subway lines. */
export const metroMap = (citycode: string) => drawn('metro', citycode)

/** The address of the plan of a line with its stations. */
export const route = (name: string, stations: string[]) => drawn('route', name, ...stations)

/** The drawings of the picture host, by the first part of the path. */
const drawings: Record<string, (...parts: string[]) => string | undefined> = {
  avatar: name => drawAvatar(name!),
  scene: (theme, seed) => drawScene(theme!, seed!, 400),
  wide: (theme, seed) => drawScene(theme!, seed!, 640),
  banner: (theme, title, text) => drawBanner(theme!, title!, text!),
  tile: (name, title, text) => drawTile(name!, title!, text!),
  head: (theme, title, text) => drawBanner(theme!, title!, text!, true),
  icon: name => drawIcon(name!),
  metro: citycode => drawMetroMap(placeOf(citycode).cityname, metroLines(placeOf(citycode))),
  route: (name, ...stations) => drawRoute(name!, ...stations),
  qr: text => renderSVG(text!),
  resume: (style, layout, job) => drawResume(style!, layout!, job!),
  licence: kind => drawLicence(kind!),
  letter: city => drawLetter(city!),
  identity: side => drawIdentity(side!),
}

export function answerPicture({ pathname }: URL): Response {
  const [kind = '', ...parts] = pathname
    .replace(/\.svg$/, '')
    .slice(1)
    .split('/')
    .map(decodeURIComponent)
  const picture = Object.hasOwn(drawings, kind) && drawings[kind]!(...parts)
  const headers = { 'access-control-allow-origin': '*', 'cache-control': 'max-age=3600' }
  return picture ? svg(picture, headers) : new Response('', { status: 404, headers })
}
