import type { OtherApp } from './apps'
import type { LocalFile } from './localFile'

/**
 * The services that only a phone has. There are three shells: `desk` simulates a phone for development and tests, `web` is the plain
 * browser of a production build, `phone` is the native app on a real phone. What every browser has (storage, http, the pages) isn't here.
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

/** How requests reach the web, which differs between a browser and a phone. */
export interface Ways {
  /** The address to which a request for a web address is sent. Other addresses stay as they are. */
  reach(address: string): string
  /** The address at the end of all redirections. */
  destination(address: string, signal: AbortSignal): Promise<string>
  /** Whether the site of a web page lets nobody else show it in a frame. */
  refusesFrames(address: string): Promise<boolean>
  /** Whether the app can show web pages without https. */
  plainHttp: boolean
  /** Whether a frame keeps its web page away from the app and the phone. */
  closedFrames: boolean
  /** Whether an upload reports its progress. */
  tellsProgress: boolean
  /** The name of a file in the form that an upload needs. */
  fileName(name: string): string
  /** What a web page inside the app may do: the `sandbox` of its `iframe`. */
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
  /** Runs before everything else, even before the user's consent. */
  start(): Promise<void>
  /** Whether the user has agreed to the service agreement. Only Android asks. On an iPhone, `given` is always true. */
  consent: { given(): boolean; give(): void }
  /** Called once after the consent and before the app starts, so that every page can read `device` at once. */
  device(): Promise<Device>
  /** The version of the installed app, "4.0.0", and the channel through which it was installed. */
  installed(): Promise<{ version: string; channel: string }>
  /** The link that started the app, `<scheme>://<page address>`, or the empty text. */
  launchLink: string
  onForeground(listener: () => void): void
  onBackground(listener: () => void): void
  /**
   * Runs when the user presses the phone's back key, or swipes from the left edge of an iPhone. Only where this isn't a step in the browser's
   * history.
   */
  onBackKey(listener: () => void): void
  hideSplash(): void
  restart(): void
  quit(): void
  /** Installs new app code. The caller must check its signature before. */
  install(appCode: Uint8Array): Promise<void>
  /** Whether a messenger or a map app is on the phone: `hasApp('wechat')`. */
  hasApp(app: OtherApp): boolean
  /** Opens an address with the system: in the browser, the store, a map app or the telephone. */
  openOutside(address: string): void
  /** Opens a screen of the system's settings. `extras` and the address `data` are what the system needs for this screen. */
  openSettings(action: string, extras?: Record<string, string | number>, data?: string): void
  packageName: string
  userId: number
}

export interface Permissions {
  /** Asks for a permission by its system name. */
  ask(name: string): Promise<boolean>
  /** Runs when the system's question appears, and when it is answered. Call the returned function to end that. */
  watch(listener: (question: { permissions: string[]; state: 'asking' | 'answered' }) => void): () => void
}

export interface Network {
  type(): Promise<'none' | 'wifi' | 'cellular' | 'unknown'>
}

/** A point in GCJ-02, the coordinates of Chinese maps. If a position is unknown, it is `undefined`. */
export interface Position {
  latitude: number
  longitude: number
}

export interface Place extends Position {
  address: { province: string; city: string; district: string; poiName?: string }
}

export interface Location {
  /** The position of the phone, with its address. Fails if the user refuses. */
  locate(): Promise<Place>
  /** Opens the system's map at a point. `false` if the phone has none. */
  openMap(point: Position & { name: string; address: string }): Promise<boolean>
}

export interface PushMessage {
  type?: string
  title?: string
  content?: string
  payload?: string
}

export interface Push {
  /**
   * The id that the push service has given to this phone. Empty until it has come. The function is missing if the app has no push service.
   */
  clientId?(): string
  onMessage(listener: (message: PushMessage) => void): void
  /** Runs when the user taps a notification. A tap that has started the app waits for the first listener. */
  onTap(listener: (payload: string) => void): void
  notify(notification: { title: string; content: string; payload: string }): void
  /**
   * Whether the system shows this app's notifications. With `wanted`, the system asks the user if it can: an iPhone asks once, Android
   * twice. `undefined` means that the user has just refused: no further question may follow.
   */
  allowed(wanted?: boolean): Promise<boolean | undefined>
}

export interface SignInResult {
  userInfo: { openId: string; unionId?: string; nickName: string; avatarUrl: string }
}

export type SignInProvider = 'wechat' | 'apple'

export interface SignIn {
  offered(): Promise<SignInProvider[]>
  with(provider: SignInProvider): Promise<SignInResult>
  /** The steps of the messenger's sign-in for mini programs, if the app has it. Each one fails if the user refuses. */
  miniProgram?: {
    /** A one-time code by which the services find the user. */
    code(): Promise<string>
    /** The user's name and picture. The messenger asks the user first, and shows our reason. */
    profile(reason: string): Promise<MessengerProfile>
    /** A one-time code by which the services find the user's phone number. */
    phone(): Promise<string>
  }
}

export interface MessengerProfile {
  userInfo: { nickName: string; avatarUrl: string }
  /** The same, encrypted for the services. */
  encryptedData: string
  iv: string
}

/**
 * One share, in the form that the messengers need. `type` 0 is a web page, 2 a picture, 5 a card of a mini program. QQ uses 2 for web
 * pages, too.
 */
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
  /** Opens the system's sheet, where the user chooses an app for a text and its link. Fails if there is no sheet. */
  withSystem(text: { summary: string; href: string }): Promise<void>
  /** Returns whether it has opened. If not, a phone shows a toast, but a browser doesn't. */
  openMiniProgram(program: { id: string; path: string }): Promise<boolean>
  /** Plays a video of one of the messenger's channels. Fails without the messenger. */
  openVideo(video: { channel: string; id: string }): Promise<void>
}

export interface Pictures {
  choose(options?: { count?: number; from?: ('album' | 'camera')[] }): Promise<LocalFile[]>
  /** Saves a picture, given by its address or path, to the album. */
  saveToAlbum(path: string): Promise<void>
}

export interface Files {
  choose(options?: { count?: number; types?: string[] }): Promise<LocalFile[]>
  /** Writes a file in the app's own folder, and gives its path. It replaces an earlier file with the same name. */
  write(name: string, content: Blob): Promise<string>
  /** The path of a file of the app's own folder, or the empty text. */
  find(name: string): string
  /** Saves a temporary file for the user, and gives the path where the user finds it. */
  keep(file: LocalFile): Promise<string>
  /** Shows a document in the system's viewer. Fails if nothing on the phone can show it. */
  open(file: LocalFile): Promise<void>
}

export interface Clipboard {
  write(text: string): Promise<void>
}

interface Statistics {
  report(event: string, fields?: Record<string, unknown>): void
}
