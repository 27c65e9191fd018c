import { computed, reactive, ref, watch } from 'vue'
import { articleContent, hotRanking, newestArticles, relatedArticles, type ArticleContent, type ListSite } from '@/api/articles'
import { cityList } from '@/api/cities'
import { articleServices } from '@/api/services'
import { namedCity } from '@/composables/pageCity'
import { tryAgain } from '@/composables/recovery'
import { needed, useReply } from '@/composables/reply'
import { network, onLoad, onPullDownRefresh, onShow, toast, usePage } from '@/platform'
import { currentCity, setCity } from '@/util/city'
import type { ArticleRef } from '@/util/navigate'
import { submitPath } from '@/util/statistics'

/** Loads the article in the page's address, and everything around it: services, related, newest and hot articles. */
export function useArticle() {
  const page = usePage()
  const { id = '', type = '' } = page.query
  const city = namedCity(page.query.city)
  const asked: ArticleRef = { id, type, city: city || currentCity().citycode }
  const cities = useReply(() => cityList())
  const found = computed(() => cities.data.value?.allcity.find(({ citycode }) => citycode === asked.city))
  /** The name of the article's city; empty until the city list has answered. */
  const cityname = computed(() => cities.data.value && (found.value?.cityname ?? currentCity().city))

  const content = useReply(() => articleContent(asked), { follow: reply => reply && page.after(50, () => drawn.value++) })
  const article = computed(() => content.data.value ?? undefined)
  const deleted = computed(() => content.data.value === null)
  /** How many answers the page has drawn. The article's text comes first: all other requests wait for it. */
  const drawn = ref(0)

  const disconnected = ref(false)
  const offline = computed(() => disconnected.value || (!article.value && !!content.error.value))

  /** Loads something about the article. For an article of another city, it waits for that city's name. */
  const beside = <T>(ask: (article: ArticleContent, site: Required<ListSite>) => Promise<T[]>) =>
    useReply(async () => {
      if (asked.city !== currentCity().citycode) await needed(cities)
      return ask(article.value!, { ...asked, cityname: cityname.value || currentCity().city })
    })
  const related = beside((article, site) => relatedArticles(site, article, id))
  const newest = beside((article, site) => newestArticles(site, article.siteid))
  const services = beside(async (article, { cityname }) => (article.keywords ? articleServices(cityname, article, id) : []))
  const hot = useReply(() => hotRanking(asked.city))
  watch(drawn, () => {
    for (const { ask } of [services, related, newest]) void ask()
    if (!hot.data.value) void hot.ask()
  })

  /** Once the article has come, its city becomes the current one. */
  watch(
    () => article.value && found.value,
    here => here && city && setCity(here),
  )

  onLoad(() => {
    submitPath()
    void cities.ask()
    void content.ask()
  })
  onShow(async () => {
    if ((await page.live(network.type())) === 'none') disconnected.value = true
  })
  /** After a failure, the indicator disappears at once, so that the user can try again. */
  onPullDownRefresh(async () => {
    if ((await page.live(network.type())) === 'none') {
      page.endRefresh()
      return toast('请检查网络是否连接哦~')
    }
    disconnected.value = false
    const pulled = new Promise<void>(done => page.after(500, done))
    const reply = content.ask()
    tryAgain(page)
    if ((await reply) === undefined) return page.endRefresh()
    await pulled
    page.endRefresh()
    toast('已刷新~')
  })
  page.every(10_000, async () => {
    if (!offline.value && (await page.live(network.type())) === 'none') toast('当前网络状态不稳定')
  })

  return reactive({
    asked,
    cityname,
    article,
    deleted,
    drawn,
    offline,
    services: services.data,
    /** There is room for the best service, above the text, until the services have come. */
    awaitsServices: computed(() => !!article.value?.keywords && !services.data.value && !services.error.value),
    related,
    newest,
    hot: hot.data,
  })
}

export type Reader = ReturnType<typeof useArticle>
