import { storage } from '@/platform'

const KEYS = ['user_id', 'uid', 'login', 'token', 'puid', 'ptoken', 'collectCue', 'isAuth_phone']

/** Forgets the session; who the user was (`openid`, `userInfo`) stays. */
export const clearSession = () => storage.remove(...KEYS)

export const loggedIn = () => storage.get('login') === true

/** The fields by which the services know the user, read anew for every request. */
export const identity = () => ({ openid: storage.get<string>('openid'), user_id: storage.get<string>('user_id') })
