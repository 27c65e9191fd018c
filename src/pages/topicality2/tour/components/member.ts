import { useReply } from '@/composables/reply'
import { useUser } from '@/composables/user'
import { onShow, storage } from '@/platform'
import { same } from '@/util/records'
import { clearSession } from '@/util/session'

/** The service answers with this code if the session has ended. */
const ENDED = 100006
export const hasEnded = (code: unknown) => same(code, ENDED)

interface Options {
  /** Loads again whenever the page shows. */
  always?: boolean
  /** Whether an answer with this code means that nobody is signed in. */
  ended?: (code: string) => boolean
}

/** Loads something that belongs to a member. Gives `null` without a session, and loads again when the user comes back signed in. */
export function useMemberReply<T extends { code: string }>(ask: () => Promise<T>, { always = false, ended = hasEnded }: Options = {}) {
  const user = useUser()

  async function asMember(): Promise<T | null> {
    const token = storage.get('token')
    if (!token) return null
    const reply = await ask()
    if (!ended(reply.code)) return reply
    if (storage.get('token') === token) clearSession()
    return null
  }

  const reply = useReply(() => user.value, asMember)
  onShow(() => {
    if (reply.data.value && !always) return
    if (storage.get('token')) reply.data.value ??= undefined
    reply.renew()
  })
  return reply
}
