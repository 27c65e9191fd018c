import { randomUUID } from 'node:crypto'
import { same } from '../src/util/records.ts'
import { refused, signInAgain, type Answers, type AppRequest } from './answer.ts'
import { keep } from './state.ts'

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

const state = keep(() => ({ users: [{ ...resident }], count: 1 }))

/** A new user needs no registration. */
export function signIn(openid: string) {
  const known = userWith({ openid })
  if (known) return known
  const { users } = state.now
  const number = ++state.now.count
  const user: User = {
    uid: 100000 + number,
    puid: 500000 + number,
    openid,
    token: randomUUID(),
    ptoken: randomUUID(),
    vtlToken: randomUUID(),
    mobile: '',
  }
  users.push(user)
  return user
}

export const signOff = (user: User) => void (state.now.users = state.now.users.filter(other => other !== user))

/** The user of whom all this is true. */
export const userWith = (wanted: Partial<User>) =>
  state.now.users.find(user => Object.entries(wanted).every(([key, value]) => same(user[key as keyof User], value)))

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
export function ofEachUser<T>(create: (user: User) => T) {
  const all = keep(() => new WeakMap<User, T>())
  return (user: User) => {
    if (!all.now.has(user)) all.now.set(user, create(user))
    return all.now.get(user)!
  }
}
