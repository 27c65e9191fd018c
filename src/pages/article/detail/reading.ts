import { watch } from 'vue'
import { reportReading, type ArticleContent } from '@/api/articles'
import { onHide, onShow, onUnload, statistics, storage } from '@/platform'
import { leaveFootprint } from '@/util/footprints'
import { hsecondToSecond } from '@/util/time'
import type { Reader } from './article'

/** Every article that is shown leaves a footprint and a report; `first` adds the one that counts it by its title. */
export function recordArticle({ id, pagetype: type, title, author, images, publictime }: ArticleContent, city: string, first: boolean) {
  if (first) statistics.report('article', { title })
  statistics.report('article', { id, type, title, citycode: city, author })
  leaveFootprint({ id, title, type, images, publictime, city })
}

/** What remains of a reading: a footprint on this phone, and reports of the article and of the time that it took. */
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
