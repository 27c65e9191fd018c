/** `randomUUID` is missing where a web view doesn't trust the app's own address. */
export const randomId = () => Array.from(crypto.getRandomValues(new Uint8Array(16)), byte => byte.toString(16).padStart(2, '0')).join('')
