import type { Files, LocalFile, Pictures } from '../services'
import { askFor } from './permissions'
import { note } from './log'
import { profile, setProfile } from './profile'

const folder = new Map<string, string>()

const local = (blob: Blob, name: string): LocalFile => ({ path: URL.createObjectURL(blob), name, size: blob.size, type: blob.type })

/** The files that the next picker gives; once they are used up, the browser's own picker opens. */
async function pick(count: number, types: string): Promise<LocalFile[]> {
  const next = profile.nextFiles.slice(0, count)
  if (next.length) {
    setProfile({ nextFiles: profile.nextFiles.slice(next.length) })
    return Promise.all(next.map(async ({ name, type = '', content = '' }) => local(content.startsWith('data:') ? await (await fetch(content)).blob() : new Blob([content], { type }), name)))
  }
  return new Promise((done, fail) => {
    const input = Object.assign(document.createElement('input'), { type: 'file', accept: types, multiple: count > 1 })
    input.addEventListener('change', () => done([...input.files!].slice(0, count).map(file => local(file, file.name))))
    input.addEventListener('cancel', () => fail(new Error('nothing was chosen')))
    input.click()
  })
}

export const files: Files = {
  choose: ({ count = 1, types = [] } = {}) => pick(count, types.join(',')),
  async write(name, content) {
    URL.revokeObjectURL(folder.get(name) ?? '')
    const path = URL.createObjectURL(content)
    folder.set(name, path)
    return path
  },
  find: name => folder.get(name) ?? '',
  async keep(path) {
    note('save', { to: 'files', path })
  },
  async open(path) {
    note('openFile', { path })
  },
}

export const pictures: Pictures = {
  choose: ({ count = 9 } = {}) => pick(count, 'image/*'),
  async saveToAlbum(path) {
    if (!(await askFor('android.permission.WRITE_EXTERNAL_STORAGE'))) throw Object.assign(new Error('no permission'), { code: 12 })
    note('save', { to: 'album', path })
  },
}
