import { jpegOf } from '../jpeg'

/** The content of a file as a data URL. Plugins get files in base64. */
export async function dataUrl(content: Blob) {
  return new Promise<string>((done, fail) => {
    const reader = new FileReader()
    reader.addEventListener('load', () => done(reader.result as string))
    reader.addEventListener('error', () => fail(reader.error))
    reader.readAsDataURL(content)
  })
}

/** Only the base64 part of the data URL. An empty file has none. */
export const toBase64 = async (content: Blob) => (await dataUrl(content)).split(',')[1] ?? ''

/** Converts a picture to a JPEG with so many pixels at most. */
export async function toJpeg(picture: Blob, pixels: number) {
  const image = new Image()
  image.src = URL.createObjectURL(picture)
  try {
    await image.decode()
    const { naturalWidth, naturalHeight } = image
    const scale = Math.min(1, Math.sqrt(pixels / (naturalWidth * naturalHeight)))
    const [width, height] = [naturalWidth, naturalHeight].map(length => Math.max(1, Math.round(length * scale))) as [number, number]
    const canvas = Object.assign(document.createElement('canvas'), { width, height })
    const paper = canvas.getContext('2d')!
    paper.imageSmoothingQuality = 'high'
    paper.drawImage(image, 0, 0, width, height)
    return await jpegOf(canvas)
  } finally {
    URL.revokeObjectURL(image.src)
  }
}
