import { vi } from 'vitest'
import { createBackend } from '../server/app.ts'

/** There is no real connection that could break. So an answer that `drop` loses has no body. */
const connection = { outgoing: { writeHead() {}, write() {} }, incoming: { socket: { destroy() {} } } }

/** Starts a back end for a unit test. The app's requests go there. */
export async function startBackend() {
  const backend = createBackend()
  localStorage.clear()
  await backend.request('/__control', { method: 'DELETE' })
  vi.stubGlobal('fetch', (address: string, { headers, ...init }: RequestInit = {}) =>
    backend.request(
      address,
      { ...init, headers: Object.fromEntries(Object.entries(headers ?? {}).map(([name, value]) => [name.toLowerCase(), value])) },
      connection,
    ),
  )
  return {
    requests: async () => (await backend.request('/__control/requests')).json(),
    rule: (rule: object) => backend.request('/__control/rules', { method: 'POST', body: JSON.stringify(rule) }),
  }
}
