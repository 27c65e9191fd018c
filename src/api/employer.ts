import { storage, toast, type Reply, topPage } from '@/platform'
import { listOf, membersOf, recordOf, same, type Id } from '@/util/records'
import { bodyOf, newrequest, request, requestApp, type Envelope, type Fields } from '@/util/request'
import { lackSession, toEmployerEntry } from '@/util/session'
import { askRecruiting } from './recruiting'
import { askAsSeeker, hasSession, seeker } from './seeker'

const SERVICE = 'qywx/enterprise_side.php'

/** The fields by which the services know an employer, read anew for every request. */
export const employer = () => ({ qy_user_id: storage.get('qy_user_id'), token: storage.get('qy_token'), t: Date.now() })

type Method = 'GET' | 'POST'
/** The host that answers: `request`, or `requestApp` for what has to stay on one. */
type Host = (endpoint: string, fields: Fields, method: Method) => Promise<Reply<Envelope>>
const ask = async <T>(action: string, fields: Fields, method: Method = 'GET', host: Host = request) =>
  bodyOf(await host(SERVICE, { action, ...fields }, method)) as Envelope<T>

// ---- the session: a job seeker who acts for a company ----

/** Opens an employer's session for the job seeker who is signed in. Answers whether there is one. */
export async function openEmployerSession() {
  const reply = await ask('get_qy_id', { ...seeker(), t: Date.now() })
  const { qy_user_id, token } = recordOf(same(reply?.state, 1) ? reply.data : {}, { qy_user_id: '', token: '' })
  if (!token) return false
  storage.setAll({ qy_user_id, qy_token: token })
  return true
}

/** The token that the service has refused last. */
let refused: unknown
let renewal: Promise<boolean> | undefined

/** A session that was refused, or never begun, begins anew with the next question. */
async function renewSession() {
  const token = storage.get('qy_token')
  if (token && token !== refused) return
  if (!hasSession()) lackSession()
  if (await (renewal ??= openEmployerSession().finally(() => (renewal = undefined)))) return void (refused = undefined)
  toast('登录企业端失败')
  throw new Error('there is no session for an employer')
}

/**
 * Asks for something of the employer's own. When the service knows no such session, the employers' entry takes the page's
 * place; a form that holds input (`useExitQuestion`, `keepInput`) stays and can send again.
 */
export async function askAsEmployer<T = unknown>(action: string, fields: Fields = {}, method: Method = 'GET', host?: Host) {
  const page = topPage()
  await renewSession()
  const session = employer()
  const reply = await ask<T>(action, { ...session, ...fields }, method, host)
  if (same((reply?.data as { status?: unknown } | undefined)?.status, 1002)) refused = session.token
  else if (same(reply?.state, 0) && reply.message === '请先认证企业！') void toEmployerEntry(page)
  return reply
}

/** What the service answers to such a question; a refusal is a failure. */
export async function employerRecord<T extends object>(action: string, fields: Fields, defaults: T) {
  const reply = await askAsEmployer(action, fields)
  if (!same(reply?.state, 1)) throw new Error(reply?.message || 'the service has refused')
  return recordOf(reply.data, defaults)
}

/** How far a company has come with its certification. */
export const CERTIFICATION = { none: '1003', review: '1004', certified: '1005', refused: '1006', begun: '1007' }

/** `status` is one of `CERTIFICATION`; a refusal has its reason. */
export const certification = () => employerRecord('qy_certified_status', {}, { status: '', audit_description: '' })

// ---- the company ----

/** The company as its employer sees it: what it shows, and the papers that prove it. */
export interface OwnCompany {
  qy_id: string
  com_name: string
  abbreviation: string
  com_logo_small: string
  nature: string
  scale: string
  financing: string
  industry_id: string
  cityid: string
  areaid: string
  com_addr: string
  com_intro: string
  com_url: string
  /** "09:00-18:00" */
  com_yytime: string
  rest_time: string
  overtime: string
  qy_img: string[]
  /** Each paper as the service keeps it, and as it can be looked at. */
  id_card: string
  id_card_url: string
  id_card_back: string
  id_card_back_url: string
  business_license: string
  business_license_url: string
  proxy_img: string
  proxy_img_url: string
}

const OWN_COMPANY: OwnCompany = {
  qy_id: '',
  com_name: '',
  abbreviation: '',
  com_logo_small: '',
  nature: '',
  scale: '',
  financing: '',
  industry_id: '',
  cityid: '',
  areaid: '',
  com_addr: '',
  com_intro: '',
  com_url: '',
  com_yytime: '',
  rest_time: '',
  overtime: '',
  qy_img: [''],
  id_card: '',
  id_card_url: '',
  id_card_back: '',
  id_card_back_url: '',
  business_license: '',
  business_license_url: '',
  proxy_img: '',
  proxy_img_url: '',
}

/** The employer's company, or the service's word on why there is none. */
export async function ownCompany(): Promise<{ company?: OwnCompany; message: string }> {
  const { state, message, data } = await askAsEmployer('qy_info')
  return same(state, 1) && message === 'success' ? { company: recordOf(data, OWN_COMPANY), message } : { message }
}

