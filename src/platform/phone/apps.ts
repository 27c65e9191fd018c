import { AppLauncher } from '@capacitor/app-launcher'
import { appNames } from '../apps'

const present = new Set<string>()

/** Finds out which of the apps in `appNames` are on the phone. `hasApp` needs it. */
export async function lookForApps(platform: 'android' | 'ios') {
  const at = platform === 'ios' ? 1 : 0
  const found = await Promise.all(
    Object.values(appNames).map(async names => {
      const url = names[at]!
      const { value } = await AppLauncher.canOpenUrl({ url }).catch(() => ({ value: false }))
      return value ? [url] : []
    }),
  )
  found.flat().forEach(name => present.add(name))
}

export const hasApp = (packageOrScheme: string) => present.has(packageOrScheme)
