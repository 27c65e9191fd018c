import '@vant/touch-emulator' // widgets hear a finger, not a mouse
import { createApp } from 'vue'
import Desk from './Desk.vue'

/** Draws what the phone shows around the app. The body is the phone, so the desk stands outside it. */
export const switchOn = () => createApp(Desk).mount(document.documentElement.appendChild(document.createElement('aside')))
