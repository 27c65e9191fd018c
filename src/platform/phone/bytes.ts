/** Files cross the bridge to the phone as base64. */
export async function dataUrl(content: Blob) {
  return new Promise<string>((done, fail) => {
    const reader = new FileReader()
    reader.addEventListener('load', () => done(reader.result as string))
    reader.addEventListener('error', () => fail(reader.error))
    reader.readAsDataURL(content)
  })
}

const cutData = (url: string) => url.slice(url.indexOf(',') + 1)

export const toBase64 = async (content: Blob) => cutData(await dataUrl(content))
