/*
 * Tells whether to offer the seeker job news, and leads through what must be done before it can be
 * sent. The subscription is asked for at once and again on showing the page, since it may change
 * while the user is elsewhere.
 */
import { computed } from 'vue'
import { wantedPositions } from '@/api/intention'
import { hasSession, positionSubscription, subscribeToPositions } from '@/api/seeker'
import { useReply } from '@/composables/reply'
import { ensureLogin, useSeeker } from '@/composables/seeker'
import { useWayOn } from '@/composables/send'
import { onShow, open, systemDialog, usePage } from '@/platform'
import { same } from '@/util/records'

const SUBSCRIBED = 2
/**
 * Stands in for an answer when nobody is signed in. Its status differs from `SUBSCRIBED`, so
 * strangers get the offer too.
 */
const STRANGER = { sub_id: '', status: 0 }

/** News of new jobs that fit the seeker, sent by the official account. */
export function useJobPush() {
  const page = usePage()
  const me = useSeeker()
  const find = useWayOn()
  const state = useReply(
    () => me.id,
    async id => (id ? positionSubscription() : STRANGER),
  )
  void state.ask()
  onShow(() => void state.ask())

  /** Takes the seeker through the steps: login, wanted job, and the QR code of the official account. */
  async function afterLoginSubscribe() {
    if (!(await find(ensureLogin))) return
    const answers = await find(() => Promise.all([wantedPositions(), positionSubscription()]))
    // The session may have ended during the two requests, so it is checked again.
    if (!answers || !hasSession()) return
    const [positions, { sub_id }] = answers
    if (!positions.length) {
      if (await page.live(systemDialog({ content: '请先完善求职意向', confirmText: '确认' })))
        void open('pages/desiredPosition/index/index')
      return
    }
    // An empty or zero `sub_id` means there is none to reuse, so one is requested.
    const id = sub_id && !same(sub_id, 0) ? sub_id : await find(subscribeToPositions)
    if (id) void open('pages/life/subscribeCode/isubscribeCode', { sub_id: id })
  }
  // Until the first answer is there, `offered` is falsy.
  return { offered: computed(() => state.data.value && !same(state.data.value.status, SUBSCRIBED)), afterLoginSubscribe }
}
