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

/** How a page leads to a subscription to changes, and what differs from page to page. */
export interface BlockStyle {
  /** The question before the first one, and where the phone remembers a yes. Without it nobody is asked. */
  consent?: {
    text: string
    key: 'localPush' | 'fengxianPush'
    /** Whoever has refused once isn't asked again. */
    once?: boolean
  }
  /** Where the phone remembers who has left for the system's settings; without it only the page does. */
  flag?: 'yiqingflag' | 'fengxianflag'
  /** Whoever the system shows no notifications counts as not subscribed; where the phone remembers whether it does. */
  permission?: 'jiujialocalPush'
  /** The settings are offered on the side on which other questions have their yes. */
  settingsLast?: boolean
  /** The number under which a subscription waits on the phone until notifications are allowed. */
  typeid?: number
  /** Says what has become of a tap; "always" to those, too, who were subscribed before. */
  tells?: boolean | 'always'
}

const REFUSAL = 5000

/**
 * Being told when figures, levels or a vaccine's news change: `subscribed`, and `subscribe` or `toggle` for the taps of
 * whatever control the page has.
 */
export function useBlockSubscription(subject: () => BlockSubject, style: BlockStyle) {
  const page = usePage()
  const send = useSend()
  const { consent, flag, permission, typeid } = style
  /** What was tapped before the user left for the system's settings. */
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

  /** Sends a change, says why it hasn't been made, and keeps what holds now, unless the page has gone on to another subject. */
  async function change(ask: (wanted: BlockSubject) => Promise<Outcome>, wanted: BlockSubject, after: boolean) {
    const outcome = await send(() => ask(wanted))
    if (!wasDone(outcome)) return
    if (JSON.stringify(wanted) === JSON.stringify(subject())) state.data.value = after
    return outcome
  }

  /** Whether the user is told of this from now on. */
  async function add(wanted = subject()) {
    const outcome = await change(subscribeToChanges, wanted, true)
    if (outcome && (style.tells === 'always' || (style.tells && outcome.message === ADDED))) toast(ADDED)
    return Boolean(outcome)
  }

  async function cancel() {
    if ((await change(unsubscribeFromChanges, subject(), false)) && style.tells) toast('取消订阅')
  }

  /** Whether the user lets the app tell them anything. Closing the question is no answer. */
  async function agrees() {
    if (!consent || storage.get(consent.key) === true || (consent.once && storage.get('subCancelClick') === true)) return true
    const question = { title: '提示', content: consent.text, cancelText: '接受', confirmText: '拒绝', ...MEANS_LEFT }
    const refused = await page.live(systemDialog(question))
    if (refused === undefined) return false
    storage.set(consent.key, !refused)
    if (refused && consent.once) {
      storage.set('subCancelClick', true)
      toast('您可在“设置-权限管理”中修改此设置', { icon: 'fail', duration: REFUSAL })
    }
    return !refused
  }

  /** Answers whether the user wants to go to the settings. */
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
    // Nobody is asked for anything while the service is down.
    const known = await send(() => needed(state))
    if (known !== false) return // no answer, or the tap came before that was known
    if (!(await agrees())) return
    if (await page.live(notificationsWanted())) return void add()
    if (typeid) storage.setAll({ typeid, cityname: subject().city_name })
    await askPermission()
  }

  /** What has waited for the permission is for the city of that time. */
  async function addWaiting() {
    const cityname = storage.get('cityname')
    if (storage.get('typeid') !== typeid || !cityname || !loggedIn() || !(await page.live(notificationsAllowed()))) return
    if (await add({ ...subject(), city_name: cityname })) storage.remove('typeid', 'cityname')
  }

  /** Once, as soon as notifications are allowed. */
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
