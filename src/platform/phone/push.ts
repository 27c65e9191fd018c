import { LocalNotifications } from '@capacitor/local-notifications'
import type { Push } from '../services'

/** Ids of notifications are whole numbers of 32 bits. */
let id = Math.floor(Date.now() / 1000) % 2 ** 31

/** Notifications of the app itself; messages from a server come with a push service. */
export const push: Push = {
  onMessage: () => {},
  onTap(listener) {
    void LocalNotifications.addListener('localNotificationActionPerformed', ({ notification }) =>
      listener(notification.extra?.payload ?? ''),
    )
    // Android's settings name the kind of the notifications; the plugin calls it "Default" at every start.
    LocalNotifications.createChannel({ id: 'default', name: '消息通知', importance: 3 }).catch(() => {})
  },
  notify({ title, content, payload }) {
    // An exact one would lead the user to the settings of the alarm clock first.
    const notification = { id: ++id, title, body: content, extra: { payload }, isExactNotification: false }
    void LocalNotifications.schedule({ notifications: [notification] }).catch(() => {})
  },
  allowed: async () => (await LocalNotifications.checkPermissions()).display === 'granted',
}
