import './styles/base.css'
import './styles/sizes.css'
import { createPinia } from 'pinia'
import { createApp } from 'vue'
import App from './app/App.vue'
import { findPage, HOME } from './app/pages'
import { onLaunch, onAppShow } from './app/start'
import { useStore } from './app/store'
import NavBar from './components/NavBar.vue'
import { device, permissions, runtime } from './platform'
import { makeRoomForKeyboard } from './platform/keyboard'
import { pressKey, startPages, toBackground, toForeground } from './platform/pages'
import { showModal } from './util/modal'

/** Nothing of the app runs before the user has agreed to its terms. */
async function askConsent() {
  if (runtime.consent.given()) return
  const { default: Consent } = await import('./app/Consent.vue')
  await new Promise<void>(done => {
    const question = createApp(Consent, {
      openOutside: runtime.openOutside,
      onLeave: runtime.quit,
      onAgree() {
        runtime.consent.give()
        question.unmount()
        done()
      },
    })
    question.mount('#app')
    runtime.hideSplash()
  })
}

async function start() {
  if (!('toSorted' in Array.prototype)) await import('./app/olderPhones')
  await runtime.start()
  await askConsent()
  Object.assign(device, await runtime.device())

  const app = createApp(App).use(createPinia()).component('navBar', NavBar)
  app.config.globalProperties.$showModal = showModal
  app.config.globalProperties.$size = n => useStore().getSize(n)
  app.config.globalProperties.$permision = permissions
  onLaunch()
  makeRoomForKeyboard(device.platform)
  startPages({ find: findPage, home: HOME, quit: runtime.quit })
  app.mount('#app')
  void onAppShow()

  runtime.onForeground(() => {
    void onAppShow()
    toForeground()
  })
  runtime.onBackground(toBackground)
  runtime.onBackKey(pressKey)
}
void start()

declare module 'vue' {
  interface ComponentCustomProperties {
    /** For others, as `$permision` is: pages here import what they need. */
    $showModal: typeof showModal
    /** The class of a text of design size `n`, in the letters that the user has chosen. */
    $size: (n: number) => string
    $permision: typeof permissions
  }
}
