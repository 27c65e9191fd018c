import { computed, shallowReactive, watch, type InjectionKey } from 'vue'
import {
  back,
  device,
  onShow,
  open,
  passOver,
  redirect,
  stack,
  storage,
  systemDialog,
  toast,
  topPage,
  usePage,
  type Page,
  type Reply,
  type StoredKey,
} from '@/platform'
import { agrees } from './modal'
import { same, type Id } from './records'

export const LOGIN = 'pages/mine/login'
export const SEEKER_LOGIN = 'pages/life/login_temp/login_temp'
const EMPLOYER = 'pages/life/companyCertification/index/index'
/** Where `<SignedOut>` leads, on pages that have a login page of their own. */
export const loginPage: InjectionKey<string> = Symbol('login page')

const KEYS: StoredKey[] = ['user_id', 'uid', 'login', 'token', 'puid', 'ptoken', 'collectCue', 'isAuth_phone']

/** Forgets the session, and with it that of an employer which it has opened; who the user was (`openid`, `userInfo`) stays. */
export const clearSession = () => storage.remove(...KEYS, 'qy_user_id', 'qy_token', 'qy_owner')

/** The user leaves, and perhaps somebody else takes the phone: what was only theirs goes with the session, and so does what the pages below show of a company. */
export function signOut() {
  clearSession()
  storage.remove('history', 'tour_search_history', 'recentlyData', 'wantedCity', 'showTuijian')
  storage.remove('userPush', 'userPushZp', 'localPush', 'fengxianPush', 'wenjianQx') // what they agreed to
  storage.remove('lastRejectedTime', 'subCancelClick', ...storage.keys('closeData')) // what they refused
  storage.remove('permissions', 'yiqingflag', 'fengxianflag', 'typeid', 'cityname', 'vtl_token', 'vtl_userid') // what waits for them
  closeCompanies()
}

export const loggedIn = () => storage.get('login') === true

/** The id of who is signed in; empty with nobody. */
export const signedInUser = () => (loggedIn() ? String(storage.get('user_id')) : '')

/** Several people may use one phone: of what is kept there everybody sees their own, and what was left without a login. */
export const isMine = ({ uid }: { uid?: Id }) => !uid || same(uid, signedInUser())

/** Whether there is a session to go on with: a login that has run out leads nobody on. */
export const sessionLasts = () => Boolean(storage.get('token')) && storage.get('login') !== false

/** The fields by which the services know the user, read anew for every request. */
export const identity = () => ({ openid: storage.get('openid'), user_id: storage.get('user_id') })

/** Pages whose questions were refused because nobody is signed in. */
const refused = shallowReactive(new WeakSet<Page>())
const refuse = (page: Page) => void refused.add(page)
export const isRefused = (page: Page) => refused.has(page)

/** What tells of a form whether it holds input that would get lost with its page. */
const forms = new WeakMap<Page, () => boolean>()
/** A session that ends leaves the page where it is as long as `holds()`. */
export const keepInput = (holds: () => boolean) => void forms.set(usePage(), holds)
const holdsInput = (page: Page) => forms.get(page)?.() ?? false

/**
 * Whether the page lacks a session for what it shows: then `<SignedOut>` stands in its place. `load` runs once the page shows
 * with a session again. `<Awaited>` and `<RowList>` do all this by themselves.
 */
export function useSignedOut(load: () => unknown = () => {}) {
  const page = usePage()
  const signedOut = computed(() => isRefused(page))
  onShow(() => void (sessionLasts() && refused.delete(page)))
  watch(signedOut, out => out || load())
  return signedOut
}

// ---- whoever acts for a company ----

/** The pages that show what belongs to a company, and for whom. */
const actors = new WeakMap<Page, string>()
/** The page shows what belongs to the user's company. */
export const actOn = (page: Page) => void (page.path !== EMPLOYER && actors.set(page, String(storage.get('user_id'))))
/** "Back" passes over the companies of everybody but this user. */
export const closeCompanies = (user?: Id) => passOver(page => actors.has(page) && !same(actors.get(page), user))

