import { appNames } from '../apps'
import { profile } from './profile'

export const hasApp = (packageOrScheme: string) => profile.installed.some(name => appNames[name]?.includes(packageOrScheme))
