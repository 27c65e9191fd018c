import { onMounted, onUnmounted, ref, type Ref } from 'vue'
import { isReached, usePage } from '@/platform'

const PATIENCE = 30_000

/** Whether a web page comes. A frame tells nobody what it shows, so a server's bare error is known by its status only. */
export function useFrameLoad(frame: Readonly<Ref<HTMLIFrameElement | null>>) {
  const page = usePage()
  const loading = ref(true)
  const failed = ref(false)
  let attempt = 0

  const answers = new PerformanceObserver(async list => {
    const [answer] = list.getEntriesByName(frame.value?.src ?? '') as PerformanceResourceTiming[]
    if (!answer) return
    const mine = attempt
    // Without an answer there is no status, but neither is there one for a page that has moved to a stranger's site.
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
