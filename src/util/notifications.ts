import { ref } from 'vue'
import { device, push, runtime } from '@/platform'

/** Whether news reach this phone: once the push service knows it. Where nothing brings them, no page offers a subscription. */
export const newsServed = ref(false)

/** Whether the system shows this app's notifications. */
export const notificationsAllowed = () => push.allowed()

/** The same for somebody who has just asked for some: a phone that has never put its own question does so now. */
export const notificationsWanted = () => push.allowed(true)

/** Opens the system's settings of this app's notifications; what the user does there shows on the page's next `onShow`. */
export function openNotificationSettings() {
  const { packageName, userId } = runtime
  const screen = 'android.settings.APP_NOTIFICATION_SETTINGS'
  if (device.platform === 'ios' || device.apiLevel < 21) openAppSettings()
  else if (device.apiLevel < 26) runtime.openSettings(screen, { app_package: packageName, app_uid: userId })
  else runtime.openSettings(screen, { 'android.provider.extra.APP_PACKAGE': packageName })
}

/** Opens what the system lets the app do. */
export function openAppSettings() {
  if (device.platform === 'ios') runtime.openSettings('app-settings:')
  else runtime.openSettings('android.settings.APPLICATION_DETAILS_SETTINGS', {}, `package:${runtime.packageName}`)
}
