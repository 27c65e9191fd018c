import { scene } from '../drawing/pictures.ts'
import type { Place } from '../places/cities.ts'
import { card, escapeHtml, hero, link, prose, titled, type Site } from './page.ts'
import { articlesIn, storyList } from './stories.ts'

/** A page about work, with some articles at its end. */
export const workPage = (city: Place, title: string, text: string, body: string): Site => ({
  title,
  body: `${hero(scene('office', title, true), escapeHtml(title), escapeHtml(text))}${body}${storyList('大家在看', articlesIn(city, '求职就业').slice(0, 4))}`,
})

/** A table of names and texts. Rows without a text are left out. */
export const table = (pairs: [name: string, text: string][]) =>
  `<table>${pairs.flatMap(([name, text]) => (text ? `<tr><th>${name}</th><td>${escapeHtml(text).replace(/\n/g, '<br>')}</td></tr>` : [])).join('')}</table>`

export const list = (title: string, entries: [address: string, name: string, text: string][]) =>
  card(title, entries.map(([address, name, text]) => link(address, `${titled(escapeHtml(name), escapeHtml(text))}›`, 'row')).join(''))

export const article = (text: string) => `<article class="card prose">${prose(text)}</article>`
