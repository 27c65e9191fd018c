import { computed, reactive } from 'vue'
import { certification, CERTIFICATION } from '@/api/employer'
import { adding } from '@/api/lost'
import { addPosting, allPostings, changePosting, posting, type PositionRecord } from '@/api/postings'
import { useFormRecord, useInput, useRequired } from '@/components/form/filling'
import { useSend } from '@/composables/page'
import { needed, useReply } from '@/composables/reply'
import { onShow, redirect, storage, toast, usePage } from '@/platform'
import { takeOver } from '@/util/colleagues'
import { checkEmail } from '@/util/jobs'
import { agreesToReplace } from '@/util/modal'
import type { Fields } from '@/util/request'
import { isNegotiable, NEGOTIABLE, NO_PAY } from './choices'
import { usePlaces } from './places'

/** The required fields. The pay and the city that shows the job are required, too. */
const NEEDED = {
  name: '',
  type: '',
  content: '',
  job_post_id: '',
  work_cityid: '',
  experience: '',
  education: '',
  age: '',
  number: '',
  email: '',
}
const BLANK = { ...NEEDED, ...NO_PAY, cityid: '', work_areaid: '' }
type Form = typeof BLANK & Partial<PositionRecord>

const PAIRS: (keyof Form)[][] = [
  ['min_salary', 'max_salary', 'monthly_salary'],
  ['work_cityid', 'work_areaid', 'work_roadid', 'cityid'],
]
const asForm = (kept: Form): Form => ({ ...kept, ...(isNegotiable(kept) && NEGOTIABLE) })

/** The form for a job. With `id` it changes a stored one. */
export function usePosting(id?: string) {
  const page = usePage()
  const send = useSend()
  const job = reactive<Form>({ ...BLANK })
  const { settle, leave } = useInput(() => job)
  const record = useFormRecord(
    async (): Promise<Form> => (id ? posting(id) : BLANK),
    kept => void Object.assign(job, asForm(kept)),
  )
  const places = usePlaces(job)
  const { picked, isElsewhere } = places
  const verdict = useReply(certification)
  void verdict.ask()
  onShow(() => void (job.email = storage.take('postJobEmail') || job.email))

  const fields = () => {
    const names = [...Object.keys(NEEDED), ...(isElsewhere.value ? ['cityid'] : [])] as (keyof typeof BLANK)[]
    return Object.fromEntries(names.map(name => [name, job[name]]))
  }
  const { lacks, complete } = useRequired(() => ({ ...fields(), pay: job.max_salary }))

  function isComplete() {
    const whole = complete()
    if (Object.keys(fields()).some(lacks)) toast('有必填项未填')
    else if (!checkEmail(job.email)) toast('邮箱格式有误')
    else if (!whole) toast('请选择薪资范围')
    else return true
  }

  /** The company hasn't begun its certification. */
  const isNewcomer = computed(() => verdict.data.value?.status === CERTIFICATION.none)

  // Whether a stored job is the one that was sent. If any field differs, it is a colleague's, even if the name is the same. Rows of a list
  // have texts instead of codes for experience and education, so these two aren't compared.
  const isIt = (row: Partial<PositionRecord>, job: Fields) =>
    (Object.keys(BLANK) as (keyof typeof BLANK)[])
      .filter(name => name in row && (id || !['experience', 'education'].includes(name)))
      .every(name => String(row[name] || 0) === String(job[name] || 0))
  /** The last job that was sent without getting an answer. */
  let lost: Fields = {}

  /** Sends the job. If the answer gets lost, it looks for the job: a new one is in the list then, a changed one is under review. */
  const handIn = adding({
    list: async () =>
      id
        ? [await posting(id)].filter(({ status }) => status === '2')
        : allPostings((await needed(verdict)).status === CERTIFICATION.certified),
    add: (job: Fields) => (id ? changePosting(id, job) : addPosting(job)),
    async change(id, job) {
      const outcome = await changePosting(id, job)
      const isRefused = !outcome.done && outcome.message && !outcome.unsure
      return isRefused ? { ...outcome, message: `职位已提交审核，后来的修改没有保存：${outcome.message}` } : outcome
    },
    isIt,
  })

  async function joinColleagues(id: string) {
    const latest = await send(() => posting(id), '提交中')
    if (!latest) return false
    const filled = record.data.value!
    const before = asForm(isIt(latest, lost) ? latest : filled)
    const isShared = takeOver(job, before, asForm(latest), PAIRS, Object.keys(NEEDED) as (keyof Form)[])
    const isStopped = latest.status === '0' && filled.status !== '0'
    if ((isStopped || isShared) && !(await agreesToReplace(isStopped ? '同事刚刚停止了这个职位，是否重新发布？' : undefined))) return false
    record.data.value = latest // another try compares with this record
    return true
  }

  async function post() {
    if (picked.work && !(await send(() => needed(places.recruiting)))) return
    if (!isComplete() || (id && !(await joinColleagues(id)))) return
    const outcome = await send(async () => {
      const { status } = await needed(verdict)
      const sent = {
        ...job,
        ...(isNegotiable(job) && NO_PAY),
        cityid: isElsewhere.value ? job.cityid : job.work_cityid,
        is_certified: Number(status === CERTIFICATION.certified),
      }
      const outcome = await handIn(sent)
      if (outcome.unsure) lost = sent
      return { status, ...outcome }
    }, '提交中')
    if (!outcome) return
    if (!outcome.done) {
      storage.set('createJob', 1) // the job may be saved even without an answer, so the list below loads again
      return toast(outcome.message)
    }
    settle()
    if (!id && outcome.status === CERTIFICATION.none) {
      await page.shown()
      return redirect('pages/life/companyCertification/renzhen/index')
    }
    toast(id ? '修改成功' : '添加成功', { icon: 'success' })
    if (id) storage.set('job_justChangeCityName', picked.work.split('-')[1] ?? '')
    storage.set('createJob', 1)
    return leave()
  }

  return { job, places, record, lacks, isNewcomer, post }
}
