/*
 * Collects the styles of the Vue components and of the CSS files in this folder, parses them and
 * looks up their at-rules, pseudo-classes, properties and values in the tables of `css`. What
 * `isLate` reports goes into one set, and the test fails on the names there that `SPARED` doesn't
 * list.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { parse } from 'postcss'
import { expect, test } from 'vitest'
import { css, isLate, type Feature } from '../../tests/oldest'

const widgets = import.meta.glob<string>(['/src/**/*.vue', '!/src/platform/desk/**'], { query: '?raw', import: 'default', eager: true })
const here = new URL('.', import.meta.url)
const sheets = [
  ...Object.values(widgets).flatMap(source => [...source.matchAll(/<style[^>]*>([\s\S]*?)<\/style>/g)].map(([, style]) => style!)),
  ...readdirSync(here).flatMap(name => (name.endsWith('.css') ? readFileSync(new URL(name, here), 'utf8') : [])),
]

/** Newer features that an older phone can do without: finer lines and distances, a smoother scroll, a field that grows with its text. */
const SPARED = [
  '-webkit-touch-callout',
  ':focus-visible',
  ':has',
  'accent-color',
  'contain',
  'contain-intrinsic-height',
  'contain-intrinsic-size',
  'container-type',
  'content-visibility',
  'cursor: default',
  'cursor: pointer',
  'field-sizing',
  'overflow-anchor',
  'overflow-wrap: anywhere',
  'overflow: clip',
  'overscroll-behavior',
  'overscroll-behavior-x',
  'resize',
  'scrollbar-width',
  'text-autospace',
  'text-spacing-trim',
  'text-wrap',
]

const { properties, selectors, types, 'at-rules': rules } = css

/** The functions in values, such as `min`. The tables have them in many places. */
const functions: Record<string, Feature> = {}
const collect = (feature: Feature) =>
  Object.entries(feature).forEach(([name, part]) => {
    if (name === '__compat') return
    // The same function can occur under several types; the first one found counts.
    functions[name] ??= part
    collect(part)
  })
collect(types)

test('styles use only features that phones of 2021 have, except for those in SPARED', () => {
  const late = new Set<string>()
  const check = (name: string, feature?: Feature) => isLate(feature) && late.add(name)
  for (const sheet of sheets)
    parse(sheet).walk(node => {
      if (node.type === 'atrule') check(`@${node.name}`, rules[node.name])
      if (node.type === 'rule') for (const [, name] of node.selector.matchAll(/:([\w-]+)/g)) check(`:${name}`, selectors[name!])
      if (node.type !== 'decl' || node.prop.startsWith('--')) return
      const property = properties[node.prop]
      // `check` returns the set if the property is late. Its values are then skipped, so one entry
      // in `SPARED` covers the property with all of them.
      if (check(node.prop, property)) return
      // In `width: min(10px, auto)`, `min` is looked up as a function and `auto` as a value of
      // `width`. The lookbehind skips the unit in `10px` and names such as `--gap`.
      for (const [, name, call] of node.value.matchAll(/(?<![\w-])([a-z][\w-]*)(\()?/g))
        check(call ? `${name}()` : `${node.prop}: ${name}`, call ? functions[name!] : property?.[name!])
    })
  expect([...late].filter(name => !SPARED.includes(name))).toEqual([])
})
