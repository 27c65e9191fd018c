import { watch } from 'vue'
import { favouriteOf, removeFavourite, type FavouriteValue } from '@/api/favourites'
import { useStore } from '@/app/store'
import { onShow, open, storage, toast, usePage } from '@/platform'
import { showModal } from '@/util/modal'
import { useSend } from '@/util/page'
import { useReply } from '@/util/reply'
import { askLogin, loggedIn } from '@/util/session'
import { same } from '@/util/text'
import type { Reader } from './article'

/** Whether the user keeps the article, and the button that changes it. */
export function useFavourite(reader: Reader) {
  const page = usePage()
  const { data: favourite, ask } = useReply(() => reader.asked.id, id => favouriteOf(id))
  onShow(() => void (reader.drawn && ask()))
  watch(() => reader.drawn, ask)

  const send = useSend()

  function collect() {
    if (!loggedIn()) askLogin()
    else if (favourite.value) void remove()
    else choose()
  }

  function choose() {
    const { id, title, classid, classname, images, publictime, pagetype: nav } = reader.article!
    const value: FavouriteValue = { id, title, classid, classname, images, publictime, nav }
    void open('pages/mine/myCollect/selectFile', { article_id: reader.asked.id, collectValue: JSON.stringify(value), citycode: reader.asked.city })
    if (!storage.get('collectCue')) {
      void showModal({ concent: '返回首页后，点击“我的”即可查看已收藏的内容。', delCancel: true, confirmVal: '我知道了', confirmSize: useStore().fontType })
    }
    storage.set('collectCue', 'collectCue')
  }

  async function remove() {
    const reply = await send(() => removeFavourite(favourite.value!.id))
    if (!reply) return
    if (same(reply.state, 1)) {
      favourite.value = undefined
      toast('取消收藏')
    }
    page.refresh()
  }

  return { favourite, collect }
}
