import { Directory, Encoding, Filesystem } from '@capacitor/filesystem'
import { ofThePhone, watchStorage } from '../storage'

/** A copy of the storage, in the app's own folder. A full iPhone may delete the storage of the web view. */
const COPY = { path: 'storage.json', directory: Directory.LibraryNoCloud, encoding: Encoding.UTF8 }
/** This key is always in the storage. If it is missing, this is the first start, or the system has emptied the storage. */
const MARK = 'kept'
ofThePhone.push(MARK)
const PAUSE = 500

let waiting: ReturnType<typeof setTimeout> | undefined
let writing = Promise.resolve()

/** Writes one copy after the other, so that the newest one remains. */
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

/** Restores the storage if the system has emptied it, and copies every change from now on. */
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

/** Writes a waiting copy at once. For the moment when the user leaves the app. */
export const backUpNow = () => void (waiting && backUp())
