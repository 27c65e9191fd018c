import { useReply } from '@/composables/reply'
import { useUser } from '@/composables/user'
import { onShow, storage } from '@/platform'
import { same } from '@/util/records'
import { clearSession } from '@/util/session'

/** The code by which the service says that a session has ended. */
const ENDED = 100006
export const hasEnded = (code: unknown) => same(code, ENDED)

interface Options {
  /** Asks at every show. */
  always?: boolean
  /** Whether an answer with this code means that nobody is signed in. */
  ended?: (code: string) => boolean
}

/** What belongs to a member: null without a session, and asked for again when the page shows with one. */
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
