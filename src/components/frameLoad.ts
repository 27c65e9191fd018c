import { onMounted, onUnmounted, ref, type Ref } from 'vue'
import { isReached, usePage } from '@/platform'

const PATIENCE = 30_000

/**
 * Finds out whether a web page has loaded in a frame. The app can't see what a frame shows, so it needs the status to notice an error of
 * the server.
 */
export function useFrameLoad(frame: Readonly<Ref<HTMLIFrameElement | null>>) {
  const page = usePage()
  const loading = ref(true)
  const failed = ref(false)
  let attempt = 0

  const answers = new PerformanceObserver(async list => {
    const [answer] = list.getEntriesByName(frame.value?.src ?? '') as PerformanceResourceTiming[]
    if (!answer) return
    const mine = attempt
    // The status is missing if no answer has come, and always for a page of another site. So a second request decides.
    const good = answer.responseStatus ? answer.responseStatus < 400 : await page.live(isReached(answer.name))
    if (mine === attempt) failed.value = !good
  })
  onMounted(() => answers.observe({ type: 'resource' }))
  onUnmounted(() => answers.disconnect())

  function start() {
    const mine = ++attempt
    failed.value = false
    loading.value = true
    page.after(PATIENCE, () => (failed.value ||= mine === attempt && loading.value))
  }
  start()
  return { loading, failed, start }
}