/** What a company says of itself when it is certified. */
export interface CompanyForm {
  com_name: string
  abbreviation: string
  nature: string
  scale: string
  industry_id: string
  com_addr_text: string
  cityid: string
  areaid: string
}

/** Whether no other company of that name is on file. */
export async function isNameFree(qy_name: string) {
  const reply = await ask('check_add', { qy_name, t: Date.now() })
  if (!reply?.message) throw new Error('the service has not said')
  return reply.message === '未填写'
}

const outcome = ({ state, message }: Envelope, words?: string) => ({ done: same(state, 1) && (!words || message === words), message })

export const storeCompany = async (company: CompanyForm) => outcome(await askAsEmployer('store_qy_base_info', { ...company }, 'POST'))
/** Changes what is on file; with `auth_type` the papers go to the review. */
export const updateCompany = async (fields: CompanyForm & Fields, host: Host = requestApp) =>
  outcome(await askAsEmployer('update_qy_info', fields, 'POST', host), '更新成功')

/** Has a code sent to an address of the company's own. */
export async function sendCompanyCode(email: string) {
  const reply = await ask('send_email', { email }, 'GET', requestApp)
  return { state: reply?.message === 'success' ? 1 : 0, message: reply?.message ?? '' }
}

// ---- what forms offer ----

const options = async (option: string) => {
  const reply = await ask('qy_option', { option, t: Date.now() })
  if (!same(reply?.state, 1)) throw new Error(reply?.message || 'the options have not come')
  return reply.data
}

/** The words by which companies describe themselves. */
export async function companyWords() {
  const lists = recordOf(await options('qy_ordinary'), {} as Record<string, unknown>)
  const words = (name: string) => membersOf(lists[name], '')
  return {
    nature: words('nature_arr'),
    scale: words('scale_arr'),
    financing: words('financing_arr'),
    restTime: words('restTime_arr'),
    overtime: words('overtime_arr'),
  }
}

/** A province, its cities, their districts; some districts have roads. */
export interface PlaceNode {
  id: string
  cityname: string
  /** Of a city where jobs are offered. */
  citycode?: string
  sub?: PlaceNode[]
}

const regionsOf = (value: unknown): PlaceNode[] =>
  listOf<PlaceNode>(value, { id: '', cityname: '' }).map(node => (node.sub ? { ...node, sub: regionsOf(node.sub) } : node))

/** The whole country, or only the cities where jobs are offered. */
export async function regions(which: 'country' | 'recruiting' = 'country') {
  const tree = regionsOf(await options(which === 'country' ? 'province' : 'city'))
  if (!tree.length) throw new Error('the regions have not come')
  return tree
}

/** A place from its province down, by the ids of its city, district and road; what the tree lacks is missing. */
export function placeIn(tree: PlaceNode[], ...ids: Id[]): (PlaceNode | undefined)[] {
  const province = tree.find(({ sub }) => sub?.some(({ id }) => same(id, ids[0])))
  return ids.reduce<(PlaceNode | undefined)[]>(
    (place, wanted) => [...place, place.at(-1)?.sub?.find(({ id }) => same(id, wanted))],
    [province],
  )
}

/** Its names; an empty text for each that is missing. */
export const placeNames = (tree: PlaceNode[], ...ids: Id[]) => placeIn(tree, ...ids).map(node => node?.cityname ?? '')

// ---- whoever needs advice ----

/** The messenger's code of the consultant who helps employers of a city; empty where there is none. */
export async function consultantCode(city: string) {
  const reply = bodyOf(
    await request('network.php', { action: 'qr_code', type: '招聘', city, qy_user_id: storage.get('qy_user_id'), t: Date.now() }, 'GET'),
  )
  if (!reply?.data) throw new Error('the code has not come')
  return recordOf(reply.data, { qr_code_url: '' }).qr_code_url
}

/** Cities where employers get advice. */
export async function consultantCities() {
  const reply = await newrequest('city.php', { action: 'hot', filter: 2 }, 'GET')
  return listOf(bodyOf(reply)?.data, { cityname: '' }).map(({ cityname }) => cityname)
}

// ---- who recruits ----

export const recruiterCard = () => employerRecord('personal_center', {}, { name: '', post: '', com_name: '' })
/** Who the recruiter is; `id_number` is encrypted. */
export const keepIdentity = (identity: { name: string; position: string; id_number: string }) =>
  askAsSeeker('store_boss_info', identity, 'POST')
export const keepRecruiterCard = (card: { name: string; post: string }) => askAsEmployer('store_card', card, 'POST')

/** The letter by which a company lets somebody recruit for it: how it looks, and where its form can be had. */
export async function proxyLetter(cityname: string) {
  const { data } = await askRecruiting('proxy', { cityname }, 'POST')
  if (!data) throw new Error('there is no letter')
  return recordOf(data, { img: '', file_url: '' })
}