/** Tells a user who is not signed in that this needs a login, and opens the login page on a yes. Answers whether it was one. */
export async function askLogin(query?: Record<string, unknown>) {
  const concent = '请先登录哦~'
  const confirmVal = '立即登录'
  const yes =
    device.platform === 'ios'
      ? systemDialog({ title: '温馨提示', content: concent, confirmText: confirmVal })
      : agrees({ concent, confirmVal })
  const goes = (await yes) === true
  if (goes) void open(LOGIN, query)
  return goes
}

// ---- what happens when a session ends ----

/** Pages on which the user waits for the outcome of a tap. */
export const sending = new WeakSet<Page>()

/** The session code in a reply to a question that left with this token; a session that has begun since is not meant. */
function sessionCode(body: any, token: string): 1001 | 1002 | undefined {
  const current = storage.get('token')
  if (!body || Array.isArray(body) || !body.data || (current && current !== token)) return
  return ([1001, 1002] as const).find(code => same(body.data.status, code))
}

function endSession(message: string, fields: { noToast?: unknown }, page: Page | undefined) {
  clearSession()
  if (page) refuse(page)
  if (!fields.noToast) toast(message)
}

/** The token with which a page was sent to the login last: each session that ends leads there once, and so does having none. A button does so at every tap. */
const sentToLogin = new WeakMap<Page, string>()

/** The employers' entry takes the place of a page; where it lies right below, it comes back into view. */
function enterAnew(page: Page) {
  if (page.path === EMPLOYER) return
  if (stack.at(-2)?.path === EMPLOYER) back()
  else void redirect(EMPLOYER)
}

/** Leads an employer from a page to their entry, as soon as the page shows. A form keeps what it holds, and stays. */
export async function toEmployerEntry(page = topPage()) {
  await page?.shown()
  if (page && !page.gone && !holdsInput(page)) enterAnew(page)
}

/** Leads from the page that asked to where a session begins, as soon as the page shows. */
async function leadOn(page: Page, code: 1001 | 1002, token: string) {
  // A form may also wait below, for what is chosen here.
  const opensLogin = code === 1001 || stack.some(holdsInput)
  if (opensLogin) {
    const isThere = stack.at(-1)?.path === SEEKER_LOGIN && stack.at(-2) === page
    if (isThere || (!sending.has(page) && sentToLogin.has(page) && (!token || sentToLogin.get(page) === token))) return
    sentToLogin.set(page, token)
  }
  await page.shown()
  if (page.gone || sessionLasts()) return
  if (opensLogin) return void (page.path !== SEEKER_LOGIN && open(SEEKER_LOGIN))
  closeCompanies()
  enterAnew(page)
}

/** A question needs a session that has ended, or that there never was: whoever asked is led to the login and needs no further words. */
export class SessionEnded extends Error {}

/** For a question that needs a session where there is none: the page is treated as if the service had said so, and nothing is asked. */
export function lackSession(): never {
  const page = topPage()
  if (page) {
    refuse(page)
    void leadOn(page, 1001, '')
  }
  throw new SessionEnded('nobody is signed in')
}

/** What a session code does: the session ends, and some lead the page on from there. */
type Outcomes = { 1001?: 'ends' | 'leads'; 1002: 'leads' }

/** Notes who asks; the function that it gives does what a reply's session code means. */
export function watchSession(fields: { noToast?: unknown }, outcomes: Outcomes) {
  const page = topPage()
  const token = storage.get('token')
  return ({ data }: Reply) => {
    const code = sessionCode(data, token)
    if (!code || !outcomes[code]) return
    endSession(data.message, fields, page)
    if (page && outcomes[code] === 'leads') void leadOn(page, code, token)
  }
}
