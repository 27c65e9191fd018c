// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { device } from '@/platform'
import { log } from '@/platform/desk/log'
import { openNotificationSettings } from './notifications'

const settings = 'android.settings.APP_NOTIFICATION_SETTINGS'

test.each([
  ['android', 30, { action: settings, extras: { 'android.provider.extra.APP_PACKAGE': 'com.korvena.app' } }],
  ['android', 26, { action: settings, extras: { 'android.provider.extra.APP_PACKAGE': 'com.korvena.app' } }],
  ['android', 23, { action: settings, extras: { app_package: 'com.korvena.app', app_uid: 10086 } }],
  ['android', 19, { action: 'android.settings.APPLICATION_DETAILS_SETTINGS', extras: {}, data: 'package:com.korvena.app' }],
  ['ios', 0, { action: 'app-settings:', extras: {} }],
] as const)('the notification settings open on %s %i', (platform, apiLevel, request) => {
  Object.assign(device, { platform, apiLevel })
  openNotificationSettings()
  expect(log.at(-1)!.data).toEqual(request)
})
