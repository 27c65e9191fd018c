import { Directory, Encoding, Filesystem } from '@capacitor/filesystem'
import { ofThePhone, watchStorage } from '../storage'

/** An iPhone that is full may take the web view's storage away: a copy stands in a folder that belongs to the app. */
const COPY = { path: 'storage.json', directory: Directory.LibraryNoCloud, encoding: Encoding.UTF8 }
/** Stands in the storage as long as nobody but the system has emptied it. */
const MARK = 'kept'
ofThePhone.push(MARK)
const PAUSE = 500

let waiting: ReturnType<typeof setTimeout> | undefined
let writing = Promise.resolve()

/** Copies follow one another, so that the latest one is the last. */
function backUp() {
  clearTimeout(waiting)
  waiting = undefined
  const data = JSON.stringify({ ...localStorage })
  writing = writing
    .then(() => Filesystem.writeFile({ ...COPY, data, recursive: true }))
    .then(
      () => {},
      () => {}, // a full phone; the next change tries again
    )
  return writing
}

/** Brings back what the system has taken, and copies every change from now on. */
export async function restoreStorage() {
  if (localStorage.getItem(MARK) === null) {
    const copy = await Filesystem.readFile(COPY)
      .then(({ data }) => JSON.parse(String(data)) as Record<string, string>)
      .catch(() => ({})) // there is none yet, or the phone was switched off while it was written
    for (const [key, value] of Object.entries(copy)) localStorage.setItem(key, value)
    localStorage.setItem(MARK, 'true')
  }
  watchStorage(() => (waiting ??= setTimeout(backUp, PAUSE)))
}

/** Before the user leaves, nothing waits any longer. */
export const backUpNow = () => void (waiting && backUp())
