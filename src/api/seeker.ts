import { address, download, storage } from '@/platform'
import { mustRecord, recordOf, type Id } from '@/util/records'
import { getUrl, type Fields } from '@/util/request'
import { clearSession, failWithoutSession, SessionEnded } from '@/util/session'
import { ifRefused, outcomeOf, type Outcome } from './ask'
import { verified } from './lost'
import { askRecruiting, isDone } from './recruiting'

/** The fields that tell the recruitment service who the job seeker is. Read them for each request: the user may have changed. */
export const seeker = () => ({ user_id: storage.get('user_id'), token: storage.get('token') })

/** Whether there is a session for the job market. It lasts longer than `loggedIn()` of `util/session`. */
export function hasSession() {
  const { user_id, token } = seeker()
  return Boolean(user_id && token)
}

/**
 * Asks the recruitment service for data of the seeker. Without a session it sends nothing and throws a `SessionEnded`. The login page
 * opens, and the page below it offers the login.
 */
export const askAsSeeker = async <T = unknown>(action: string, fields: Fields = {}, method: 'GET' | 'POST' = 'GET') =>
  hasSession() ? askRecruiting<T>(action, { ...seeker(), t: Date.now(), ...fields }, method) : failWithoutSession()

/**
 * Handles the end of the user's session for `requestApp` and `requestWx`, which don't do it: `answerOf(...).catch(toLogin())` clears
 * the session and opens the login page. If a new session has begun since the request, it stays.
 */
export function toLogin() {
  const { token } = seeker()
  return (failure: unknown): never => {
    if (failure instanceof SessionEnded && token && seeker().token === token) {
      clearSession()
      failWithoutSession()
    }
    throw failure
  }
}

/** The `data` that `askAsSeeker` answers, with the types of `defaults`. */
export const ownRecord = async <T extends object>(action: string, fields: Fields, defaults: T) =>
  mustRecord((await askAsSeeker(action, fields)).data, defaults)

/** The name and the portrait in the seeker's resume; empty if there is no resume. */
export async function seekerProfile() {
  const { data } = await ownRecord<{ data?: unknown }>('personal_center', {}, {})
  if (data === undefined) throw new Error('the profile has not come')
  return recordOf(data, { name: '', head_img: '' })
}

/**
 * Whether the stored session is still valid. If not, `request` has already opened the login page. If no answer comes, the session
 * counts as valid: the next request will tell.
 */
export async function checkLogin() {
  if (!hasSession()) return false
  return askRecruiting('is_login', seeker()).then(
    () => true,
    failure => !(failure instanceof SessionEnded),
  )
}

/** The functions for a seeker's favourite jobs (`position`) or companies (`com`). */
export function stars(kind: 'position' | 'com') {
  const asked = (action: string, id: Id, fields: Fields = {}) =>
    askRecruiting(`${action}_${kind}`, { ...seeker(), [`${kind}_id`]: id, t: Date.now(), ...fields })
  const look = async (id: Id) => (await asked('is_collect', id)).message === 'success'
  return {
    isKept: (id: Id) => look(id).catch(ifRefused(false)),
    keep: verified<[id: Id, fields?: Fields], Outcome>((id, fields) => outcomeOf(asked('collect', id, fields), isDone), look),
    drop: verified(
      (id: Id) => outcomeOf(asked('del_collect', id), isDone),
      async id => !(await look(id)),
    ),
  }
}

// ---- news of suitable jobs, sent by the official account ----

interface PositionSubscription {
  /** Empty or "0": there is none. */
  sub_id: string
  /** 2 if the seeker follows the account. */
  status: number
}

export async function positionSubscription(): Promise<PositionSubscription> {
  const reply = await askRecruiting('position_sub_status', { ...seeker(), t: Date.now() })
  return recordOf(reply.data, { sub_id: '', status: 0 })
}

/** Subscribes, and returns the id of the subscription. */
export async function subscribeToPositions() {
  const reply = await askRecruiting('position_sub', { ...seeker(), t: Date.now() }).catch(ifRefused(undefined))
  const { id } = recordOf(reply?.data, { id: '' })
  if (!id) throw new Error('there is no subscription')
  return id
}

/** The picture of the QR code to follow the account that sends these news. */
export async function accountCode(sub_id: string) {
  const { status, file } = await download(address(`${await getUrl()}/smartprogram/user.php`, { action: 'gzh_qr_code', sub_id }))
  if (status !== 200 || !file.type.startsWith('image/')) throw new Error('the code is no picture')
  return file.path
}

/** Counts the visit of a seeker who is signed in. Doesn't wait for the answer. */
export function countSeeker() {
  if (hasSession()) void askRecruiting('access_page_time', seeker(), 'POST').catch(() => {})
}
