import { ref } from 'vue'
import { device, push, runtime } from '@/platform'

/** Whether push messages can reach this phone: the push service has given it an id. If not, no page offers a subscription. */
export const newsServed = ref(false)

/** Whether the system shows this app's notifications. */
export const notificationsAllowed = async () => Boolean(await push.allowed())

/**
 * The same after a tap on a subscription. If the system can still ask the user for the permission, it asks now. If the user refuses, the
 * answer is `undefined`: then don't lead the user to the settings.
 */
export const notificationsWanted = () => push.allowed(true)

/** Opens the system's settings for this app's notifications. Check at the page's next `onShow` what the user has changed. */
export function openNotificationSettings() {
  const { packageName, userId } = runtime
  const screen = 'android.settings.APP_NOTIFICATION_SETTINGS'
  if (device.platform === 'ios' || device.apiLevel < 21) openAppSettings()
  else if (device.apiLevel < 26) runtime.openSettings(screen, { app_package: packageName, app_uid: userId })
  else runtime.openSettings(screen, { 'android.provider.extra.APP_PACKAGE': packageName })
}

export function openAppSettings() {
  if (device.platform === 'ios') runtime.openSettings('app-settings:')
  else runtime.openSettings('android.settings.APPLICATION_DETAILS_SETTINGS', {}, `package:${runtime.packageName}`)
}
