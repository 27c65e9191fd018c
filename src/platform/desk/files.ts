import { localFile, type LocalFile } from '../localFile'
import type { Files, Pictures } from '../services'
import { ownFolder, pick } from '../web/files'
import { note } from './log'
import { askFor } from './permissions'
import { profile, setProfile, type NextFile } from './profile'

async function make({ name, type = '', content = '', size }: NextFile): Promise<LocalFile> {
  const blob = content.startsWith('data:') ? await (await fetch(content)).blob() : new Blob([content], { type })
  const padding = new Uint8Array(Math.max(0, (size ?? 0) - blob.size))
  return localFile(new Blob([blob, padding], { type: blob.type }), name)
}

/** Gives the next files of the profile. If there are none left, the browser's own picker opens. */
async function choose(options: { count: number; types?: string[] }): Promise<LocalFile[]> {
  const next = profile.nextFiles.slice(0, options.count)
  if (!next.length) return pick(options)
  setProfile({ nextFiles: profile.nextFiles.slice(next.length) })
  return Promise.all(next.map(make))
}

export const files: Files = {
  ...ownFolder,
  choose: ({ count = 1, types } = {}) => choose({ count, types }),
  async keep(file) {
    note('save', { to: 'files', ...file })
    return `Download/${file.name}`
  },
  open: async file => note('openFile', file),
}

export const pictures: Pictures = {
  choose: ({ count = 9 } = {}) => choose({ count, types: ['image/*'] }),
  async saveToAlbum(path) {
    if (!(await askFor('android.permission.WRITE_EXTERNAL_STORAGE'))) throw Object.assign(new Error('no permission'), { code: 12 })
    note('save', { to: 'album', path })
  },
}
