import '@vant/touch-emulator' // the widgets handle touches only, no mouse
import { createApp } from 'vue'
import Desk from './Desk.vue'

/** Draws what the phone shows around the app, and the panel beside it. The `body` is the phone, so this is an element beside the `body`. */
export const switchOn = () => createApp(Desk).mount(document.documentElement.appendChild(document.createElement('aside')))
