import { WebView } from '@capacitor/core'
import { Directory, Filesystem } from '@capacitor/filesystem'
import { version } from '../../../package.json'
import { leavesFolder } from '../localFile'
import { toBase64 } from './bytes'

/** The folder for packages of new pages. An iPhone can start with them only if the folder has this name. */
const SHELF = 'ionic_built_snapshots'
const directory = Directory.LibraryNoCloud

/** The folder of a package that waits for the next start. */
let next = ''

/**
 * Whether a package is older than the app. The signature of an old package is still valid, so without this check, an attacker could use it
 * to bring back old faults.
 */
const isOlder = (start: string) =>
  (/<meta name="version" content="([\d.]+)"/.exec(start)?.[1] ?? '').localeCompare(version, 'en', { numeric: true }) < 0

/** Unpacks a package into a new folder. The current pages stay as they are. */
export async function unpackPages(archive: Uint8Array) {
  const { unzipSync } = await import('fflate')
  const files = Object.entries(unzipSync(archive)).filter(([name]) => !name.endsWith('/'))
  const start = files.find(([name]) => name === 'index.html')
  if (!start || files.some(([name]) => leavesFolder(name))) throw new Error('no pages in the package')
  if (isOlder(new TextDecoder().decode(start[1]))) throw new Error('the package is older than the app')
  const folder = `${SHELF}/${Date.now()}`
  for (const [name, content] of files)
    await Filesystem.writeFile({
      path: `${folder}/${name}`,
      data: await toBase64(new Blob([content as Uint8Array<ArrayBuffer>])),
      directory,
      recursive: true,
    })
  next = decodeURI((await Filesystem.getUri({ path: folder, directory })).uri).replace(/^file:\/\//, '')
}

/**
 * Shows the new pages, if there are any. They must call `keepPages` when they work. Otherwise the next start of the app shows the old ones
 * again.
 */
export async function showNewPages() {
  if (!next) return false
  await WebView.setServerBasePath({ path: next })
  return true
}

/** The current pages work: the app starts with them from now on, and all others are deleted. */
export async function keepPages() {
  const { path } = await WebView.getServerBasePath()
  const isLater = path.includes(`/${SHELF}/`)
  if (isLater) await WebView.persistServerBasePath()
  const { files } = await Filesystem.readdir({ path: SHELF, directory }).catch(() => ({ files: [] }))
  for (const { name } of files)
    if (!isLater || !path.includes(name)) await Filesystem.rmdir({ path: `${SHELF}/${name}`, directory, recursive: true })
}
