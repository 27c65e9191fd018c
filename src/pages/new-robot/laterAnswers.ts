/*
 * Keeps the flag isSubscribe in step with the service: a query on load sets it, and adding or
 * cancelling changes it after a successful request. Adding can first need a login or a change in
 * the system's settings. The way back then leads through `away` and the stored trigger, which
 * onShow checks before it calls addSubscribe again.
 */
import { ref, useTemplateRef } from 'vue'
import { subscribeToAnswers, unsubscribeFromAnswers, isSubscribedToAnswers } from '@/api/robot'
import type AuthorityMask from '@/components/AuthorityMask.vue'
import type { PageCity } from '@/composables/pageCity'
import { useReply } from '@/composables/reply'
import { useSend, wasDone } from '@/composables/send'
import { onLoad, onShow, storage, toast, usePage } from '@/platform'
import { notificationsWanted } from '@/util/notifications'
import type { Id } from '@/util/records'
import { askLogin, loggedIn } from '@/util/session'
import type { ChatItem } from './items'

const TRIGGER = 'triggerSubcribe'

/** Notifications for questions that had no answer. The user subscribes to them for each city. */
export function useLaterAnswers(place: PageCity, items: ChatItem[]) {
  const page = usePage()
  const send = useSend()
  const mask = useTemplateRef<InstanceType<typeof AuthorityMask>>('authorityMask')
  const isSubscribe = ref(false)
  /** The user wants to subscribe, and is on the login page or in the system's settings now. */
  let away = false

  const user = async () => ({ citycode: await place.code(), openid: storage.get('openid') })
  // An object, not a plain value, so that the caller can write the ID later. addSubscribe reads it
  // only after user() has resolved.
  const latest = { unknownSubcribe_ID: 0 as Id }

  async function addSubscribe() {
    if (!loggedIn()) {
      away = await page.live(askLogin({ page: 'autoSubscribe' }))
      return
    }
    const allowed = await page.live(notificationsWanted())
    if (allowed === false) return mask.value?.open()
    // Only false opens the mask above. Another falsy result ends here without a message, as do an
    // existing subscription and a request that was not done.
    if (!allowed || isSubscribe.value || !wasDone(await send(async () => subscribeToAnswers(await user(), latest.unknownSubcribe_ID))))
      return
    storage.set(TRIGGER, false)
    isSubscribe.value = true
    for (const item of items) if (item.target === 'subcribe') item.status = true
    toast('订阅成功', { duration: 1000 })
  }

  async function cancelSubscribe() {
    if (!wasDone(await send(async () => unsubscribeFromAnswers(await user())))) return
    storage.set(TRIGGER, false)
    isSubscribe.value = false
    toast('订阅取消', { duration: 1000 })
  }

  const kept = useReply(async () => isSubscribedToAnswers(await user()), {
    follow: subscribed => void (isSubscribe.value = subscribed),
    quiet: true, // the offer is shown even without this answer
  })
  onLoad(() => {
    storage.set(TRIGGER, false)
    if (loggedIn()) void kept.ask()
  })
  onShow(() => {
    if (!away) return
    // Cleared before the trigger is checked, so one departure leads to at most one retry, whether
    // or not the trigger was set.
    away = false
    if (storage.get(TRIGGER) !== true) return
    storage.set(TRIGGER, false)
    void addSubscribe()
  })

  const toSettings = () => void (away = true)
  return { isSubscribe, latest, addSubscribe, cancelSubscribe, toSettings }
}
