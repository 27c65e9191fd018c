import type { Permissions } from '../services'
import { note } from './log'
import { profile } from './profile'

type Listener = Parameters<Permissions['watch']>[0]
const listeners = new Set<Listener>()
const granted = new Set<string>()

/** Like the system, it asks until the user has agreed, and again after the user has taken the permission back. */
export async function askFor(name: string) {
  const answer = profile.permissions[name] ?? true
  if (answer && granted.has(name)) return true
  const tell = (state: 'asking' | 'answered') => listeners.forEach(listener => listener({ permissions: [name], state }))
  tell('asking')
  await Promise.resolve()
  note('permission', { name, granted: answer })
  if (answer) granted.add(name)
  else granted.delete(name)
  tell('answered')
  return answer
}

export const permissions: Permissions = {
  ask: askFor,
  watch(listener) {
    listeners.add(listener)
    return () => listeners.delete(listener)
  },
}
