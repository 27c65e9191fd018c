import { computed, reactive } from 'vue'
import type { Outcome } from '@/api/ask'
import { ADDED, subscribeToChanges, toldOfChanges, unsubscribeFromChanges, type BlockSubject } from '@/api/blockSubscriptions'
import { device, onShow, storage, systemDialog, toast, usePage } from '@/platform'
import { MEANS_LEFT } from '@/util/modal'
import { notificationsAllowed, notificationsWanted, openNotificationSettings } from '@/util/notifications'
import { askLogin, loggedIn } from '@/util/session'
import { useSend, wasDone } from './page'
import { needed, useReply, type Reply } from './reply'
import { useUser } from './user'

// A push message when figures, risk levels or vaccines change in a city. The steps are those of `subscription.ts`: login, consent, the
// system's permission, subscription. But the service is another one, and the pages differ in more details.

/** How a page goes through the steps. */
export interface BlockStyle {
  /** The question for consent, and the storage key for a yes. Without it, there is no question. */
  consent?: {
    text: string
    key: 'localPush' | 'fengxianPush'
    /** Asks only once, even after a no. */
    once?: boolean
  }
  /** The storage key that says: the user has gone to the system's settings to subscribe. Without it, only the page knows. */
  flag?: 'yiqingflag' | 'fengxianflag'
  /** Without the system's permission, the user counts as not subscribed. This storage key has the permission. */
  permission?: 'jiujialocalPush'
  /** The button for the settings stands on the right. */
  settingsLast?: boolean
  /** The subscription is stored under this number until the system's permission is given. */
  typeid?: number
  /** Shows a toast after a change. "always": also if the user was subscribed before. */
  tells?: boolean | 'always'
}

const REFUSAL = 5000

/**
 * `const news = useBlockSubscription(() => ({ sub_type, city_name }), style)`. Draw the button by `news.subscribed`, and call
 * `news.toggle()` at a tap.
 */
export function useBlockSubscription(subject: () => BlockSubject, style: BlockStyle) {
  const page = usePage()
  const send = useSend()
  const { consent, flag, permission, typeid } = style
  /** The subject of the tap after which the user went to the system's settings. */
  let wantedBefore: BlockSubject | undefined

  const user = useUser()
  const state: Reply<boolean> = useReply(
    () => [subject(), user.value] as const,
    ([wanted]) => check(wanted),
  )
  const subscribed = computed(() => state.data.value === true)

  async function check(wanted: BlockSubject) {
    if (!loggedIn() || !wanted.city_name) return false
    if (permission) {
      const allowed = await page.live(notificationsAllowed())
      storage.set(permission, allowed)
      if (!allowed) return false
    }
    return toldOfChanges(wanted)
  }

  /** Sends a change, and shows the new state, unless the page shows another subject by now. */
  async function change(ask: (wanted: BlockSubject) => Promise<Outcome>, wanted: BlockSubject, after: boolean) {
    const outcome = await send(() => ask(wanted))
    if (!wasDone(outcome)) return
    if (JSON.stringify(wanted) === JSON.stringify(subject())) state.data.value = after
    return outcome
  }

  /** Subscribes. Returns whether it is done. */
  async function add(wanted = subject()) {
    const outcome = await change(subscribeToChanges, wanted, true)
    if (outcome && (style.tells === 'always' || (style.tells && outcome.message === ADDED))) toast(ADDED)
    return Boolean(outcome)
  }

  async function cancel() {
    if ((await change(unsubscribeFromChanges, subject(), false)) && style.tells) toast('取消订阅')
  }

  /** Whether the user has given consent, now or before. */
  async function agrees() {
    if (!consent || storage.get(consent.key) === true || (consent.once && storage.get('subCancelClick') === true)) return true
    const question = { title: '提示', content: consent.text, cancelText: '接受', confirmText: '拒绝', ...MEANS_LEFT }
    const refused = await page.live(systemDialog(question))
    if (refused === undefined) return false // the question was closed without an answer
    storage.set(consent.key, !refused)
    if (refused && consent.once) {
      storage.set('subCancelClick', true)
      toast('您可在“设置-权限管理”中修改此设置', { icon: 'fail', duration: REFUSAL })
    }
    return !refused
  }

  /** Asks whether to open the system's settings. */
  async function offersSettings() {
    if (device.platform === 'ios') return page.live(systemDialog({ title: '提示', content: '请先打开APP通知权限', showCancel: false }))
    const answers = style.settingsLast
      ? { cancelText: '取消', confirmText: '去设置' }
      : { cancelText: '去设置', confirmText: '取消', ...MEANS_LEFT }
    const answer = await page.live(
      systemDialog({
        title: '通知权限开启提醒',
        content: '您还没有开启通知权限，无法接收到消息通知，请前往设置！',
        ...answers,
      }),
    )
    return answer === Boolean(style.settingsLast)
  }

  async function askPermission() {
    const wanted = subject()
    if (!(await offersSettings())) return
    if (!flag) wantedBefore = wanted
    else if (device.platform === 'android') {
      storage.set('permissions', true)
      storage.set(flag, true)
    }
    openNotificationSettings()
  }

  async function subscribe() {
    wantedBefore = undefined
    if (!loggedIn()) return void askLogin({ page: 'autoSubscribe' })
    if (!subject().city_name) return toast('请选择城市')
    // First of all the service must answer. Otherwise the user would go through all steps in vain.
    const known = await send(() => needed(state))
    if (known !== false) return // no answer, or the user is subscribed already
    if (!(await agrees())) return
    const allowed = await page.live(notificationsWanted())
    if (allowed) return void add()
    if (allowed === undefined) return
    if (typeid) storage.setAll({ typeid, cityname: subject().city_name })
    await askPermission()
  }

  /** Subscribes to what was stored under `typeid`, for the city of that time. */
  async function addWaiting() {
    const cityname = storage.get('cityname')
    if (storage.get('typeid') !== typeid || !cityname || !loggedIn() || !(await page.live(notificationsAllowed()))) return
    if (await add({ ...subject(), city_name: cityname })) storage.remove('typeid', 'cityname')
  }

  /** Subscribes to the subject of the last tap, if the user has given the permission since. */
  async function addWanted() {
    const wanted = wantedBefore
    if (!wanted || !loggedIn() || !(await page.live(notificationsAllowed())) || wanted !== wantedBefore) return
    wantedBefore = undefined
    await add(wanted)
  }

  onShow(() => {
    state.renew()
    if (typeid) return void addWaiting()
    if (!flag) return void addWanted()
    if (storage.get(flag) !== true || storage.get('permissions') !== true || !loggedIn()) return
    storage.set(flag, false)
    void subscribe()
  })

  return reactive({ subscribed, subscribe, toggle: () => (subscribed.value ? cancel() : subscribe()) })
}
