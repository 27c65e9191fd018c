import { onPullDownRefresh, usePage } from '@/platform'

/** What the buttons of a page send: a second tap does nothing until the first has its outcome. A failure answers nothing. */
export function useSend() {
  const page = usePage()
  let sending = false

  return async <T>(ask: () => Promise<T>): Promise<T | undefined> => {
    if (sending) return
    sending = true
    const reply = await page.live(ask()).catch(() => undefined)
    sending = false
    return reply
  }
}

/** Pulling the page down asks anew. The indicator goes after half a second, whatever is still on its way. */
export function refreshWith(ask: () => unknown) {
  const page = usePage()
  onPullDownRefresh(() => {
    void ask()
    page.after(500, () => page.endRefresh())
  })
}
