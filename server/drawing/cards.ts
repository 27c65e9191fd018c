import { emoji } from './emoji.ts'
import { drawScene } from './scene.ts'

const FONT = `font-family="PingFang SC, HarmonyOS Sans SC, Noto Sans CJK SC, Noto Sans SC, sans-serif"`
const escape = (text: string) => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`)

const grounds = [
  ['#FFF1E0', '#FFD2A8', '#8A3B00'],
  ['#E6F4FF', '#B5DBFF', '#0B4A86'],
  ['#E9FBEF', '#B4EBC6', '#0F5B33'],
  ['#FDEBF1', '#FFC3D5', '#8E1C45'],
  ['#F1ECFF', '#D3C4FF', '#452A92'],
  ['#E3FAF8', '#A9E8E2', '#0B5A58'],
] as const

const groundFor = (title: string) => grounds[[...title].reduce((sum, letter) => sum + letter.codePointAt(0)!, 0) % grounds.length]!

/** Draws a tile, 340 x 160: a title, perhaps a line of text, and an icon. If the app shows it higher, the text grows. */
export function drawTile(name: string, title: string, text: string) {
  const [light, deep, ink] = groundFor(title)
  return `<svg xmlns="http://www.w3.org/2000/svg">
<linearGradient id="ground" x2="1" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${deep}"/></linearGradient>
<rect width="100%" height="100%" fill="url(#ground)"/>
<svg viewBox="0 0 340 160" preserveAspectRatio="xMaxYMax"><circle cx="290" cy="112" r="78" fill="#fff" opacity=".35"/>
<svg x="240" y="66" width="82" height="82" viewBox="0 0 36 36">${emoji(name) ?? ''}</svg></svg>
<svg viewBox="0 0 340 160" preserveAspectRatio="xMinYMin slice" ${FONT} fill="${ink}"><text x="24" y="54" font-size="${text ? 34 : 42}" font-weight="700">${escape(title)}</text><text x="24" y="88" font-size="22" opacity=".75">${escape(text)}</text></svg>
</svg>`
}

/**
 * Draws a banner, 700 x 280: a title and a line of text beside a scene. With `head`, it is 700 x 308 and has room for the buttons of a
 * page.
 */
export function drawBanner(theme: string, title: string, text: string, head = false) {
  const [height, line] = head ? [308, 206] : [280, 132]
  const [light, , ink] = groundFor(title)
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 700 ${height}" width="1400" height="${height * 2}">
<linearGradient id="veil"><stop offset=".4" stop-color="${light}"/><stop offset=".72" stop-color="${light}" stop-opacity="0"/></linearGradient>
<g transform="translate(150 ${height - 326}) scale(.547)">${drawScene(theme, title, 640)}</g>
<rect width="700" height="${height}" fill="url(#veil)"/>
<g ${FONT} fill="${ink}"><text x="40" y="${line}" font-size="48" font-weight="700">${escape(title)}</text><text x="40" y="${line + 52}" font-size="27" opacity=".8">${escape(text)}</text></g>
</svg>`
}
