import { useReply } from '@/composables/reply'
import { onShow, storage } from '@/platform'
import { same } from '@/util/records'
import { clearSession } from '@/util/session'

/** What the service answers to a member; null when nobody is signed in, or no longer. */
async function asMember<T extends { code: string }>(ask: () => Promise<T>): Promise<T | null> {
  const token = storage.get('token')
  if (!token) return null
  const reply = await ask()
  if (same(reply.code, 100000)) return reply
  if (storage.get('token') === token) clearSession()
  return null
}

/** What belongs to a member: null without a session, and asked for again when the page shows with one; with `always` at every show. */
export function useMemberReply<T extends { code: string }>(ask: () => Promise<T>, { always = false } = {}) {
  const reply = useReply(() => asMember(ask))
  onShow(() => {
    if (reply.data.value && !always) return
    if (storage.get('token')) reply.data.value ??= undefined
    void reply.ask()
  })
  return reply
}
