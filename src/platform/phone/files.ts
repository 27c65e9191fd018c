import { FileViewer } from '@capacitor/file-viewer'
import { Directory, Filesystem } from '@capacitor/filesystem'
import type { LocalFile } from '../localFile'
import type { Files } from '../services'
import { files as browser } from '../web/files'
import { toBase64 } from './bytes'

/** A name from a server is the name of a file, never a way to another folder. */
const plain = (name: string) => name.replace(/[/\\:*?"<>|]/g, '_').replace(/^\.+/, '') || 'file'

async function copy({ path, name }: LocalFile, directory: Directory) {
  const data = await toBase64(await (await fetch(path)).blob())
  return (await Filesystem.writeFile({ path: plain(name), data, directory, recursive: true })).uri
}

/** The web view has the system's picker of its own. */
export const files: Files = {
  ...browser,
  async keep(file) {
    await copy(file, Directory.Documents)
    return `Documents/${plain(file.name)}`
  },
  async open(file) {
    await FileViewer.openDocumentFromLocalPath({ path: await copy(file, Directory.Cache) })
  },
}
