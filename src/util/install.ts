import { settings } from '@/app/settings'
import { download, readFile, runtime, toast } from '@/platform'
import { leavesFolder } from '@/platform/localFile'

// Installs new app code without the store. Only a package that is signed with our key is installed.

/** What an installation is doing. */
export interface Step {
  doing: 'download' | 'unpack'
  percent: number
}

/** Gets every step, and `undefined` at the end of each. */
export type Watch = (step?: Step) => void

const FAILED = '资源更新失败!'

/** The package has the name of its archive; "a(1).zip" is a second download of "a.zip". */
export const packageOf = (archive: string) =>
  `${archive.includes('(') && archive.includes(').zip') ? archive.slice(0, archive.lastIndexOf('(')) : archive.replace(/\.[^.]*$/, '')}.wgt`

/** In bytes. No real package is this large. It would fill the phone's memory before its signature is checked. */
const LARGEST = 50e6

/** Reads these files from an archive, unless they are too large. An archive in which any path leaves its folder, such as "../a", gives none. */
async function unpack(archive: Uint8Array, names: string[]) {
  const { unzipSync } = await import('fflate')
  const entries: string[] = []
  const files = unzipSync(archive, {
    filter: ({ name, originalSize }) => entries.push(name) > 0 && names.includes(name) && originalSize <= LARGEST,
  })
  return entries.some(leavesFolder) ? {} : files
}

const bytes = (hex: string) => Uint8Array.from(hex.match(/../g) ?? [], pair => parseInt(pair, 16))

async function isSigned(file: Uint8Array, signature: Uint8Array | undefined) {
  if (!signature) return false
  const { verifyAsync } = await import('@noble/ed25519')
  return verifyAsync(signature, file, bytes(settings.packageKey)).catch(() => false)
}

/** Downloads an archive, installs the package in it and restarts the app. If anything fails, the app stays as it is. */
export async function installPackage(address: string, watch: Watch = () => {}) {
  if (!/^https:/i.test(address)) return toast(FAILED)

  const reply = await download(address, percent => percent && watch({ doing: 'download', percent })).catch(() => undefined)
  watch()
  if (reply?.status !== 200) return toast('资源下载失败!')

  const names = [packageOf(reply.file.name), `${runtime.packageName}.wgt`]
  watch({ doing: 'unpack', percent: 0 })
  const files = await unpack(
    await readFile(reply.file.path),
    names.flatMap(name => [name, `${name}.sig`]),
  ).catch(() => undefined)
  if (!files) return watch() // a damaged archive

  try {
    const name = names.find(name => files[name])
    if (!name || !(await isSigned(files[name]!, files[`${name}.sig`]))) throw new Error('not signed with our key')
    await runtime.install(files[name]!)
    toast('解压缩成功!资源包更新后将重启Korvena')
    setTimeout(runtime.restart, 1000)
  } catch {
    toast(FAILED)
  }
  watch()
}
