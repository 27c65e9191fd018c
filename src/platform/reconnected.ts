import { ref } from 'vue'

/** Counts how often the network has come back. Pictures that have failed watch it, and load again. */
export const reconnected = ref(0)
globalThis.addEventListener?.('online', () => reconnected.value++)
