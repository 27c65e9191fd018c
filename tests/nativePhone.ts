/*
 * Simulates a phone around the built pages, inside an ordinary browser. `start` installs a bridge
 * before the scripts of the page run, serves the app's own origin from the build, and sends other
 * https requests to the test's back end. A message from the runtime goes to `take`, which records
 * it, looks up the answer and returns it through `answer`; `tell` uses the same way for events.
 * Calls, files, listeners and answers live in the test's process, so they survive a reload of the
 * page.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { extname, join } from 'node:path'
import type { Page } from '@playwright/test'
import type { Platform } from '../src/platform/services'
import { test as base } from './journey'

/** Runs the pages of the phone's build in Capacitor's own runtime. The test answers instead of the plugins. */

const { dependencies } = JSON.parse(readFileSync('package.json', 'utf8'))
const PAGES = 'dist-phone-test'
const APP = 'https://localhost'
/** The content of every file on the phone: a picture with one dot. */
const DOT = Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==', 'base64')
const RUNTIME = 'node_modules/@capacitor/android/capacitor/src/main'

interface Call {
  callbackId: string
  pluginId: string
  methodName: string
  options: any
}

/**
 * A package without native code for the platform lacks the folder, and then adds nothing.
 */
const sources = (folder: string): string[] =>
  existsSync(folder)
    ? readdirSync(folder, { recursive: true, encoding: 'utf8' })
        .filter(name => /\.(java|kt|swift)$/.test(name))
        .map(name => readFileSync(join(folder, name), 'utf8'))
    : []

interface Header {
  name: string
  methods: { name?: string; rtype?: string }[]
}

/**
 * Matches Java and Kotlin alike, with further annotations between the marker and the method. The
 * first group is the return type if one is given, the second the name.
 */
const METHOD = /@PluginMethod(?:\(returnType = PluginMethod\.RETURN_(\w+)\))?(?:\s*@\w+)*\s+(?:override )?(?:public void|fun) (\w+)/g
/**
 * A method without a stated type returns a promise. 'CALLBACK' becomes 'callback', and 'NONE'
 * leaves `rtype` out.
 */
const methodsIn = (source: string) =>
  [...source.matchAll(METHOD)].map(([, returns = 'PROMISE', name]) => ({
    name,
    ...(returns === 'NONE' ? {} : { rtype: returns.toLowerCase() }),
  }))

const onAndroid = (): Header[] => {
  // Plugins inherit these methods from their base class, so they don't appear in the plugins' own
  // sources and have to be added.
  const common = methodsIn(readFileSync(`${RUNTIME}/java/com/getcapacitor/Plugin.java`, 'utf8'))
  const folders = [RUNTIME, ...Object.keys(dependencies).map(name => `node_modules/${name}/android/src/main`)]
  return folders.flatMap(sources).flatMap(source => {
    // `head` is what stands in the parentheses of the annotation. A name given there wins over the
    // name of the class. Sources without the annotation or a name yield an empty list, which
    // `flatMap` drops.
    const [, head = ''] = /^@CapacitorPlugin(?:\(([^]*?)\))?\s+(?=(?:public )?class)/m.exec(source) ?? []
    const name = /name = "(\w+)"/.exec(head)?.[1] ?? /^(?:public )?class (\w+) extends Plugin/m.exec(source)?.[1]
    return name && source.includes('@CapacitorPlugin') ? [{ name, methods: [...methodsIn(source), ...common] }] : []
  })
}

/** The build for the tests has no accounts for WeChat and Apple. So on an iPhone, it lacks their plugins. */
const onIphone = (): Header[] => {
  // These methods are common to the plugins on iOS and are listed by hand, because the plugins'
  // own lists of methods needn't contain them.
  const common = ['removeAllListeners', 'checkPermissions', 'requestPermissions'].map(name => ({ name, rtype: 'promise' }))
  const names = Object.keys(dependencies).filter(name => !/wechat|apple-sign-in/.test(name))
  const folders = ['@capacitor/ios/Capacitor/Capacitor/Plugins', ...names.map(name => `${name}/ios/Sources`)]
  return folders
    .flatMap(folder => sources(`node_modules/${folder}`))
    .flatMap(source => {
      const name = /let jsName = "(\w+)"/.exec(source)?.[1]
      // The end of the Swift constant is the return type: 'CAPPluginReturnPromise' gives
      // 'promise'.
      const own = [...source.matchAll(/CAPPluginMethod\(name: "(\w+)", returnType: CAPPluginReturn(\w+)\)/g)].map(
        ([, name, returns = '']) => ({ name, rtype: returns.toLowerCase() }),
      )
      return name ? [{ name, methods: [{ name: 'addListener' }, { name: 'removeListener' }, ...common, ...own] }] : []
    })
}

