import { SITE_DOMAIN } from '../../src/app/settings.ts'
import { emoji } from './emoji.ts'

/** The address of a colourful icon, by its name in Twemoji: `icon('passport-control')`. */
export const icon = (name: string) => `https://img.${SITE_DOMAIN}/icon/${name}.svg`

/** The hues behind icons without colours. */
const CALM_HUES = [210, 165, 265, 190, 240]

/** The most frequent hue of an icon. */
function hueOf(body: string) {
  const weights = new Map<number, number>()
  for (const [, hex] of body.matchAll(/fill="#([\da-f]{6}|[\da-f]{3})"/gi)) {
    const [r, g, b] = (hex!.length === 3 ? [...hex!].map(digit => digit + digit) : hex!.match(/../g)!).map(pair => parseInt(pair, 16)) as [
      number,
      number,
      number,
    ]
    const top = Math.max(r, g, b)
    const spread = top - Math.min(r, g, b)
    if (spread < 60) continue
    const sixth = top === r ? ((g - b) / spread + 6) % 6 : top === g ? (b - r) / spread + 2 : (r - g) / spread + 4
    const hue = Math.round(sixth * 4) * 15
    weights.set(hue, (weights.get(hue) ?? 0) + spread)
  }
  return [...weights].toSorted((a, b) => b[1] - a[1])[0]?.[0] ?? CALM_HUES[body.length % CALM_HUES.length]!
}

/** Draws an icon on a square with round corners, in a light shade of its own colour. */
export function drawIcon(name: string) {
  const body = emoji(name)
  if (!body) return
  const hue = hueOf(body)
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64">
<linearGradient id="ground" x2=".6" y2="1"><stop stop-color="hsl(${hue} 100% 96%)"/><stop offset="1" stop-color="hsl(${hue} 90% 89%)"/></linearGradient>
<rect width="64" height="64" rx="20" fill="url(#ground)"/>
<svg x="12" y="12" width="40" height="40" viewBox="0 0 36 36">${body}</svg>
</svg>`
}
