/** A file that the app can use until it ends. Use `path` also as the address of a picture. */
export interface LocalFile {
  path: string
  name: string
  size: number
  type: string
}

export const localFile = (content: Blob, name: string): LocalFile => ({
  path: URL.createObjectURL(content),
  name,
  size: content.size,
  type: content.type,
})

/** The bytes of a local file. */
export const readFile = async (path: string) => new Uint8Array(await (await fetch(path)).arrayBuffer())

/** Whether an archive's entry would be unpacked outside its folder. */
export const leavesFolder = (entry: string) => /^([/\\]|[a-z]:)|(^|[/\\])\.\.([/\\]|$)/i.test(entry)
