import { reach } from '../../src/platform/http.ts'
import { content } from '../articles/record.ts'
import { articleOf } from '../articles/shelf.ts'
import { escapeHtml, type Site } from './page.ts'

/** An article on the mobile site, where shared links lead. */
export function articlePage(path: string): Site | undefined {
  const article = articleOf(Number(path.match(/(\d+)\.shtm$/)?.[1]))
  if (!article) return
  if (!article.draft.text) return { title: '文章已被删除', body: '<section class="card"><h1>文章已被删除</h1></section>' }
  const { title, publictime, write, guide, content: texts } = content(article)
  const text = texts[0]!.content.replace(/(?<= (?:src|href)=")[^"]+/g, reach)
  return {
    title,
    body: `<article class="card prose"><h1>${escapeHtml(title)}</h1><p class="faint">${publictime}　${write}</p>${guide && `<p><b>${escapeHtml(guide)}</b></p>`}${text}</article>`,
    css: 'figure{margin:0}figcaption{font-size:13px;text-align:center;color:var(--faint)}.prose a{color:var(--accent)}',
  }
}
