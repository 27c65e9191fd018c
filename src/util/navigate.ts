import { settings } from '@/app/settings'
import { back, device, open, relaunch, runtime, share, stack, statistics, storage } from '@/platform'
import type { CityRef } from './city'
import { closePages, showModal } from './modal'
import { same, type Id } from './records'

/** An entry from a service: what it opens, and what to show for it. */
export interface ServiceEntry {
  title?: string
  /** Short title, the label under an icon. */
  stitle?: string
  logo?: string
  description?: string
  /** A web address, or the path of a page with or without a leading "/". */
  path: string
  /** Id of a messenger mini program to open in place of the path. */
  ys_id?: string
  appid?: string
}

export interface ArticleRef {
  id: string | number
  /** "vtl" for an affairs guide, "wenda" for Q&A, else the article's site type. */
  type: string
  city: string
}

const HOME = 'pages/index/index'
/** Closes all pages and opens this one. It asks first if one of them has unsaved input. */
export const leaveFor = (path: string, query?: Record<string, unknown>) => closePages(() => relaunch(path, query))

/** Goes back to the home page below. If there is none, opens a new one. */
export function toHome() {
  const at = stack.findLastIndex(({ path }) => path === HOME)
  if (at < 0) void leaveFor(HOME)
  else if (at < stack.length - 1) void closePages(() => back(stack.length - 1 - at), stack.slice(at + 1))
}

/** Opens a page for this city. */
export const openFor = (path: string, { cityname, citycode }: CityRef, query: Record<string, unknown> = {}) =>
  open(path, { ...query, city: cityname, citycode })

export const openArticle = ({ id, type, city }: ArticleRef) => open('pages/article/detail/detail', { id, type, city })

/** Shows a web address under a title. */
export const openWeb = (path: string, { title = '', stitle = '' } = {}) => open('pages/webview/webview', { path, title, stitle })

/** Shows a web address as it is. */
export const openTopicWeb = (path: string) => open('pages/webview/ztwebview', { path })

export const navContact = (title: string, path: string) => openWeb(path, { title, stitle: title })

/** Opens our mini program, where users subscribe to news about new deliveries of vaccine. */
export const gotoSubscribeTopic = () =>
  void share.openMiniProgram({ id: settings.miniProgram, path: 'pages/topicality/zhuanti/zhuanti?action=xinguanfeiyanyimiao' })

/** The path of a page with its leading "/", which some services leave out. */
export const rooted = (path: string) => (path.startsWith('/') ? path : `/${path}`)

/** The common fields of items from a service. They name an article and its city, perhaps in `arr`. Some items have no article. */
export interface ServerItem {
  id?: Id
  type?: string
  citycode?: string
  arr?: ServerItem
}

const isArticle = ({ id }: ServerItem) => Boolean(id) && !same(id, 0)
const articleIn = (item: ServerItem) => (item.arr && isArticle(item.arr) ? item.arr : item)
const hasArticle = (item: ServerItem) => isArticle(articleIn(item))

/** Whether a tap on an item opens anything. */
export const canOpen = (item: ServerItem, link = '') => hasArticle(item) || Boolean(link)

/** Opens an item from a service: its article if it has one, else its link. */
export async function openItem(item: ServerItem, link = '') {
  const { id = '', type = '', citycode = '' } = articleIn(item)
  if (hasArticle(item)) await openArticle({ id, type, city: citycode })
  else await openLink(link)
}

/** Like `openItem`, for links that are always a web address. */
export const openItemOrWeb = (item: ServerItem, url = '') => (hasArticle(item) ? openItem(item) : url ? openWeb(url) : undefined)

/** Opens a link from a service: a page of the app or a web address. The latter may contain "pages/", too. */
export async function openLink(link = '') {
  if (!link.startsWith('http') && link.includes('pages/')) await open(rooted(link))
  else if (link) await openTopicWeb(link)
}

const TOPICS_OF_EVERY_VERSION = ['/pages/topicality/vtl', '/pages/topicality/index', '/pages/topicality/subtopic']

/** Opens an entry from a service. `fromHome`: the user has tapped it in a grid of a home page. */
export async function navMethod({ path, title, stitle }: ServiceEntry, fromHome = false) {
  if (!path) return
  if (path.includes('http')) {
    await openWeb(path, { title, stitle })
    return
  }
  const isTopic = path.includes('topicality')
  if (isTopic && fromHome) statistics.report('F_C_count', { fromIndex: title })
  try {
    await open(rooted(path), isTopic ? { title } : {})
  } catch (error) {
    const names = (path: string) => String(error).includes(path)
    if (isTopic ? !TOPICS_OF_EVERY_VERSION.some(names) : names('/pages/project') || names('/pages/life')) offerUpdate()
  }
}

function offerUpdate() {
  showModal({
    title: '更新提示',
    concent: '哎呀~版本太低了，需要更新版本才能查看哦',
    confirmVal: '去更新',
  }).then(openStore, () => {})
}

/** Opens the app's page in the store. */
export function openStore() {
  runtime.openOutside(
    device.platform === 'ios'
      ? `itms-apps://itunes.apple.com/cn/app/id${settings.appStoreId}?mt=8`
      : `market://details?id=${runtime.packageName}`,
  )
}

/** If this is a chat page of the customer service, the personal centre has a link to it from now on. */
export function rememberContact(path: string) {
  if (settings.customerService.includes(path)) storage.set('contactUrl', `/pages/webview/webview?path=${path}`)
}