/** The methods that the plugins really have, from their source code. So a call that fails on a phone also fails here. */
const headers = { android: onAndroid(), ios: onIphone() }

/** The answers by plugin and method. A function that throws makes the call fail. */
type Answers = Record<string, (options: any) => unknown>

const usual: Answers = {
  'App.getInfo': () => ({ name: 'Korvena', id: 'com.korvena.app', build: '40000', version: '4.0.0-nova' }),
  'AppLauncher.canOpenUrl': () => ({ value: true }),
  'Device.getInfo': () => ({
    platform: 'android',
    operatingSystem: 'android',
    osVersion: '14',
    androidSDKVersion: 34,
    manufacturer: 'Nova',
    model: 'N30',
    isVirtual: false,
    webViewVersion: '140',
  }),
  'LocalNotifications.checkPermissions': () => ({ display: 'granted' }),
  'Network.getStatus': () => ({ connected: true, connectionType: 'wifi' }),
  'WebView.getServerBasePath': () => ({ path: 'public' }),
}

const iphone: Answers = {
  'Device.getInfo': () => ({
    platform: 'ios',
    operatingSystem: 'ios',
    osVersion: '16.4',
    manufacturer: 'Apple',
    model: 'iPhone12,1',
    isVirtual: false,
    webViewVersion: '16.4',
  }),
}

export class NativePhone {
  /**
   * Keeps the order of arrival over all page loads, so the counts in a test go on after a reload.
   */
  readonly calls: Call[] = []
  /** The files of the app's own folder, by path. */
  readonly files = new Map<string, string>()
  /**
   * The answers for files work on `files` and fail like a phone if a path is missing. `readdir`
   * cuts out the second part of a path: with 'ionic_built_snapshots/17/index.html' in `files`, the
   * folder 'ionic_built_snapshots' contains '17', once, however many files lie below it.
   */
  private answers: Answers = {
    ...usual,
    'Filesystem.readFile': ({ path }) => ({ data: this.files.get(path) ?? fail('File does not exist') }),
    'Filesystem.writeFile': ({ path, data }) => (this.files.set(path, data), { uri: encodeURI(`file:///data/${path}`) }),
    'Filesystem.stat': ({ path }) => (this.files.has(path) ? { type: 'file' } : fail('File does not exist', 'OS-PLUG-FILE-0008')),
    'Filesystem.getUri': ({ path }) => ({ uri: `file:///data/${path}` }),
    'Filesystem.readdir': ({ path }) => ({
      files: [...new Set([...this.files.keys()].filter(name => name.startsWith(`${path}/`)).map(name => name.split('/')[1]))].map(name => ({
        name,
      })),
    }),
    'Filesystem.rmdir': ({ path }) =>
      [...this.files.keys()].filter(name => name.startsWith(`${path}/`)).forEach(name => this.files.delete(name)),
    'CapacitorHttp.request': options => this.ask(options),
  }
  /** Events that have no listener yet. */
  private waiting: { event: string; data: unknown }[] = []
  /**
   * Maps names such as 'App.backButton' to the ids of the callbacks that the app has registered
   * for them.
   */
  private listeners = new Map<string, string[]>()
  private platform: Platform = 'android'

  constructor(
    readonly page: Page,
    private readonly backend: string,
  ) {}

  /** Scripts that contain this word can't be loaded. */
  broken = ''

  /** Replaces some of the usual answers. */
  on = (answers: Answers) => void Object.assign(this.answers, answers)

  called = (method: string) =>
    this.calls.filter(({ pluginId, methodName }) => `${pluginId}.${methodName}` === method).map(({ options }) => options)

