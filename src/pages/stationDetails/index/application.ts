import { computed, reactive, ref } from 'vue'
import { APPLIED, CLOSED, sendResume, type Wanted } from '@/api/applications'
import { onlineResume, resumeAttachments, seekerEmail } from '@/api/resumes'
import { hasSession } from '@/api/seeker'
import { useReply } from '@/composables/reply'
import { useSeeker } from '@/composables/seeker'
import { useSend } from '@/composables/send'
import { onShow, open, toast, topPage, usePage } from '@/platform'

const SEVERAL = '选择在线简历和附件进行投递（可多选）'
const INCOMPLETE = '在线简历信息未完善，请填写必填项信息'
const FAILED = { done: false, message: '' }
const NO_EMAIL = { done: false, message: 'no e-mail' }

/** Applies for a job. The seeker chooses the resumes to send. If there is no e-mail address yet, it asks for one. */
export function useApplication(wanted: () => Wanted, city: () => string) {
  const page = usePage()
  const me = useSeeker()
  const send = useSend()

  const online = useReply(
    () => me.id,
    async id => (id ? onlineResume() : { written: false, complete: false }),
  )
  const files = useReply(
    () => me.id,
    async id => (id ? resumeAttachments() : []),
  )
  const read = () => Promise.all([online.ask(), files.ask()])

  const choosing = ref(false)
  const asksEmail = ref(false)
  /** The user has tapped on the online resume, but it isn't complete. */
  const missed = ref(false)
  const hint = computed(() => (missed.value && !online.data.value?.complete ? INCOMPLETE : SEVERAL))
  const chosen = reactive({ online: false, files: new Set<string>() })
  /** There is no online resume and no file. */
  const hasNone = computed(() => online.data.value?.written === false && files.data.value?.length === 0)

  async function start() {
    if (!me.bound) return toast('请先登录')
    await send(read)
    if (hasSession()) choosing.value = true
  }
  /** The user may come back from completing a resume, so it loads them again. */
  onShow(() => void (choosing.value && read()))

  function chooseOnline() {
    missed.value = !online.data.value?.complete
    chosen.online = !missed.value && !chosen.online
  }

  function close() {
    choosing.value = asksEmail.value = chosen.online = false
    chosen.files.clear()
  }

  /** `hasEmail`: the address has just been saved. */
  async function submit({ hasEmail = false } = {}) {
    const ids = (files.data.value ?? []).filter(({ id, status }) => status === '2' && chosen.files.has(id)).map(({ id }) => id)
    const is_online = Number(chosen.online && online.data.value?.complete) as 0 | 1
    if (!ids.length && !is_online) return toast('请选择简历')

    const apply = async () =>
      hasEmail || (await seekerEmail()) ? sendResume(wanted(), { is_online, resume_id: ids.join(',') || 0 }) : NO_EMAIL
    const outcome = await send(() => apply().catch(() => FAILED))
    if (!outcome || !hasSession()) return
    if (outcome === NO_EMAIL) asksEmail.value = true
    else if (outcome.done) {
      close()
      page.after(700, () => page === topPage() && open('pages/life/deliverySuccess/deliverySuccess', { city: city() }))
    } else if ([APPLIED, CLOSED].includes(outcome.message)) {
      toast(outcome.message)
      close()
    } else toast('服务器繁忙，请重试')
  }

  return { online, files, choosing, asksEmail, hint, chosen, hasNone, start, chooseOnline, submit }
}

export type Application = ReturnType<typeof useApplication>
