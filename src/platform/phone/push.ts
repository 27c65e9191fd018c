import { Capacitor } from '@capacitor/core'
import { LocalNotifications } from '@capacitor/local-notifications'
import { PushNotifications, type PushNotificationSchema } from '@capacitor/push-notifications'
import type { Push, PushMessage } from '../services'

/** Whether this build has the plugin. Builds without an account don't, because Android would end the app at the first call. */
const served = Capacitor.isPluginAvailable('PushNotifications')
let id: string | undefined

/** A phone without Google's services gets no id; the next start tries again. */
async function register() {
  await PushNotifications.addListener('registration', ({ value }) => (id = value))
  await PushNotifications.register()
}

/** The service starts at the first call of this function. That comes after the user has agreed to the terms. */
function clientId() {
  if (id === undefined) {
    id = ''
    register().catch(() => {})
  }
  return id
}

const text = (value: unknown) => (typeof value === 'string' ? value : '')

/** Messages that the system doesn't show itself have their title and text in `data`. */
const messageOf = ({ title, body, data }: PushNotificationSchema): PushMessage => ({
  type: 'receive',
  title: title || text(data.title),
  content: body || text(data.content),
  payload: text(data.payload),
})

/** An iPhone may report the tap that has started the app twice. Two reports within so many ms are the same tap. */
const SAME_TAP = 5000

/** The id of the latest notification. It must be an integer of 32 bits. */
let latest = Math.floor(Date.now() / 1000) % 2 ** 31

export const push: Push = {
  clientId: served ? clientId : undefined,
  onMessage(listener) {
    // Messages that the system has shown itself don't come here.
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
    // Android's settings show this name. The plugin changes it to "Default" at every start.
    LocalNotifications.createChannel({ id: 'default', name: '消息通知', importance: 3 }).catch(() => {})
  },
  notify({ title, content, payload }) {
    // For an exact notification, Android would first open the settings of the alarm clock.
    const notification = { id: ++latest, title, body: content, extra: { payload }, isExactNotification: false }
    void LocalNotifications.schedule({ notifications: [notification] }).catch(() => {})
  },
  async allowed(wanted) {
    const { display } = await LocalNotifications.checkPermissions()
    if (!wanted || !display.startsWith('prompt')) return display === 'granted'
    const answer = await LocalNotifications.requestPermissions()
    return answer.display === 'granted' || undefined
  },
}
