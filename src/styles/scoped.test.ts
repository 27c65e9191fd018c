import { expect, test } from 'vitest'

/** `platform/desk` draws beside the app, never in it, so it may have shared styles. */
const sources = import.meta.glob<string>(['/src/**/*.vue', '!/src/components/**', '!/src/platform/desk/**'], {
  query: '?raw',
  import: 'default',
  eager: true,
})

test('only shared widgets may have styles that are not scoped', () => {
  expect(Object.keys(sources).length).toBeGreaterThan(100)
  const unbound = Object.entries(sources).filter(([, source]) => /<style(?![^>]*\bscoped\b)|:global\(/.test(source))
  expect(unbound.map(([file]) => file)).toEqual([])
})
