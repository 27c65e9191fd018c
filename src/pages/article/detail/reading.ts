import { watch } from 'vue'
import { reportReading, type ArticleContent } from '@/api/articles'
import { onHide, onShow, onUnload, statistics, storage } from '@/platform'
import { leaveFootprint } from '@/util/footprints'
import { hsecondToSecond } from '@/util/time'
import type { Reader } from './article'

/** Stores an article in the user's footprints and reports it. `first` also counts it by its title. */
export function recordArticle({ id, pagetype: type, title, author, images, publictime }: ArticleContent, city: string, first: boolean) {
  if (first) statistics.report('article', { title })
  statistics.report('article', { id, type, title, citycode: city, author })
  leaveFootprint({ id, title, type, images, publictime, city })
}

/** Records what the user reads: the article, and how long it was open. */
export function useReadingRecord(reader: Reader) {
  const { id: article_id, type, city } = reader.asked
  let shownAt = 0
  let counted = false

  watch(
    () => reader.article,
    article => {
      if (!article) return
      recordArticle(article, city, !counted)
      counted = true
    },
  )

  function sendMaidianProps() {
    const [openid, cid] = [storage.get('openid'), storage.get('clientid')]
    const { cityname, article } = reader
    if (!cityname || !cid || !type || !article?.title || !article_id) return
    reportReading({ cityname, openid, cid, type, title: article.title, article_id, duration: hsecondToSecond(Date.now() - shownAt) }).catch(
      () => {},
    )
  }

  onShow(() => void (shownAt = Date.now()))
  onHide(sendMaidianProps)
  onUnload(sendMaidianProps)
}
