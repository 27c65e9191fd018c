import { hideLoading, pictures, showLoading, toast, usePage } from '@/platform'
import { drawElement, showSaveImageQuestMoadl } from '@/util/pictures'
import { writeShareFile } from '@/util/share'

/**
 * A picture of what an element shows, to be saved and to be shared. It is drawn when somebody wants it, and again once
 * the element shows something else. Nobody gets a file that isn't there: a failure is told, and the next try draws anew.
 */
export function usePoster(card: () => HTMLElement | null | undefined, { drawing = '加载中...', failure = '保存失败，请重试' } = {}) {
  const page = usePage()
  let last: { shows: string; picture: Promise<Blob>; ready?: true } | undefined
  /** What the picture in the album shows. */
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

  /** All posters of the app share one file, so each writes it when it is wanted. */
  async function write() {
    if (!last?.ready || last.shows !== shown()) showLoading(drawing)
    try {
      return await page.live(writeShareFile(await draw()))
    } finally {
      hideLoading()
    }
  }

  /** The path of its file. */
  const file = () =>
    write().catch(error => {
      toast(failure)
      throw error
    })

  /** Saves it to the album, unless the user declines. Answers whether it is there now. */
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

  /** The same for a share: whoever shares the picture has it in the album, too, unless they decline. */
  async function shared(words?: Parameters<typeof save>[0]) {
    if (kept !== shown()) await save(words)
    return file()
  }

  return {
    draw,
    file,
    save,
    shared,
    /** Whether the album holds what the element shows now. */
    saved: () => kept === shown(),
  }
}
