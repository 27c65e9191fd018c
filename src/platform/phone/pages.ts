import { WebView } from '@capacitor/core'
import { Directory, Filesystem } from '@capacitor/filesystem'
import { version } from '../../../package.json'
import { leavesFolder } from '../localFile'
import { toBase64 } from './bytes'

/** Pages that came later than the app. An iPhone begins with them only when they stand in a folder of this name. */
const SHELF = 'ionic_built_snapshots'
const directory = Directory.LibraryNoCloud

/** The folder of a package that waits for the next start. */
let next = ''

/** A signature holds for ever: without a look at the version, whoever delivers packages could bring back every fault that was mended. */
const isOlder = (start: string) =>
  (/<meta name="version" content="([\d.]+)"/.exec(start)?.[1] ?? '').localeCompare(version, 'en', { numeric: true }) < 0

/** Unpacks pages beside those that are shown. */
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

/** Shows the new pages, where there are any. They are on trial: the next start of the app has the former ones, unless these call `keepPages`. */
export async function showNewPages() {
  if (!next) return false
  await WebView.setServerBasePath({ path: next })
  return true
}

/** The pages that are shown have started, so the app goes on with them; all others go. */
export async function keepPages() {
  const { path } = await WebView.getServerBasePath()
  const isLater = path.includes(`/${SHELF}/`)
  if (isLater) await WebView.persistServerBasePath()
  const { files } = await Filesystem.readdir({ path: SHELF, directory }).catch(() => ({ files: [] }))
  for (const { name } of files)
    if (!isLater || !path.includes(name)) await Filesystem.rmdir({ path: `${SHELF}/${name}`, directory, recursive: true })
}
