/** A random id. `crypto.randomUUID` is missing in web views that don't count the app's own address as secure. */
export const randomId = () => Array.from(crypto.getRandomValues(new Uint8Array(16)), byte => byte.toString(16).padStart(2, '0')).join('')
