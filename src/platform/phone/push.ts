import { Capacitor } from '@capacitor/core'
import { LocalNotifications } from '@capacitor/local-notifications'
import { PushNotifications, type PushNotificationSchema } from '@capacitor/push-notifications'
import type { Push, PushMessage } from '../services'

/** An app has the plugin only together with the account: without one, Android would end it at the first question. */
const served = Capacitor.isPluginAvailable('PushNotifications')
let id: string | undefined

/** A phone without Google's services gets no id; the next start tries again. */
async function register() {
  await PushNotifications.addListener('registration', ({ value }) => (id = value))
  await PushNotifications.register()
}

/** Nothing of the service runs before the first question for the id: that comes once the user has agreed to the terms. */
function clientId() {
  if (id === undefined) {
    id = ''
    register().catch(() => {})
  }
  return id
}

const text = (value: unknown) => (typeof value === 'string' ? value : '')

/** What the system doesn't show by itself has its words among the data. */
const messageOf = ({ title, body, data }: PushNotificationSchema): PushMessage => ({
  type: 'receive',
  title: title || text(data.title),
  content: body || text(data.content),
  payload: text(data.payload),
})

/** An iPhone may tell twice of the tap that has started the app. */
const SAME_TAP = 5000

/** Ids of notifications are whole numbers of 32 bits. */
let latest = Math.floor(Date.now() / 1000) % 2 ** 31

export const push: Push = {
  clientId: served ? clientId : undefined,
  onMessage(listener) {
    // The system keeps to itself what it has shown.
    if (served) void PushNotifications.addListener('pushNotificationReceived', message => listener(messageOf(message)))
  },
  onTap(listener) {
    let last = { id: '', at: 0 }
    const hear = (id: string, payload: unknown) => {
      const isSame = id === last.id && Date.now() - last.at < SAME_TAP
      last = { id, at: Date.now() }
      if (!isSame) listener(text(payload))
    }
    void LocalNotifications.addListener('localNotificationActionPerformed', ({ notification }) =>
      hear(String(notification.id), notification.extra?.payload),
    )
    if (served)
      void PushNotifications.addListener('pushNotificationActionPerformed', ({ notification }) =>
        hear(notification.id, notification.data.payload),
      )
    // Android's settings name the kind of the notifications; the plugin calls it "Default" at every start.
    LocalNotifications.createChannel({ id: 'default', name: '消息通知', importance: 3 }).catch(() => {})
  },
  notify({ title, content, payload }) {
    // An exact one would lead the user to the settings of the alarm clock first.
    const notification = { id: ++latest, title, body: content, extra: { payload }, isExactNotification: false }
    void LocalNotifications.schedule({ notifications: [notification] }).catch(() => {})
  },
  async allowed(wanted) {
    const { display } = await LocalNotifications.checkPermissions()
    if (!wanted || display !== 'prompt') return display === 'granted'
    const answer = await LocalNotifications.requestPermissions()
    return answer.display === 'granted' || new Promise(() => {})
  },
}
