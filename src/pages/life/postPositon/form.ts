/*
 * Holds the form for adding or changing a job and hands it in. The fields live in one reactive
 * `job`, which the places, the shared form and the check of required fields all work on. The
 * company's certification is loaded alongside, because it decides what is sent and where a new job
 * leads afterwards. `post` settles the city first, then checks the fields, and only then sends.
 */
import { computed, reactive } from 'vue'
import { certification, CERTIFICATION } from '@/api/employer'
import { adding } from '@/api/lost'
import { addPosting, allPostings, changePosting, isSent, posting, type PositionRecord } from '@/api/postings'
import { useSharedForm } from '@/components/form/colleagues'
import { useInput, useRequired } from '@/components/form/filling'
import { needed, useReply } from '@/composables/reply'
import { useSend } from '@/composables/send'
import { onShow, redirect, storage, toast, usePage } from '@/platform'
import { checkEmail } from '@/util/jobs'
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

const asForm = (kept: Form): Form => ({ ...kept, ...(isNegotiable(kept) && NEGOTIABLE) })

/** The form for a job. With `id` it changes a stored one. */
export function usePosting(id?: string) {
  const page = usePage()
  const send = useSend()
  // A copy, because writes to a reactive object reach the object beneath it and would alter
  // `BLANK` for the next form.
  const job = reactive<Form>({ ...BLANK })
  const { settle, leave } = useInput(() => job)
  const { record, save } = useSharedForm({
    form: job,
    load: async (): Promise<Form> => (id ? posting(id) : BLANK),
    valuesOf: asForm,
    pairs: [
      ['min_salary', 'max_salary', 'monthly_salary'],
      ['work_cityid', 'work_areaid', 'work_roadid', 'cityid'],
    ],
    // The question comes up only if the status has turned to "0" since `seen`. A job that was
    // already "0" gives false.
    asks: (seen, { status }) => status === '0' && seen.status !== '0' && '同事刚刚停止了这个职位，是否重新发布？',
    words: '提交中',
  })
  const places = usePlaces(job)
  const { picked, isElsewhere } = places
  const verdict = useReply(certification)
  void verdict.ask()
  onShow(() => void (job.email = storage.take('postJobEmail') || job.email))

  const fields = () => {
    // The publishing city is a field of its own only if it differs from the city of the work.
    // Otherwise `post` fills it in.
    const names = [...Object.keys(NEEDED), ...(isElsewhere.value ? ['cityid'] : [])] as (keyof typeof BLANK)[]
    return Object.fromEntries(names.map(name => [name, job[name]]))
  }
  const { lacks, complete } = useRequired(() => ({ ...fields(), pay: job.max_salary }))

  function isComplete() {
    // `whole` also covers the pay, which `fields` leaves out. So if no listed field is lacking and
    // `whole` is still false, the pay is what's missing.
    const whole = complete()
    if (Object.keys(fields()).some(lacks)) toast('有必填项未填')
    else if (!checkEmail(job.email)) toast('邮箱格式有误')
    else if (!whole) toast('请选择薪资范围')
    else return true
  }

  /** The company hasn't begun its certification. */
  const isNewcomer = computed(() => verdict.data.value?.status === CERTIFICATION.none)

  const store = id
    ? (sent: Fields) => changePosting(id, sent)
    : adding({
        list: async () => allPostings((await needed(verdict)).status === CERTIFICATION.certified),
        add: addPosting,
        async change(id, sent: Fields) {
          const outcome = await changePosting(id, sent)
          // Only a definite refusal gets the longer message. An unsure outcome passes unchanged,
          // as the change may have been stored.
          const isRefused = !outcome.done && outcome.message && !outcome.unsure
          return isRefused ? { ...outcome, message: `职位已提交审核，后来的修改没有保存：${outcome.message}` } : outcome
        },
        isIt: isSent,
      })

  async function handIn() {
    const { status } = await needed(verdict)
    // Negotiable pay is "0" and "0" in the form but is sent as empty fields.
    return store({ ...job, ...(isNegotiable(job) && NO_PAY), is_certified: Number(status === CERTIFICATION.certified) })
  }

  async function post() {
    // After a new pick, `isElsewhere` stays false until `recruiting` has loaded. Without this
    // wait, the next line could overwrite the publishing city with the city of the work.
    if (picked.work && !(await send(() => needed(places.recruiting)))) return
    if (!isElsewhere.value) job.cityid = job.work_cityid
    if (!isComplete()) return
    const outcome = await (id ? save(handIn) : send(handIn, '提交中'))
    if (!outcome) return
    if (!outcome.done) {
      storage.set('createJob', 1) // the job may be saved even without an answer, so the list below loads again
      return toast(outcome.message)
    }
    settle()
    if (!id && isNewcomer.value) {
      await page.shown()
      return redirect('pages/life/companyCertification/renzhen/index')
    }
    toast(id ? '修改成功' : '添加成功', { icon: 'success' })
    // A pick of "广东-深圳" stores "深圳". If no city was picked on this page, the text is empty.
    if (id) storage.set('job_justChangeCityName', picked.work.split('-')[1] ?? '')
    storage.set('createJob', 1)
    return leave()
  }

  return { job, places, record, lacks, isNewcomer, post }
}
