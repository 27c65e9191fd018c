import type { Asked } from './answer.ts'
import { answerPicture, PICTURE_HOST } from './pictures.ts'

/** Web pages of the maker and of others: they may run scripts, but never read what the app keeps. */
export function answerSite({ url }: Asked): Response {
  if (url.host === PICTURE_HOST) return answerPicture(url)
  return new Response(`<!doctype html><meta charset="utf-8"><title>${url.hostname}</title>${url.hostname}`, {
    headers: {
      'content-type': 'text/html; charset=utf-8',
      'content-security-policy': 'sandbox allow-scripts allow-forms',
      'access-control-allow-origin': '*',
    },
  })
}
