import { domToCanvas, waitUntilLoad } from 'modern-screenshot'
import { hideLoading, jpegOf, pictures, showLoading, toast, usePage } from '@/platform'
import { showSaveImageQuestMoadl } from '@/util/pictures'
import { writeShareFile } from '@/util/share'

/** The largest number of pixels, and the largest height. Above these, a phone gives an empty picture without an error. */
const MOST_PIXELS = 16_000_000
const HIGHEST = 32_000

/** Draws an element of the page as a picture, after the pictures in it have loaded. A very long element gets a lower resolution. */
async function drawElement(element: HTMLElement): Promise<Blob> {
  await waitUntilLoad(element, { timeout: 10_000 })
  const { width, height } = element.getBoundingClientRect()
  const scale = Math.min(3, HIGHEST / height, Math.sqrt(MOST_PIXELS / (width * height)))
  return jpegOf(await domToCanvas(element, { scale }))
}

/**
 * Draws an element as a picture, to save it or to share it: `const poster = usePoster(() => card.value)`. It draws at the first use, and
 * again if the element has changed. If that fails, it shows a toast, and the next use draws again.
 */
export function usePoster(card: () => HTMLElement | null | undefined, { drawing = '加载中...', failure = '保存失败，请重试' } = {}) {
  const page = usePage()
  let last: { shows: string; picture: Promise<Blob>; ready?: true } | undefined
  /** The content of the element when it was last saved to the album. */
  let kept: string | undefined
  const shown = () => card()?.innerHTML ?? ''

  async function draw() {
    const shows = shown()
    const current = last?.shows === shows ? last : (last = { shows, picture: drawElement(card()!) })
    try {
      const picture = await page.live(current.picture)
      current.ready = true
      return picture
    } catch (error) {
      if (last === current) last = undefined
      throw error
    }
  }

  /** All posters of the app share one file. So each use writes it again. */
  async function write() {
    if (!last?.ready || last.shows !== shown()) showLoading(drawing)
    try {
      return await page.live(writeShareFile(await draw()))
    } finally {
      hideLoading()
    }
  }

  /** Gives the path of the picture file. */
  const file = () =>
    write().catch(error => {
      toast(failure)
      throw error
    })

  /** Saves the picture to the album, after a question. Gives whether it is saved. */
  async function save({ ask = true, done = '保存图片成功' } = {}) {
    try {
      const path = await write()
      const shows = shown()
      if (ask && !(await page.live(showSaveImageQuestMoadl()))) return false
      await page.live(pictures.saveToAlbum(path))
      kept = shows
      toast(done)
      return true
    } catch {
      toast(failure)
      return false
    }
  }

  /** Gives the path for a share. Before, it saves the picture to the album, too, unless the user refuses. */
  async function shared(words?: Parameters<typeof save>[0]) {
    if (kept !== shown()) await save(words)
    return file()
  }

  return {
    draw,
    file,
    save,
    shared,
    /** Whether the album has the picture of the element as it is now. */
    saved: () => kept === shown(),
  }
}
