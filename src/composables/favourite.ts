import { watch } from 'vue'
import type { ArticleContent } from '@/api/articles'
import { favouriteOf, removeFavourite, type FavouriteValue } from '@/api/favourites'
import { onShow, open, storage, toast } from '@/platform'
import { showModal } from '@/util/modal'
import { same } from '@/util/records'
import { askLogin, loggedIn } from '@/util/session'
import { useSend, wasDone } from './page'
import { useReply } from './reply'

interface Options {
  /** The page asks in the user's session. */
  withToken?: boolean
  /** Runs when the article is no favourite any more. */
  removed?: () => void
}

/** Whether the user keeps the article that a page shows, and the button that changes it. */
export function useFavourite(
  article: () => ArticleContent | undefined,
  citycode: () => string,
  { withToken = true, removed }: Options = {},
) {
  const { data: favourite, ask } = useReply(
    () => article()?.id,
    async id => (id ? favouriteOf(id, withToken) : undefined),
  )
  void ask()
  onShow(() => void (article() && ask()))
  // The same article has come anew.
  watch(article, (now, before) => void (same(now?.id, before?.id) && ask()))

  const send = useSend()

  function collect() {
    if (!loggedIn()) askLogin()
    else if (favourite.value) void remove()
    else choose()
  }

  function choose() {
    const { id, title, classid, classname, images, publictime, pagetype: nav } = article()!
    const value: FavouriteValue = { id, title, classid, classname, images, publictime, nav }
    void open('pages/mine/myCollect/selectFile', { article_id: id, collectValue: JSON.stringify(value), citycode: citycode() })
    if (!storage.get('collectCue')) {
      void showModal({
        concent: '返回首页后，点击“我的”即可查看已收藏的内容。',
        delCancel: true,
        confirmVal: '我知道了',
      })
    }
    storage.set('collectCue', 'collectCue')
  }

  async function remove() {
    const kept = favourite.value
    if (!kept || !wasDone(await send(() => removeFavourite(kept.id, withToken)))) return
    favourite.value = undefined
    toast('取消收藏')
    removed?.()
  }

  return { favourite, collect }
}
