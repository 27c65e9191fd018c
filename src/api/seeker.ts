import { address, download, storage } from '@/platform'
import { mustRecord, recordOf, type Id } from '@/util/records'
import { getUrl, type Fields } from '@/util/request'
import { clearSession, lackSession, SessionEnded } from '@/util/session'
import { noMeans, outcomeOf, type Outcome } from './ask'
import { settled } from './lost'
import { askRecruiting, isDone } from './recruiting'

/** The fields by which the recruitment service knows a job seeker, read anew for every request. */
export const seeker = () => ({ user_id: storage.get('user_id'), token: storage.get('token') })

export function hasSession() {
  const { user_id, token } = seeker()
  return Boolean(user_id && token)
}

/**
 * Asks the recruitment service for something of the seeker's own. Without a session nothing is asked: the login page opens once,
 * and the page shows that nobody is signed in.
 */
export const askAsSeeker = async <T = unknown>(action: string, fields: Fields = {}, method: 'GET' | 'POST' = 'GET') =>
  hasSession() ? askRecruiting<T>(action, { ...seeker(), t: Date.now(), ...fields }, method) : lackSession()

/** Host A leaves it to whoever asks what becomes of a session that has ended; one that has begun since is not meant. */
export function toLogin() {
  const { token } = seeker()
  return (failure: unknown): never => {
    if (failure instanceof SessionEnded && token && seeker().token === token) {
      clearSession()
      lackSession()
    }
    throw failure
  }
}

/** What the service answers to such a question. */
export const ownRecord = async <T extends object>(action: string, fields: Fields, defaults: T) =>
  mustRecord((await askAsSeeker(action, fields)).data, defaults)

/** How the seeker's resume names and shows them; empty before there is one. */
export async function seekerProfile() {
  const { data } = await ownRecord<{ data?: unknown }>('personal_center', {}, {})
  if (data === undefined) throw new Error('the profile has not come')
  return recordOf(data, { name: '', head_img: '' })
}

/** Whether the stored session still holds. Where it doesn't, `request` has opened the login page already; where nobody answers, the next question tells. */
export async function checkLogin() {
  if (!hasSession()) return false
  return askRecruiting('is_login', seeker()).then(
    () => true,
    failure => !(failure instanceof SessionEnded),
  )
}

/** The stars that seekers give to jobs or companies, by the service's own word for these. */
export function stars(kind: 'position' | 'com') {
  const asked = (action: string, id: Id, fields: Fields = {}) =>
    askRecruiting(`${action}_${kind}`, { ...seeker(), [`${kind}_id`]: id, t: Date.now(), ...fields })
  const look = async (id: Id) => (await asked('is_collect', id)).message === 'success'
  return {
    isKept: (id: Id) => look(id).catch(noMeans(false)),
    keep: settled<[id: Id, fields?: Fields], Outcome>((id, fields) => outcomeOf(asked('collect', id, fields), isDone), look),
    drop: settled(
      (id: Id) => outcomeOf(asked('del_collect', id), isDone),
      async id => !(await look(id)),
    ),
  }
}

// ---- news of jobs that fit, sent by the official account ----

interface PositionSubscription {
  /** Empty or "0": there is none. */
  sub_id: string
  /** 2 once the seeker follows the account. */
  status: number
}

export async function positionSubscription(): Promise<PositionSubscription> {
  const reply = await askRecruiting('position_sub_status', { ...seeker(), t: Date.now() })
  return recordOf(reply.data, { sub_id: '', status: 0 })
}

/** Subscribes, and gives the subscription's id. */
export async function subscribeToPositions() {
  const reply = await askRecruiting('position_sub', { ...seeker(), t: Date.now() }).catch(noMeans(undefined))
  const { id } = recordOf(reply?.data, { id: '' })
  if (!id) throw new Error('there is no subscription')
  return id
}

/** The picture of the code by which a seeker follows the account that sends these news. */
export async function accountCode(sub_id: string) {
  const { status, file } = await download(address(`${await getUrl()}/smartprogram/user.php`, { action: 'gzh_qr_code', sub_id }))
  if (status !== 200 || !file.type.startsWith('image/')) throw new Error('the code is no picture')
  return file.path
}

/** Counts that a seeker is there; nobody waits for it. */
export function countSeeker() {
  if (hasSession()) void askRecruiting('access_page_time', seeker(), 'POST').catch(() => {})
}
