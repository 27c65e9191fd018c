import { AppLauncher } from '@capacitor/app-launcher'
import { appNames, type OtherApp } from '../apps'

const present = new Set<OtherApp>()

/** Finds out which of the apps in `appNames` are on the phone. `hasApp` needs it. */
export async function lookForApps(platform: 'android' | 'ios') {
  const look = async (app: OtherApp) => {
    const [packageName, scheme] = appNames[app]
    const { value } = await AppLauncher.canOpenUrl({ url: platform === 'ios' ? scheme : packageName })
    if (value) present.add(app)
  }
  await Promise.allSettled((Object.keys(appNames) as OtherApp[]).map(look))
}

export const hasApp = (app: OtherApp) => present.has(app)
