import { reach } from '../../src/platform/web/ways.ts'
import { cutAtPhones } from '../../src/util/text.ts'
import type { Place } from '../places/cities.ts'

export const escapeHtml = (text: unknown) => String(text ?? '').replace(/[&<>"']/g, mark => `&#${mark.charCodeAt(0)};`)

/** Changes the addresses in HTML, so that pictures and links use the local back end. */
export const here = (html: string) => html.replace(/(src|href)="https?:\/\//g, '$1="/@')

/** The address of a page of the app with these fields. */
export const appPage = (path: string, fields: Record<string, unknown>) =>
  `/${path}?${Object.entries(fields)
    .map(([key, value]) => `${key}=${encodeURIComponent(String(value))}`)
    .join('&')}`

/** A link. Inside the app, it opens `inApp` instead of the address: a page of the app, a document to download, or a telephone number. */
export const link = (address: string, text: string, classes = '', inApp = '') =>
  `<a class="${classes}" href="${escapeHtml(reach(address))}"${inApp && opens(inApp)}>${text}</a>`
export const opens = (inApp: string) => ` data-app="${escapeHtml(inApp)}"`
export const picture = (address: string, classes = '') =>
  `<img class="${classes}" src="${escapeHtml(reach(address))}" alt="" loading="lazy">`

const call = (number: string) => `<a href="tel:${number}"${opens(`tel:${number}`)}>${number}</a>`
/** Makes links of the telephone numbers in HTML. This isn't needed for HTML that the app itself shows, because the app does the same. */
export const callable = (html: string) =>
  html.replace(/(?:^|>)[^<]+/g, text =>
    cutAtPhones(text)
      .map((piece, at) => (at % 2 ? call(piece) : piece))
      .join(''),
  )

/** A wide picture with a title on it. */
export const hero = (address: string, title: string, text: string) =>
  `<section class="hero">${picture(address)}<div><h1>${title}</h1><p>${text}</p></div></section>`

/** A part of a page under its heading. */
export const card = (title: string, content: string) => `<section class="card"><h2>${title}</h2>${content}</section>`

/** The text of a row: a name, and a smaller text below it. */
export const titled = (name: string, text: string) => `<span><b>${name}</b><br><small class="faint">${text}</small></span>`

/** Turns a text into HTML. Each line is a paragraph; "# " begins a heading and "- " an item of a list. */
export const prose = (text: string) =>
  text
    .trim()
    .split('\n')
    .map(line =>
      line.startsWith('# ')
        ? `<h2>${line.slice(2)}</h2>`
        : line.startsWith('- ')
          ? `<p class="item">${line.slice(2)}</p>`
          : `<p>${line}</p>`,
    )
    .join('')

const style = `
*{box-sizing:border-box;margin:0;-webkit-tap-highlight-color:transparent}
:root{--accent:#ff7f2a;--accent-ink:#c24600;--on-accent:#3d1a00;--soft:#fff1e6;--text:#23242a;--faint:#6b6d78;--line:#ecebf0}
body{font:16px/1.75 -apple-system,'PingFang SC','HarmonyOS Sans SC','MiSans','Noto Sans CJK SC','Microsoft YaHei',sans-serif;color:var(--text);background:#f6f5f8;-webkit-text-size-adjust:100%}
@supports not (hanging-punctuation:first){body{text-wrap:pretty}}
main{max-width:720px;margin:0 auto;padding:16px 14px 40px;display:grid;gap:14px}
main>*{min-width:0}
[hidden]{display:none!important}
a{color:inherit;text-decoration:none}
h1{font-size:22px;line-height:1.4}
h2{font-size:17px;line-height:1.5}
.card{padding:18px;border-radius:16px;background:#fff;box-shadow:0 4px 20px rgb(54 44 90/6%)}
.card>h2{margin-bottom:10px}
.faint{color:var(--faint);font-size:13px}
.hero{position:relative;overflow:hidden;border-radius:20px;background:#ffe3cd;padding-top:62.5%}
.hero img{position:absolute;inset:0;width:100%;height:100%;object-fit:cover}
.hero div{position:absolute;inset:auto 0 0;padding:10px 18px;color:#fff;background:rgb(30 22 40/68%)}
.hero p{font-size:14px;opacity:.92}
.grid{display:grid;grid-template-columns:repeat(4,1fr);gap:14px 6px;text-align:center;text-wrap:balance;font-size:13px}
.grid img{display:block;width:46px;height:46px;margin:0 auto 6px}
.row{display:flex;gap:12px;align-items:center;min-height:56px;padding:12px 0;border-top:1px solid var(--line)}
.row:first-of-type{border-top:0}
.row span{flex:1}
.row img{width:96px;height:68px;border-radius:10px;object-fit:cover;flex:none}
.prose{display:grid;gap:12px;overflow-wrap:anywhere}
.prose h2{margin:8px 0 -4px}
.prose img{width:100%;border-radius:12px}
.prose ul,.prose ol{display:grid;gap:6px;padding-left:22px}
.prose li::marker{color:var(--accent)}
.prose a,.policy a{color:var(--accent-ink)}
a[href^=tel]{padding:12px 0}
figcaption{color:var(--faint);font-size:13px;text-align:center}
.item{padding-left:16px;position:relative}
.item::before{content:'';position:absolute;left:2px;top:.78em;width:6px;height:6px;border-radius:50%;background:var(--accent)}
table{width:100%;border-collapse:collapse;font-size:14px;line-height:1.6;overflow-wrap:normal}
th,td{padding:10px 8px;border:1px solid var(--line);text-align:left;vertical-align:top}
th{background:var(--soft);font-weight:600;white-space:nowrap}
.button{display:block;width:100%;min-height:50px;padding:11px;border:0;border-radius:25px;font:inherit;font-size:17px;font-weight:600;text-align:center;color:var(--on-accent);background:var(--accent)}
.button:active{opacity:.8}
.closed .button[data-app]{display:none}
.way{display:inline-flex;align-items:center;gap:6px;min-height:44px;margin-top:12px;padding:0 18px 0 12px;border-radius:22px;color:var(--accent-ink);background:var(--soft);font-weight:600}
.way img{width:22px}
form{display:grid;gap:14px}
fieldset{min-width:0;padding:0;border:0;display:flex;flex-wrap:wrap;gap:8px}
legend{float:left;width:100%;margin-bottom:4px;padding:0;font-size:17px;font-weight:600}
.choice{position:relative;z-index:0;min-height:44px;padding:8px 16px;border-radius:22px;background:#f6f5f8;cursor:pointer}
.choice input{position:absolute;z-index:-1;top:0;left:0;width:100%;height:100%;margin:0;border-radius:inherit;-webkit-appearance:none;appearance:none}
.choice input:checked{background:var(--soft);box-shadow:inset 0 0 0 2px var(--accent)}
.choice input:focus-visible{outline:2px solid var(--accent)}
.choice:has(:checked){color:var(--accent-ink);font-weight:600}
input[type=text],input[type=tel],input[type=number],textarea{width:100%;padding:11px 14px;border:1px solid var(--line);border-radius:12px;font:inherit;color:inherit;background:#fbfafc}
textarea{min-height:110px;resize:vertical}
input:focus,textarea:focus{outline:2px solid #ffc9a1;border-color:transparent}
:focus:not(:focus-visible){outline:0}
details{border-top:1px solid var(--line)}
details:first-of-type{border-top:0}
summary{min-height:52px;padding:13px 28px 13px 0;position:relative;font-weight:500;cursor:pointer;list-style:none}
summary::-webkit-details-marker{display:none}
summary::after{content:'';position:absolute;right:6px;top:21px;width:8px;height:8px;border:solid #a9abb5;border-width:0 2px 2px 0;transform:rotate(45deg)}
details[open] summary::after{top:25px;transform:rotate(-135deg)}
details>p{padding-bottom:16px;color:#55565f;font-size:15px}
details .prose{padding-bottom:16px;font-size:15px}
@media(max-width:300px){
main{padding:12px 10px 32px}
.card{padding:14px}
.grid{grid-template-columns:repeat(3,1fr)}
.row{gap:10px}
.row img{width:60px;height:60px}
th,td{padding:10px 4px}
}
`

/**
 * Opens the `inApp` of links by a message to the app. Only the first page in a frame of the app gets the port for that. On the pages after
 * it, links work as in a browser.
 */
const APP = `{
let app
const root=document.documentElement
if(parent!==window)root.className='closed'
addEventListener('message',event=>{if(event.source===parent){app=event.ports[0];root.className=''}})
addEventListener('click',event=>{const link=event.target.closest('[data-app]')
if(app&&link){event.preventDefault();app.postMessage({open:link.dataset.app})}})}`

/** Ignores the second tap if a user taps twice on a question. It would close the answer again. */
const FOLDS = `{
let last={}
addEventListener('click',event=>{const question=event.target.closest('summary')
if(question&&question===last.question&&event.timeStamp<last.time+700)event.preventDefault()
else last={question,time:event.timeStamp}})}`

export interface Site {
  title: string
  body: string
  /** CSS for this page only. */
  css?: string
  script?: string
}

/** Pages of a city's site by the pattern of their path. They get the groups of the pattern. */
export type Pages = [RegExp, (city: Place, ...caught: string[]) => Site | undefined][]

export function pageAt(pages: Pages, city: Place, path: string): Site | undefined {
  for (const [pattern, page] of pages) {
    const found = path.match(pattern)
    if (found) return page(city, ...found.slice(1))
  }
}

export const draw = ({ title, body, css = '', script = '' }: Site) => `<!doctype html>
<html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width,initial-scale=1">
<title>${escapeHtml(title)}</title><style>${style}${css}</style>
<main>${body}</main><script>${APP}${FOLDS}${script}</script></html>`
