import { watch } from 'vue'
import type { ArticleContent } from '@/api/articles'
import { favouriteOf, removeFavourite, type FavouriteValue } from '@/api/favourites'
import { open, storage, topPage, usePage } from '@/platform'
import { showModal } from '@/util/modal'
import { same, type Id } from '@/util/records'
import { askLogin, loggedIn } from '@/util/session'
import { useKeeping } from './keeping'
import { useUser } from './user'

interface Options {
  /** Requests have the token of the session. */
  withToken?: boolean
  /** The article's id, if the page knows it before the article has come. */
  id?: () => Id | undefined
  /** Runs after the user has removed the article from the favourites. */
  removed?: () => void
}

/**
 * The star of an article: `kept` says whether the article is a favourite, `toggle` handles a tap. To add one, another page opens, where the
 * user chooses the folder.
 */
export function useKeptArticle(
  article: () => ArticleContent | undefined,
  citycode: () => string,
  { withToken = true, id = () => article()?.id, removed }: Options = {},
) {
  const page = usePage()
  const user = useUser()
  /** The user is on the page where they choose the folder. */
  let choosing = false

  const { kept, toggle, renew } = useKeeping({
    user: () => user.value,
    thing: () => id() || undefined,
    may: () => loggedIn() || void askLogin(),
    check: async id => (await favouriteOf(id, withToken))?.id ?? false,
    add: async () => void (page === topPage() && choose()),
    remove: async (id, kept) => removeFavourite(await kept(), id, withToken),
    words: ['收藏成功', '取消收藏'],
    changed: kept => kept || removed?.(),
  })
  // The same article was loaded again, so the star is loaded again, too.
  watch(article, (now, before) => void (same(now?.id, before?.id) && renew()))
  watch(kept, now => {
    if (!now || !choosing) return
    choosing = false
    page.after(1500, tellWhere) // after the toast of the other page has disappeared
  })

  function choose() {
    const { id, title, classid, classname, images, publictime, pagetype: nav } = article()!
    const value: FavouriteValue = { id, title, classid, classname, images, publictime, nav }
    void open('pages/mine/myCollect/selectFile', { article_id: id, collectValue: JSON.stringify(value), citycode: citycode() })
    choosing = true
  }

  /** Tells the user where to find the favourites, only once. */
  async function tellWhere() {
    await page.shown()
    if (storage.get('collectCue')) return
    void showModal({ concent: '返回首页后，点击“我的”即可查看已收藏的内容。', delCancel: true, confirmVal: '我知道了' })
    storage.set('collectCue', 'collectCue')
  }

  return { kept, toggle }
}
