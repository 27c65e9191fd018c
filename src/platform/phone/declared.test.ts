/*
 * Compares the permissions, apps and link schemes named in the sources and the plugins' guides
 * with those that the Android manifest and the iPhone's property list declare. The texts are read
 * once, by paths relative to the working directory, so the tests must run from the project's root.
 * Extra declarations pass; a missing one fails.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { expect, it } from 'vitest'
import { dependencies } from '../../../package.json'

const read = (file: string) => readFileSync(file, 'utf8')
/**
 * Gives the first group of each match, without duplicates. `matchAll` throws unless the pattern
 * has the `g` flag.
 */
const all = (text: string, pattern: RegExp) => [...new Set([...text.matchAll(pattern)].map(([, found = '']) => found))]

const manifest = read('phone/android/app/src/main/AndroidManifest.xml')
const plist = read('phone/ios/App/App/Info.plist')
const sources = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter(name => /\.(ts|vue)$/.test(name) && !name.endsWith('.test.ts'))
  .map(name => read(`src/${name}`))
  .join('\n')

it('declares every permission that the pages ask for', () => {
  const asked = all(sources, /android\.permission\.([A-Z_]+)/g)
  // A known name must turn up first: if the pattern found nothing, `arrayContaining([])` would
  // accept any manifest.
  expect(asked).toContain('CAMERA')
  expect(all(manifest, /<uses-permission android:name="android\.permission\.(\w+)"(?! tools:node="remove")/g)).toEqual(
    expect.arrayContaining(asked),
  )
})

it('gives iPhone users a reason for every permission that a plugin may ask for', () => {
  const guides = Object.keys(dependencies)
    .map(name => `node_modules/${name}/README.md`)
    .filter(existsSync)
  const asked = guides.flatMap(guide => all(read(guide), /\b(NS\w+UsageDescription)\b/g))
  expect(asked).toContain('NSCameraUsageDescription')
  asked.push('NSMicrophoneUsageDescription') // web pages may let the user record a video
  for (const key of asked) expect(plist).toMatch(new RegExp(`<key>${key}</key>\\s*<string>[^<]+</string>`))
})

it('declares every app that the pages look for', () => {
  const packages = all(sources, /'(com\.[\w.]+)'/g).filter(name => name !== 'com.korvena.app')
  const schemes = all(sources, /'(\w+):\/\/'/g).filter(scheme => !scheme.startsWith('http'))
  expect(packages).toContain('com.tencent.mm')
  expect(schemes).toContain('weixin')
  expect(all(manifest, /<package android:name="([\w.]+)"/g)).toEqual(expect.arrayContaining(packages))
  // `[^]` also matches line breaks. If the list has no such array, `queried` is empty and the
  // check below fails.
  const [queried = ''] = all(plist, /<key>LSApplicationQueriesSchemes<\/key>\s*<array>([^]*?)<\/array>/g)
  expect(all(queried, /<string>(\w+)</g)).toEqual(expect.arrayContaining(schemes))
})
