import { Capacitor } from '@capacitor/core'
import { FileViewer } from '@capacitor/file-viewer'
import { Directory, Filesystem } from '@capacitor/filesystem'
import type { LocalFile } from '../localFile'
import type { Files } from '../services'
import { files as browser } from '../web/files'
import { toBase64 } from './bytes'

/** The user has refused the folder. */
const REFUSED = 'OS-PLUG-FILE-0007'
/** A phone's names have 255 bytes, three of them for a Chinese letter. */
const LONGEST = 70

/** A name from a server is the name of a file, never a way to another folder. Android's viewer takes a `%` for an encoded letter. */
function parts(name: string) {
  const plain = name.replace(/[/\\:*?"<>|%]/g, '_').replace(/^\.+/, '') || 'file'
  const [, stem = '', ending = ''] = /^(.*?)(\.\w{1,8})?$/s.exec(plain)!
  return { stem: stem.slice(0, LONGEST), ending }
}

async function copy({ path }: LocalFile, name: string, directory: Directory) {
  const data = await toBase64(await (await fetch(path)).blob())
  return (await Filesystem.writeFile({ path: name, data, directory, recursive: true })).uri
}

/** The web view has the system's picker of its own. */
export const files: Files = {
  ...browser,
  /** An earlier document of that name stays: the user may have filled it in. */
  async keep(file) {
    const directory = Directory.Documents
    const { stem, ending } = parts(file.name)
    const isTaken = (path: string) =>
      Filesystem.stat({ path, directory }).then(
        () => true,
        () => false,
      )
    let name = stem + ending
    for (let count = 1; await isTaken(name); count++) name = `${stem}(${count})${ending}`
    await copy(file, name, directory).catch(error => {
      if (error.code === REFUSED) throw error
      name = `${stem}-${Date.now()}${ending}` // one that the app can't see, as before it was installed anew
      return copy(file, name, directory)
    })
    // An iPhone shows the folder under the name of the app.
    return `${Capacitor.getPlatform() === 'ios' ? 'Korvena' : 'Documents'}/${name}`
  },
  async open(file) {
    const { stem, ending } = parts(file.name)
    const uri = await copy(file, stem + ending, Directory.Cache)
    // Android takes a path, an iPhone an address.
    await FileViewer.openDocumentFromLocalPath({
      path: Capacitor.getPlatform() === 'ios' ? uri : decodeURIComponent(new URL(uri).pathname),
    })
  },
}
