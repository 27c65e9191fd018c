import { jpegOf, onDemand, pictures, systemDialog, toast } from '@/platform'

/** The choices after a long press on a picture in the preview. */
export interface LongPressActions {
  itemList: string[]
  itemColor: string
  /** Runs after a choice. `index` is the number of the picture. Returns whether the preview closes. */
  success: (pressed: { index: number }) => Promise<boolean>
}

/** Asks before each picture is saved. Gives 1 for a yes, 0 for a no. */
export const showSaveImageQuestMoadl = (): Promise<0 | 1> =>
  systemDialog({
    title: '文件存储权限使用说明',
    content: '用于保存图片、文件信息',
    cancelText: '拒绝使用',
    confirmText: '同意读取',
  }).then(
    yes => (yes ? 1 : 0),
    () => 0,
  )

export const imagePreviewLongPressTap = (urls: string[]): LongPressActions => ({
  itemList: ['保存图片'],
  itemColor: '#333333',
  async success({ index }) {
    if (!(await showSaveImageQuestMoadl())) return false
    try {
      await pictures.saveToAlbum(urls[index]!)
      toast('保存成功')
      return true
    } catch (error) {
      toast((error as { code?: number }).code === 12 ? '请在设置中打开读取权限后进行保存' : '保存失败')
      return false
    }
  },
})

/** Shows pictures on the whole screen. `start` is the number of the first one. A long press offers to save a picture. */
export async function previewPictures(urls: string[], start = 0) {
  if (urls.some(Boolean)) (await onDemand(import('./preview')))?.showPreview(urls, start, imagePreviewLongPressTap(urls))
}

/** The largest number of pixels, and the largest height. Above these, a phone gives an empty picture without an error. */
const MOST_PIXELS = 16_000_000
const HIGHEST = 32_000

/** Draws an element of the page as a picture, after the pictures in it have loaded. A very long element gets a lower resolution. */
export async function drawElement(element: HTMLElement): Promise<Blob> {
  const { domToCanvas, waitUntilLoad } = await import('modern-screenshot')
  await waitUntilLoad(element, { timeout: 10_000 })
  const { width, height } = element.getBoundingClientRect()
  const scale = Math.min(3, HIGHEST / height, Math.sqrt(MOST_PIXELS / (width * height)))
  return jpegOf(await domToCanvas(element, { scale }))
}
