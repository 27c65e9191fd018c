/*
 * Asks the user for a permission, and tells the watchers while the system's question is open.
 * `ask` finds the entry for a name, checks the present state and puts the question only if that is
 * still undecided; a name without an entry counts as allowed.
 */
import { Camera, type CameraPermissionType } from '@capacitor/camera'
import { Geolocation } from '@capacitor/geolocation'
import { LocalNotifications } from '@capacitor/local-notifications'
import type { Permissions } from '../services'

interface Question {
  check: () => Promise<string>
  ask: () => Promise<string>
}

/**
 * The rough position is enough for both names: a user who refuses only the exact one has still
 * agreed.
 */
const location: Question = {
  check: async () => (await Geolocation.checkPermissions()).coarseLocation,
  ask: async () => (await Geolocation.requestPermissions()).coarseLocation,
}
const camera = (what: CameraPermissionType): Question => ({
  check: async () => (await Camera.checkPermissions())[what],
  ask: async () => (await Camera.requestPermissions({ permissions: [what] }))[what],
})

/**
 * How to ask for each permission, by its name in the system. The others need no question: the system's own pickers give the app only what
 * the user has chosen.
 */
const questions: Record<string, Question> = {
  'android.permission.POST_NOTIFICATIONS': {
    check: async () => (await LocalNotifications.checkPermissions()).display,
    ask: async () => (await LocalNotifications.requestPermissions()).display,
  },
  'android.permission.ACCESS_COARSE_LOCATION': location,
  'android.permission.ACCESS_FINE_LOCATION': location,
  'android.permission.CAMERA': camera('camera'),
  camera: camera('camera'),
  photoLibrary: camera('photos'),
}

type Listener = Parameters<Permissions['watch']>[0]
const listeners = new Set<Listener>()
/**
 * `limited` is the state when an iPhone user shares only some photos.
 */
const allows = (state: string) => state === 'granted' || state === 'limited'

export const permissions: Permissions = {
  async ask(name) {
    const question = questions[name]
    if (!question) return true
    const known = await question.check()
    // Covers `prompt` and `prompt-with-rationale`. After `denied` the answer is `false` at once,
    // and the watchers hear nothing.
    if (!known.startsWith('prompt')) return allows(known)
    const tell = (state: 'asking' | 'answered') => listeners.forEach(listener => listener({ permissions: [name], state }))
    tell('asking')
    // `finally` tells the watchers even if the plugin's call fails, so none is left at `asking`;
    // the failure still reaches the caller.
    return question
      .ask()
      .then(allows)
      .finally(() => tell('answered'))
  },
  watch(listener) {
    listeners.add(listener)
    return () => listeners.delete(listener)
  },
}
