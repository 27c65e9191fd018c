import type { ArticleLink, ArticleText } from '../../src/api/articles.ts'
import { scene } from '../drawing/pictures.ts'
import type { Theme } from '../drawing/themes.ts'

const escape = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;').replaceAll('"', '&quot;')

/** Lists and tables: how their lines begin, the element around the lines, and the HTML of a line. */
const groups: [start: RegExp, tag: string, line: (text: string, first: boolean) => string][] = [
  [/^- /, 'ul', text => `<li>${text}</li>`],
  [/^\d+\. /, 'ol', text => `<li>${text}</li>`],
  [
    /^\| /,
    'table',
    (text, first) =>
      `<tr>${text
        .replace(/ \|$/, '')
        .split(' | ')
        .map(cell => (first ? `<th>${cell}</th>` : `<td>${cell}</td>`))
        .join('')}</tr>`,
  ],
]

/**
 * Turns a text into HTML. "## " begins a heading, "- " and "1. " an item, "| " a row of a table. `**bold**` is bold, `![caption](theme)` a
 * picture and `[text](target)` a link. `follow` gives the address for a target.
 */
export function toHtml(text: string, seed: string, follow: (target: string) => ArticleLink | undefined): ArticleText {
  const links: ArticleLink[] = []
  let pictures = 0

  const inline = (line: string) =>
    escape(line)
      .replace(/\*\*(.+?)\*\*/g, '<strong>$1</strong>')
      .replace(/\[(.+?)\]\((.+?)\)/g, (_, words: string, target: string) => {
        const link = follow(target)
        if (!link) return words
        links.push(link)
        return `<a href="${link.url}">${words}</a>`
      })

  const block = (line: string) => {
    if (line.startsWith('## ')) return `<h2>${inline(line.slice(3))}</h2>`
    const [, caption = '', theme] = line.match(/^!\[(.*)\]\((\w+)\)$/) ?? []
    if (!theme) return `<p>${inline(line)}</p>`
    return `<figure><img src="${scene(theme as Theme, `${seed}-${pictures++}`, true)}" alt="${escape(caption)}"><figcaption>${escape(caption)}</figcaption></figure>`
  }

  const lines = text.split('\n').filter(Boolean)
  let content = ''
  for (let i = 0; i < lines.length;) {
    const group = groups.find(([start]) => start.test(lines[i]!))
    if (!group) {
      content += block(lines[i++]!)
      continue
    }
    const [start, tag, draw] = group
    let rows = ''
    for (const first = i; i < lines.length && start.test(lines[i]!); i++) rows += draw(inline(lines[i]!.replace(start, '')), i === first)
    content += `<${tag}>${rows}</${tag}>`
  }
  return { content, links }
}
