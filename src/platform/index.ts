import { shell } from '#shell'
import type { Device } from './services'
import { outside } from './taps'

/** All that the other folders may use of the phone. Only this folder uses the browser's window, history and storage, and native plugins. */
export * from './services'
export * from './storage'
export * from './http'
export * from './localFile'
export * from './jpeg'
export * from './toast'
export * from './dialogs'
export * from './layer'
export * from './reconnected'
export {
  address,
  back,
  holdBack,
  onBackPress,
  onHide,
  onLoad,
  onPageScroll,
  onPullDownRefresh,
  onReachBottom,
  onReady,
  onShow,
  onUnload,
  open,
  parseAddress,
  closeBelow,
  pressTitle,
  redirect,
  relaunch,
  stack,
  topPage,
  usePage,
  type Page,
  type Query,
} from './pages'
export { lead, say } from './attention'
export { toType } from './keyboard'
export { giveTimeToRead, isRepeat, placeOfRepeat, tappedInside } from './taps'
export { default as PageFloat } from './frame/PageFloat.vue'
export { default as PageFoot } from './frame/PageFoot.vue'
export { default as PageHead } from './frame/PageHead.vue'
export { default as TitleBar } from './frame/TitleBar.vue'

export const { runtime, permissions, network, location, push, signIn, share, pictures, files, clipboard, statistics } = shell
runtime.openOutside = outside(runtime.openOutside)
location.openMap = outside(location.openMap)
share.send = outside(share.send)
share.openMiniProgram = outside(share.openMiniProgram)

/** This phone. `main.ts` fills in the fields before the app starts. */
export const device = {} as Device
