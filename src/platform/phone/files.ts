import { Capacitor } from '@capacitor/core'
import { FileViewer } from '@capacitor/file-viewer'
import { Directory, Filesystem } from '@capacitor/filesystem'
import type { LocalFile } from '../localFile'
import type { Files } from '../services'
import { files as browser } from '../web/files'
import { toBase64 } from './bytes'

/** The plugin's error code if the user refuses access to the folder. */
const REFUSED = 'OS-PLUG-FILE-0007'
/** The longest file name, in characters. Phones allow 255 bytes, and a Chinese character has three. */
const LONGEST = 70

/**
 * Makes a file name from a server safe, and cuts it into name and extension. It can't lead to another folder, and has no `%`, which
 * Android's viewer would decode.
 */
function parts(name: string) {
  const plain = name.replace(/[/\\:*?"<>|%]/g, '_').replace(/^\.+/, '') || 'file'
  const [, stem = '', ending = ''] = /^(.*?)(\.\w{1,8})?$/s.exec(plain)!
  return { stem: stem.slice(0, LONGEST), ending }
}

async function copy({ path }: LocalFile, name: string, directory: Directory) {
  const data = await toBase64(await (await fetch(path)).blob())
  return (await Filesystem.writeFile({ path: name, data, directory, recursive: true })).uri
}

/** `choose` is the one of the browser: in a web view, it opens the system's picker. */
export const files: Files = {
  ...browser,
  /** Never replaces an earlier document with the same name: the user may have filled it in. */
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
      name = `${stem}-${Date.now()}${ending}` // the name belongs to a file that the app can't see, from before a reinstallation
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
