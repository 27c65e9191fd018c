import { existsSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import type { Server } from 'node:http'
import { join } from 'node:path'
import { forget, restore, uploaded, written } from './state.ts'

const SIGNALS = ['SIGINT', 'SIGHUP'] as const

/**
 * Stores in a folder what users change (see `state.ts`), and reads it at the next start: one file `state`, and a numbered file for each
 * upload. It writes at most once a second and replaces whole files, so a crash loses the last second, but damages no file. The files
 * hold sessions, so only their owner may read them.
 */
export const storeState = (server: Server, folder: string) =>
  server.once('listening', () => {
    const path = (name: string | number) => join(folder, String(name))

    /** Reads the stored state. Returns whether the folder may be written to. */
    function read() {
      try {
        while (existsSync(path(uploaded.length))) uploaded.push(readFileSync(path(uploaded.length)))
        if (existsSync(path('state'))) restore(readFileSync(path('state')))
        return true
      } catch (error) {
        forget()
        const said = `The stored data can't be read (${(error as Error).message})`
        const aside = `${folder}-${Date.now()}`
        try {
          renameSync(folder, aside)
          console.warn(`${said}. It is in ${aside} now, and the app begins anew.`)
          return true
        } catch {
          console.warn(`${said}, and ${folder} can't be moved away. The app begins anew, and stores nothing.`)
        }
      }
    }
    if (!read()) return
    const files: Buffer[] = [...uploaded]
    let state: Buffer = written()

    function replace(name: string | number, bytes: Buffer) {
      mkdirSync(folder, { recursive: true, mode: 0o700 })
      try {
        writeFileSync(path('new'), bytes, { mode: 0o600, flush: true })
        renameSync(path('new'), path(name))
      } finally {
        rmSync(path('new'), { force: true }) // on a full disk, half a file would keep it full
      }
      return bytes
    }

    let timer: NodeJS.Timeout | undefined
    function write() {
      clearTimeout(timer)
      timer = undefined
      try {
        for (; files.length > uploaded.length; files.pop()) rmSync(path(files.length - 1)) // `forget` has removed them
        for (const [at, file] of uploaded.entries()) if (file !== files[at]) files[at] = replace(at, file)
        const now = written()
        if (!now.equals(state)) state = replace('state', now)
      } catch (error) {
        console.error(`The data can't be saved: ${(error as Error).message}`)
        timer = setTimeout(write, 10_000)
      }
    }

    /** Writes before the process ends. If this was the only listener, it sends the signal again, which then ends the process. */
    function leave(signal: NodeJS.Signals) {
      write()
      if (!process.listenerCount(signal)) process.kill(process.pid, signal)
    }

    server.on('request', (_, response) => response.once('close', () => (timer ??= setTimeout(write, 1000))))
    for (const signal of SIGNALS) process.prependOnceListener(signal, leave)
    process.on('exit', write)
    // When the code of the back end changes, a new server starts and reads what this one has written.
    server.once('close', () => {
      write()
      clearTimeout(timer)
      for (const signal of SIGNALS) process.off(signal, leave)
      process.off('exit', write)
    })
  })
