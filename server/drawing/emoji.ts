/*
 * Looks up icons in the installed Twemoji set, which is read and parsed on the first call and then
 * kept in `set` for later ones.
 */
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'

interface IconSet {
  icons: Record<string, { body: string }>
  aliases: Record<string, { parent: string }>
}

let set: IconSet | undefined
const read = (): IconSet => JSON.parse(readFileSync(createRequire(import.meta.url).resolve('@iconify-json/twemoji/icons.json'), 'utf8'))

/** The SVG elements of a colourful icon, drawn on 36 x 36. */
export function emoji(name: string): string | undefined {
  set ??= read()
  const { icons, aliases } = set
  // An alias is followed one step to its parent. An unknown name gives undefined.
  return (icons[name] ?? icons[aliases[name]?.parent ?? ''])?.body
}
