import type { LocalFile } from './localFile'

/**
 * What only a phone can give. A shell serves these services: the phone on the desk while we develop and test,
 * the plain browser in a production build, a native app on a real phone. Whatever a browser gives by itself
 * (storage, http, the pages) has no place here.
 */
export interface Shell {
  runtime: Runtime
  permissions: Permissions
  network: Network
  location: Location
  push: Push
  signIn: SignIn
  share: Share
  pictures: Pictures
  files: Files
  clipboard: Clipboard
  statistics: Statistics
}

/** How the app reaches the web from where it runs. */
export interface Ways {
  /** Under which address the app asks one on the web; others come back as they are. */
  reach(address: string): string
  /** Where an address leads in the end, once every redirection has been followed. */
  destination(address: string, signal: AbortSignal): Promise<string>
  /** Whether pages without encryption can be shown inside the app. */
  plainHttp: boolean
  /** Whether the frame of a web page keeps it from the app and the phone. */
  closedFrames: boolean
  /** Whether an upload tells how much of it has gone. */
  tellsProgress: boolean
  /** How an upload has to write the name of a file. */
  fileName(name: string): string
  /** What a web page inside the app may do, in the words of an `iframe`. */
  sandbox: string
}

export type Platform = 'android' | 'ios'

export interface Device {
  platform: Platform
  /** Name and version of the operating system, "Android 13" or "iOS 17.2". */
  system: string
  /** Android's API level; 0 elsewhere. */
  apiLevel: number
  brand: string
  model: string
  /** Identifies this phone in the usage statistics. */
  deviceId: string
  /** Height of the system's status bar in px. */
  statusBar: number
}

export interface Runtime {
  /** Comes before everything else, even before the user's consent. */
  start(): Promise<void>
  /** Whether the user has agreed to the service agreement. Only Android asks: an iPhone's user counts as agreed. */
  consent: { given(): boolean; give(): void }
  /** Asked once after the consent and before the app starts, so that every page can read `device` at once. */
  device(): Promise<Device>
  /** Version name of the installed app, "4.0.0", and the channel it came through. */
  installed(): Promise<{ version: string; channel: string }>
  /** The link that started the app, `<scheme>://<page address>`, or the empty text. */
  launchLink: string
  onForeground(listener: () => void): void
  onBackground(listener: () => void): void
  /** The phone's own back key, where it does not reach the app as a step in the browser's history. */
  onBackKey(listener: () => void): void
  hideSplash(): void
  restart(): void
  quit(): void
  /** Installs new app code; the caller has checked where it comes from. */
  install(appCode: Uint8Array): Promise<void>
  /** Whether the app that owns a package name (Android) or URL scheme (iOS) is on the phone. */
  hasApp(packageOrScheme: string): boolean
  /** Hands an address to the system: the browser, the store, a map app, the phone. */
  openOutside(address: string): void
  /** Opens a screen of the system's settings; `extras` and the address `data` as the system asks for them. */
  openSettings(action: string, extras?: Record<string, string | number>, data?: string): void
  packageName: string
  userId: number
}

export interface Permissions {
  /** Asks for a permission by its system name. */
  ask(name: string): Promise<boolean>
  /** Hears when the system's question appears and when it has been answered. */
  watch(listener: (question: { permissions: string[]; state: 'asking' | 'answered' }) => void): () => void
}

export interface Network {
  type(): Promise<'none' | 'wifi' | 'cellular' | 'unknown'>
}

/** A point in GCJ-02, in which phones and their maps count. Where nobody knows it, it is `undefined`. */
export interface Position {
  latitude: number
  longitude: number
}

export interface Place extends Position {
  address: { province: string; city: string; district: string; poiName?: string }
}

export interface Location {
  /** Where the phone is, with its address; fails when the user refuses. */
  locate(): Promise<Place>
  /** The system's map at a point. */
  openMap(point: Position & { name: string; address: string }): void
}

export interface PushMessage {
  type?: string
  title?: string
  content?: string
  payload?: string
}

export interface Push {
  /** The push service's id of this phone, or the empty text while it has none; missing where no such service is built in. */
  clientId?(): string
  onMessage(listener: (message: PushMessage) => void): void
  /** Hears taps on notifications. The one that has started the app waits for the first listener. */
  onTap(listener: (payload: string) => void): void
  notify(notification: { title: string; content: string; payload: string }): void
  /**
   * Whether the system shows this app's notifications. Where it has never asked the user, it does so for one who wants them;
   * whoever refuses just then hears no more of it: the answer never comes.
   */
  allowed(wanted?: boolean): Promise<boolean>
}

export interface SignInResult {
  userInfo: { openId: string; unionId?: string; nickName: string; avatarUrl: string }
}

export type SignInProvider = 'wechat' | 'apple'

export interface SignIn {
  offered(): Promise<SignInProvider[]>
  with(provider: SignInProvider): Promise<SignInResult>
  /** The messenger's sign-in for its mini programs, step by step, where the app has it; each fails when the user refuses. */
  miniProgram?: {
    /** Tells the services once whose messenger this is. */
    code(): Promise<string>
    /** Who the user is. The messenger asks them, with our reason. */
    profile(reason: string): Promise<MessengerProfile>
    /** Tells the services once which phone number the user has. */
    phone(): Promise<string>
  }
}

export interface MessengerProfile {
  userInfo: { nickName: string; avatarUrl: string }
  /** The same for the services, which alone can read it. */
  encryptedData: string
  iv: string
}

/** One share, as the messengers take it: 0 a web page, 2 a picture, 5 a mini-program card. */
export interface ShareRecord {
  target: 'wechat' | 'qq'
  scene?: 'WXSceneSession' | 'WXSceneTimeline'
  type: 0 | 2 | 5
  href?: string
  title?: string
  summary?: string
  imageUrl?: string
  miniProgram?: { id: string; path: string; type: 0; webUrl: string }
}

export interface Share {
  send(record: ShareRecord): Promise<void>
  /** The system's own sheet, which offers a text with its link to every app that takes one; fails where there is none. */
  withSystem(text: { summary: string; href: string }): Promise<void>
  /** Answers whether it has opened; says so where it hasn't. */
  openMiniProgram(program: { id: string; path: string }): Promise<boolean>
  /** Plays a video of one of the messenger's channels; fails where the messenger is missing. */
  openVideo(video: { channel: string; id: string }): Promise<void>
}

export interface Pictures {
  choose(options?: { count?: number; from?: ('album' | 'camera')[] }): Promise<LocalFile[]>
  /** Saves a picture, given by its address or path, to the album. */
  saveToAlbum(path: string): Promise<void>
}

export interface Files {
  choose(options?: { count?: number; types?: string[] }): Promise<LocalFile[]>
  /** Writes a file of the app's own folder, over an earlier one of that name, and gives its path. */
  write(name: string, content: Blob): Promise<string>
  /** The path of a file of the app's own folder, or the empty text. */
  find(name: string): string
  /** Keeps a temporary file beyond this run, and gives the path under which the user finds it. */
  keep(file: LocalFile): Promise<string>
  /** Shows a document in the system's viewer; fails when nothing on the phone can show it. */
  open(file: LocalFile): Promise<void>
}

export interface Clipboard {
  write(text: string): Promise<void>
}

interface Statistics {
  report(event: string, fields?: Record<string, unknown>): void
}