  /** Sends an event of the phone to the app. If there is no listener yet, the event waits. */
  async tell(event: string, data: unknown = {}) {
    const ids = this.listeners.get(event)
    // `save` keeps the callback in the runtime. Without it, the listener would be dropped after
    // its first event.
    if (ids) for (const callbackId of ids) await this.answer({ callbackId, success: true, save: true, data })
    else this.waiting.push({ event, data })
  }

  private answer = (result: object) =>
    this.page.evaluate(data => {
      // The Android bridge takes the message as text, but the iOS runtime expects the parsed
      // object.
      const { androidBridge, Capacitor } = window as any
      if (androidBridge) androidBridge.onmessage({ data })
      else Capacitor.fromNative(JSON.parse(data))
    }, JSON.stringify(result))

  private async take(message: string) {
    const call: Call = JSON.parse(message)
    const { callbackId, pluginId, methodName, options } = call
    // Console output uses the same bridge. It gets no answer and stays out of `calls`.
    if (pluginId === 'Console') return
    this.calls.push(call)
    if (methodName === 'addListener') {
      const event = `${pluginId}.${options.eventName}`
      // The listener has to be entered before the waiting events are sent, since `tell` would put
      // them back into `waiting` otherwise. A call to `addListener` itself gets no result.
      this.listeners.set(event, [...(this.listeners.get(event) ?? []), callbackId])
      const kept = this.waiting.filter(one => one.event === event)
      this.waiting = this.waiting.filter(one => one.event !== event)
      for (const { data } of kept) await this.tell(event, data)
      return
    }
    // The answer runs inside `then`, so a function that throws at once is treated like a rejected
    // promise, and both become a failed call. A method without an answer succeeds with an empty
    // object.
    const result = await Promise.resolve()
      .then(() => this.answers[`${pluginId}.${methodName}`]?.(options))
      .then(
        data => ({ success: true, data: data ?? {} }),
        ({ message, code }) => ({ success: false, error: { message, code } }),
      )
    await this.answer({ callbackId, pluginId, methodName, ...result }).catch(() => {}) // the app has restarted meanwhile
  }

  /** Sends a request to the services as the native app does. */
  private async ask({
    url,
    method,
    headers,
    data,
    dataType,
  }: {
    url: string
    method: string
    headers: Record<string, string>
    data?: any
    dataType?: string
  }) {
    const form = () => {
      const form = new FormData()
      // A 'base64File' part is decoded and sent as a file with its name and type. Other parts go
      // out as plain text.
      for (const { key, value, type, fileName, contentType } of data)
        form.append(
          key,
          ...((type === 'base64File'
            ? [new Blob([Buffer.from(value, 'base64')], { type: contentType }), this.written(fileName)]
            : [value]) as [string]),
        )
      return form
    }
    // A form needs a content type with the boundary that `fetch` chooses. The one from the app is
    // left out in both spellings, or the server couldn't separate the parts.
    const { 'content-type': _, 'Content-Type': __, ...others } = headers ?? {}
    const answer = await fetch(this.at(url), {
      method,
      ...(dataType === 'formData'
        ? { headers: others, body: form() }
        : { headers, body: typeof data === 'object' ? JSON.stringify(data) : data }),
    })
    const type = answer.headers.get('content-type') ?? ''
    // The app gets the address that it asked for, not that of the back end. `fetch` returns the
    // header names in lower case, so the type is added in its usual spelling too.
    return {
      status: answer.status,
      url,
      headers: { ...Object.fromEntries(answer.headers), 'Content-Type': type },
      data: type.includes('json') ? await answer.json() : await answer.text(),
    }
  }

  /** A file name as Android sends it: only the last byte of each character. */
  private written = (fileName: string) => (this.platform === 'android' ? Buffer.from(fileName, 'latin1').toString() : fileName)

