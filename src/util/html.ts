import DOMPurify from 'dompurify'
import { reach } from '@/platform'
import { cutAtPhones } from './text'

/** All elements that may stay in a server's HTML: texts, lists, tables, pictures and links. */
const TAGS = (
  'a abbr article b big blockquote br caption center code col colgroup dd del div dl dt em figcaption figure font h1 h2 h3 h4 h5 h6 hr i img ins ' +
  'li mark ol p pre q s section small span strike strong sub sup table tbody td tfoot th thead tr u ul'
).split(' ')
const ATTRIBUTES = 'align alt color colspan height href rowspan src start style width'.split(' ')
/** All styles that may stay. Sizes, positions and fonts are up to the app. */
const STYLES = /^(text-align|vertical-align|color|background-color|font-weight|font-style|text-decoration)/

/** Such as "09:30" or a web address. It doesn't break, so the line before it may be short, and must not be stretched. */
const LONG_WORD = /[!-~]{5}/

DOMPurify.setConfig({
  ALLOWED_TAGS: TAGS,
  ALLOWED_ATTR: ATTRIBUTES,
  ALLOW_DATA_ATTR: false,
  ALLOW_ARIA_ATTR: false,
  RETURN_DOM_FRAGMENT: true,
})
DOMPurify.addHook('uponSanitizeAttribute', (element, attribute) => {
  if (attribute.attrName !== 'href') return
  // The browser must not open the link. `<RichText>` handles it.
  leadTo(element, element.getAttribute('href')!)
  attribute.keepAttr = false
})

function leadTo(element: Element, href: string) {
  element.setAttribute('data-href', href)
  element.setAttribute('role', 'link')
  element.setAttribute('tabindex', '0')
}

function linkPhones(text: Text) {
  const pieces = cutAtPhones(text.data)
  if (pieces.length === 1 || text.parentElement?.closest('[data-href]')) return
  text.replaceWith(
    ...pieces.map((piece, at) => {
      if (at % 2 === 0) return piece
      const link = document.createElement('a')
      leadTo(link, `tel:${piece}`)
      link.append(piece)
      return link
    }),
  )
}

/**
 * Makes a server's HTML safe for a page: it has no scripts, and can't open or cover anything. Links have their address in `data-href`,
 * pictures in `data-src`. Telephone numbers become links.
 */
export function cleanHtml(html: string): DocumentFragment {
  // In a text that begins with `<frameset>`, the browser would find no body, and so nothing to clean.
  const content = DOMPurify.sanitize(`<body>${html}`, { RETURN_DOM_FRAGMENT: true })!
  for (const { style } of content.querySelectorAll<HTMLElement>('[style]')) {
    for (const name of Array.from(style).filter(name => !STYLES.test(name))) style.removeProperty(name)
  }
  for (const picture of content.querySelectorAll('img')) {
    const address = (picture.getAttribute('src') ?? '').replace(/^\/\//, 'https://')
    picture.loading = 'lazy'
    picture.decoding = 'async'
    picture.dataset.src = address
    picture.src = reach(address)
  }
  for (const table of content.querySelectorAll('table')) {
    const frame = document.createElement('div')
    frame.className = 'rich-table'
    table.replaceWith(frame)
    frame.append(table)
  }
  const walker = document.createTreeWalker(content, NodeFilter.SHOW_TEXT)
  const texts: Text[] = []
  while (walker.nextNode()) texts.push(walker.currentNode as Text)
  texts.forEach(linkPhones)
  for (const paragraph of content.querySelectorAll('p, li')) {
    if (paragraph.matches('p') && !paragraph.textContent.trim() && !paragraph.querySelector('img')) paragraph.remove()
    else if (LONG_WORD.test(paragraph.textContent)) paragraph.classList.add('ragged')
  }
  return content
}
