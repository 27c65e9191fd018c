import { computed, ref, watch } from 'vue'
import { rateGuide } from '@/api/feedback'
import { useSend, wasDone } from '@/composables/send'
import { toast } from '@/platform'

export const REASONS = ['信息过时/有误', '入口打不开', '没有我想要的信息', '描述太过官方看不懂', '其他']
const OTHER = REASONS.length - 1

/** Asks whether a guide has helped. The user can answer once for each case, until the guide loads again. */
export function useRating(guide: { name: string; cityname: () => string; steps: () => unknown; caseName: () => string | undefined }) {
  const send = useSend()
  const ratings = ref<Record<string, '有帮助' | '没帮助'>>({})
  const rating = computed(() => ratings.value[guide.caseName() ?? ''])
  const asking = ref(false)
  /** Position of the chosen reason. */
  const reason = ref<number>()
  const remark = ref('')
  function forget() {
    reason.value = undefined
    remark.value = ''
  }
  watch(guide.steps, () => {
    ratings.value = {}
    forget()
  })
  watch(guide.caseName, forget)

  async function rate(type: '有帮助' | '没帮助', ...why: string[]) {
    const caseName = guide.caseName()!
    const sent = wasDone(await send(() => rateGuide(`${guide.cityname()}-${guide.name}-${caseName}`, type, ...why)))
    if (sent) ratings.value[caseName] = type
    return sent
  }

  async function feedback(useful: boolean) {
    if (rating.value) toast('请不要重复提交')
    else if (!useful) asking.value = true
    else if (await rate('有帮助')) toast('谢谢您的认可！', { icon: 'success' })
  }

  async function confirm() {
    if (reason.value === undefined) return toast('请选择原因')
    if (!(await rate('没帮助', REASONS[reason.value]!, remark.value))) return
    asking.value = false
    toast('已收到您的反馈，感谢您的参与')
  }

  return { rating, asking, reason, remark, wantsWords: computed(() => reason.value === OTHER), feedback, confirm }
}