  private at = (address: string) => address.replace(/^https:\/\//, `${this.backend}/@`)

  /** Starts the app. With `push`, it has the plugin for push messages, like a build with an account for them. */
  async start({
    platform = 'android',
    push = false,
    storage = {},
    at = '',
  }: { platform?: Platform; push?: boolean; storage?: Record<string, unknown>; at?: string } = {}) {
    const { page } = this
    const plugins = headers[platform].filter(({ name }) => push || name !== 'PushNotifications')
    this.platform = platform
    // This happens after `on` may have been used, so on iOS it also replaces a `Device.getInfo`
    // that the test has set before the start.
    if (platform === 'ios') this.answers = { ...this.answers, ...iphone }
    await page.context().route(/^https:/, async route => {
      const address = route.request().url()
      const url = new URL(address)
      const isApp = url.origin === APP
      // The runtime can send a request through the app's own origin, with the real address in `u`.
      // Such a request belongs to the back end and not to the built files.
      const proxied = isApp && url.searchParams.get('u')
      if (isApp && !proxied) {
        if (url.pathname.startsWith('/_capacitor_file_/')) return route.fulfill({ body: DOT, contentType: 'image/png' })
        // The page for unsupported web views comes from its own folder, and the other files come
        // from the build.
        const file =
          url.pathname === '/unsupported.html' ? `phone${url.pathname}` : join(PAGES, url.pathname === '/' ? 'index.html' : url.pathname)
        if (this.broken && file.endsWith('.js') && readFileSync(file, 'utf8').includes(this.broken)) return route.fulfill({ status: 404 })
        const contentType = { '.html': 'text/html', '.js': 'text/javascript', '.css': 'text/css', '.svg': 'image/svg+xml' }[extname(file)]
        return route.fulfill(existsSync(file) ? { body: readFileSync(file), contentType } : { status: 404 })
      }
      const headers = { ...route.request().headers(), referer: `${this.backend}/` } // the back end answers only the app
      // If the back end can't be reached, the request is aborted, and the page sees a network
      // error. The last `catch` covers requests that can't be completed any more, such as after a
      // change of the page.
      const response = await route.fetch({ url: this.at(proxied || address), headers }).catch(() => undefined)
      await (response ? route.fulfill({ response }) : route.abort()).catch(() => {})
    })
    await page.exposeFunction('toPhone', (message: string) => void this.take(message))
    await page.addInitScript(
      ([app, platform, headers, storage]) => {
        // The script also runs in frames, but only the app's own window may have the bridge.
        if (window !== top) return
        const phone = window as any
        // The runtime recognizes the platform by the bridge object that it finds. iOS passes
        // objects and Android passes text, so the object is turned into text for `take`.
        if (platform === 'ios') {
          phone.webkit = { messageHandlers: { bridge: { postMessage: (message: object) => phone.toPhone(JSON.stringify(message)) } } }
          phone.CapacitorNativeConfig = { httpEnabled: true }
        } else {
          phone.androidBridge = { postMessage: (message: string) => phone.toPhone(message) }
          phone.CapacitorHttpAndroidInterface = { isEnabled: () => true }
        }
        phone.WEBVIEW_SERVER_URL = app
        phone.Capacitor = { PluginHeaders: headers }
        // The mark lasts as long as the tab, so the storage is filled only at the first load.
        // Without it, a reload would bring back entries that the app has changed or deleted.
        if (sessionStorage.getItem('journey')) return
        sessionStorage.setItem('journey', 'begun')
        for (const [key, value] of Object.entries(storage)) localStorage.setItem(key, JSON.stringify(value))
      },
      [APP, platform, plugins, { consent: true, kept: true, currentTime: Date.now(), ...storage }] as const,
    )
    // Comes after the script above, because the runtime needs the bridge and the plugin headers
    // when it runs.
    await page.addInitScript({ path: `${RUNTIME}/assets/native-bridge.js` })
    await page.goto(APP + (at ? `/#/${at}` : '/'))
  }

  get top() {
    // Pages below the open one stay in the document. Leaving them out keeps a test from finding
    // their buttons and texts.
    return this.page.locator('.page:not(.covered)')
  }
  path = () => this.top.last().getAttribute('data-page')
}

/**
 * Being a function, it can stand inside an expression, such as after `??`. `take` passes the
 * message and the code on to the app.
 */
export const fail = (message: string, code?: string) => {
  throw Object.assign(new Error(message), { code })
}

export const test = base.extend<{ phone: NativePhone }>({
  // The test has to call `start` itself, so it can prepare answers and events first. Uncaught
  // errors of the page are collected meanwhile and make the test fail at its end, even if its own
  // checks have passed.
  phone: async ({ page, backend }, use) => {
    const errors: string[] = []
    page.on('pageerror', error => errors.push(error.message))
    await use(new NativePhone(page, backend.origin))
    if (errors.length) throw new Error(`errors in the app: ${errors.join('; ')}`)
  },
})
export { expect } from './journey'
