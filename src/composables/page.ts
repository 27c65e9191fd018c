import { onScopeDispose, ref, watch, type Ref } from 'vue'
import { wordsFor, type Outcome } from '@/api/ask'
import { back, hideLoading, holdBack, network, onPullDownRefresh, onShow, onUnload, showLoading, toast, topPage, usePage } from '@/platform'
import { isRefused, sending } from '@/util/session'
import { tryAgain } from './recovery'

/**
 * What the buttons of a page send: a second tap does nothing until the first has its outcome, and the user sees that a slow
 * one is under way, or at once where there are words for it ("保存中"). A failure answers nothing and says so, except where the
 * login page opens instead; a page that knows better words says them afterwards.
 *
 * Where there are words, going back waits for the outcome, too: what is being kept would seem lost on the page below. After ten
 * seconds the screen is free again.
 */
export function useSend() {
  const page = usePage()
  let busy = false
  let release = () => {}
  onUnload(() => release())

  return async <T>(ask: () => Promise<T>, words = ''): Promise<T | undefined> => {
    if (busy) return
    busy = true
    sending.add(page)
    if (words) {
      showLoading(words)
      release = holdBack(() => {}, page)
    }
    const slow = page.after(words ? 10_000 : 500, () => {
      release()
      showLoading(words || undefined, { mask: false })
    })
    const reply = await page.live(ask()).catch((reason): undefined => {
      if (!isRefused(page)) toast(wordsFor(reason))
    })
    clearTimeout(slow)
    release()
    hideLoading()
    busy = false
    sending.delete(page)
    return reply
  }
}

/**
 * The same for a tap that leads on to what is answered: `const address = await find(() => ...)`, then `openWeb(address)`. Nobody
 * is led away from a page that they have opened meanwhile.
 */
export function useWayOn() {
  const page = usePage()
  const send = useSend()
  return async <T>(ask: () => Promise<T>): Promise<T | undefined> => {
    const reply = await send(ask)
    return page === topPage() ? reply : undefined
  }
}

/** Runs things after so many ms, as long as the page is open and whatever wants them, such as one of its tabs, stands there. */
export function useLater() {
  const page = usePage()
  const timers: ReturnType<typeof page.after>[] = []
  onScopeDispose(() => timers.forEach(clearTimeout))
  return (ms: number, run: () => unknown) => void timers.push(page.after(ms, () => void run()))
}

/**
 * Whether a change that was sent is done; says why where it isn't: `if (wasDone(await send(() => removePost(id))))`. It may be
 * done although no answer has come: `look` asks for what the page shows of it.
 */
export function wasDone(outcome: Outcome | undefined, look?: () => unknown): outcome is Outcome {
  if (outcome && !outcome.done) toast(outcome.message)
  if (outcome?.unsure) look?.()
  return Boolean(outcome?.done)
}

/** What stands or folds out over the page while `show` is true: the back key closes it before anything else. Steps of a form are layers, too. */
export function useLayer(show: Ref<boolean>) {
  const page = usePage()
  watch(show, (open, _, onCleanup) => open && onCleanup(holdBack(() => (show.value = false), page)), { immediate: true })
}

/**
 * Leads back once a page has done its work. A page that was opened above it meanwhile stays, and this one closes when it
 * shows again. On request the page below starts a refresh.
 */
export function useLeave() {
  const page = usePage()

  return async (refreshBelow = false) => {
    await page.shown()
    if (page.gone) return
    back()
    if (refreshBelow) topPage()?.refresh()
  }
}

/** Pulling the page down asks anew, also for all that has failed. The indicator goes after half a second, whatever is still on its way. */
export function refreshWith(ask: () => unknown) {
  const page = usePage()
  onPullDownRefresh(() => {
    tryAgain(page, ask)
    page.after(500, () => page.endRefresh())
  })
}

/** Whether a page was opened without a network: it says so until its refresh finds one, which then asks anew, also for all that has failed. */
export function useOffline(ask: () => unknown) {
  const page = usePage()
  const offline = ref(false)
  const missing = async () => (await page.live(network.type())) === 'none'
  onShow(async () => {
    if (await missing()) offline.value = true
  })

  async function refresh() {
    if (await missing()) return
    offline.value = false
    tryAgain(page, ask)
  }
  return { offline, refresh }
}
