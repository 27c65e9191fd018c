import { vi } from 'vitest'
import { createBackend } from '../server/app.ts'

/** Nobody is there whose connection could break: what `drop` loses comes without a body. */
const connection = { outgoing: { writeHead() {}, write() {} }, incoming: { socket: { destroy() {} } } }

/** For rules that need the services: the app's requests reach a back end of their own. */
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
