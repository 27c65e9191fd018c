import { ref } from 'vue'

/** How often the network has come back: a picture that it has cost tries again. */
export const reconnected = ref(0)
globalThis.addEventListener?.('online', () => reconnected.value++)
