import { randomUUID } from 'node:crypto'
import { same } from '../src/util/records.ts'
import { refused, signInAgain, type Answers, type AppRequest } from './answer.ts'
import { counter, forget, keep, keepEach } from './state.ts'

export interface User {
  uid: number
  puid: number
  openid: string
  /** Sessions of the main API, of the user centre and of the affairs platform. */
  token: string
  ptoken: string
  vtlToken: string
  /** Empty until a phone number is bound. */
  mobile: string
}

/** The user of the simulated phone. The session is valid from the start, so tests can use its token without a login. */
export const resident: Readonly<User> = {
  uid: 100001,
  puid: 500001,
  openid: 'o-desk-0001',
  token: 'desk-token',
  ptoken: 'desk-ptoken',
  vtlToken: 'desk-vtl-token',
  mobile: '13800138000',
}

const users = keep('users', (): User[] => [{ ...resident }])
const nextUser = counter('last user', 1)

export const everyone = () => users.now

/** Finds the user, or adds a new one: there is no registration. */
export function signIn(openid: string) {
  const known = userWith({ openid })
  if (known) return known
  const number = nextUser()
  const user: User = {
    uid: 100000 + number,
    puid: 500000 + number,
    openid,
    token: randomUUID(),
    ptoken: randomUUID(),
    vtlToken: randomUUID(),
    mobile: '',
  }
  users.now.push(user)
  return user
}

const keyOf = ({ uid }: Pick<User, 'uid'>) => `of user ${uid}`

/** Closes the account and forgets all that is kept for the user. */
export function signOff(user: User) {
  users.now = users.now.filter(other => other !== user)
  forget(keyOf(user))
}

/** Finds a user by some fields: `userWith({ token })`. */
export const userWith = (wanted: Partial<User>) =>
  users.now.find(user => Object.entries(wanted).every(([key, value]) => same(user[key as keyof User], value)))

type Personal = (user: User, fields: AppRequest['fields'], request: AppRequest) => unknown

/** Wraps an answer that needs a session: the request must have a valid `token`. */
export const withSession =
  (answer: Personal): Answers[string] =>
  (fields, request) => {
    const user = userWith({ token: fields.token })
    return user ? answer(user, fields, request) : signInAgain(fields.token)
  }

/** Wraps an answer that needs a user, but no session: the request names both ids of the user. */
export const byName =
  (answer: Personal): Answers[string] =>
  (fields, request) => {
    const user = userWith({ uid: fields.user_id, openid: fields.openid })
    return user ? answer(user, fields, request) : refused('请先登录')
  }

/** Keeps a value for each user: `const drafts = ofEachUser('drafts', () => [])`, then `drafts(user)`. */
export const ofEachUser = <T>(name: string, create: (user: User) => T) => keepEach(name, keyOf, create)
