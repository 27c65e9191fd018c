import { computed, ref } from 'vue'
import { BUSY } from '@/api/ask'
import { wantedPositions } from '@/api/intention'
import {
  basicInfo,
  certificates,
  educations,
  isBasicComplete,
  jobStatuses,
  projects,
  saveJobStatus,
  works,
  type JobSeekingStatus,
} from '@/api/onlineResume'
import { isResumeHidden } from '@/api/privacy'
import { together, useReply } from '@/composables/reply'
import { useSeeker } from '@/composables/seeker'
import { useSend } from '@/composables/send'
import { onShow, toast } from '@/platform'
import { same } from '@/util/records'

/** Shown until the service has sent its own list. */
const USUAL: JobSeekingStatus[] = [
  { value: '5', desc: '离职-随时到岗' },
  { value: '6', desc: '在职-月底到岗' },
  { value: '7', desc: '在职-考虑机会' },
  { value: '8', desc: '在职-暂不考虑' },
]

/** Loads all parts of the resume. Each has its own request, which runs whenever the page shows. */
export function useResume() {
  const me = useSeeker()
  const part = <T>(ask: () => Promise<T>) => useReply(() => me.id, ask)
  const parts = {
    complete: part(isBasicComplete),
    basic: part(basicInfo),
    workStatuses: part(() => jobStatuses(false)),
    studentStatuses: part(() => jobStatuses(true)),
    hidden: part(isResumeHidden),
    wish: part(wantedPositions),
    educations: part(educations.list),
    works: part(works.list),
    projects: part(projects.list),
    certificates: part(certificates.list),
  }
  const all = Object.values(parts)
  let latest: Promise<unknown> = Promise.resolve()
  onShow(() => void (latest = Promise.all(all.map(({ ask }) => ask()))))

  const send = useSend()
  const { basic, complete } = parts
  /** The basic information, once it is also known whether that is complete. */
  const basics = {
    data: computed(() => {
      const [info, isComplete] = [basic.data.value, complete.data.value]
      return info && isComplete !== undefined ? { info, complete: isComplete } : undefined
    }),
    error: computed(() => basic.error.value ?? complete.error.value),
    ask: () => {}, // another try repeats both requests anyway
  }
  const isStudent = computed(() => basic.data.value?.identity === '学生')
  const statuses = computed(() => {
    const own = (isStudent.value ? parts.studentStatuses : parts.workStatuses).data.value
    return own?.length ? own : USUAL
  })
  const status = computed(() => basic.data.value?.job_status ?? '')
  const chosen = computed(() =>
    [...statuses.value, ...(parts.workStatuses.data.value ?? [])].findLast(({ value }) => same(value, status.value)),
  )
  /** The chosen status may be in a list that is still loading. */
  const isUnknown = computed(
    () => !chosen.value && Boolean(Number(status.value)) && [parts.workStatuses, parts.studentStatuses].some(({ data }) => !data.value),
  )
  const statusText = computed(() => chosen.value?.desc ?? (isUnknown.value ? '' : '请选择'))

  const choosing = ref(false)
  /** The status that was tapped, until it is saved. */
  const tapped = ref('')
  async function checkStatus({ value }: JobSeekingStatus) {
    tapped.value = value
    const saved = await send(() => saveJobStatus(value))
    if (!saved) return
    if (saved.done && basic.data.value) basic.data.value = { ...basic.data.value, job_status: value }
    else toast(saved.message && '选择求职状态失败')
    tapped.value = ''
    choosing.value = false
  }

  /** The toast for the first thing that employers need and that is missing. */
  function whatIsMissing() {
    if (!complete.data.value) return complete.error.value ? '获取是否完善信息失败' : '请完善基本信息'
    if (basic.error.value) return '获取个人信息失败'
    if (!basic.data.value?.advantage) return '请填写个人优势'
    if (isUnknown.value) return BUSY
    if (!chosen.value) return '请选择求职状态'
    const { educations, wish, works } = parts
    if ([educations, wish, works].some(({ data }) => data.value === undefined)) return BUSY
    if (!educations.data.value!.length) return '请完善教育经历'
    if (!wish.data.value!.length) return '请完善求职意向'
    if (!works.data.value!.length) return '请完善工作经历'
  }
  /** Goes on if employers can read the resume. First it waits for running requests, and repeats those that have failed. */
  async function whenComplete(goOn: () => unknown) {
    const ready = await send(async () => {
      await latest
      await Promise.all(all.filter(({ error }) => error.value).map(({ ask }) => ask()))
      return true
    })
    if (!ready) return
    const missing = whatIsMissing()
    if (missing) toast(missing)
    else void goOn()
  }

  return { ...parts, basics, whole: together(all), isStudent, statuses, status, statusText, choosing, tapped, checkStatus, whenComplete }
}
