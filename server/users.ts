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

/** Signs in with the phone on the desk as it comes. This session holds from the start. */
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

/** A new user needs no registration. */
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

export function signOff(user: User) {
  users.now = users.now.filter(other => other !== user)
  forget(keyOf(user))
}

/** The user of whom all this is true. */
export const userWith = (wanted: Partial<User>) =>
  users.now.find(user => Object.entries(wanted).every(([key, value]) => same(user[key as keyof User], value)))

type Personal = (user: User, fields: AppRequest['fields'], request: AppRequest) => unknown

/** An answer for whoever has a session. */
export const withSession =
  (answer: Personal): Answers[string] =>
  (fields, request) => {
    const user = userWith({ token: fields.token })
    return user ? answer(user, fields, request) : signInAgain(fields.token)
  }

/** An answer that asks for no session: the user's two ids tell who it is. */
export const byName =
  (answer: Personal): Answers[string] =>
  (fields, request) => {
    const user = userWith({ uid: fields.user_id, openid: fields.openid })
    return user ? answer(user, fields, request) : refused('请先登录')
  }

/** What each user has of their own; a new user begins with what `create` gives. */
export const ofEachUser = <T>(name: string, create: (user: User) => T) => keepEach(name, keyOf, create)
