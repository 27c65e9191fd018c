import { computed, reactive } from 'vue'
import { intention, intentionOf, jobTypes, saveIntention, tellStaff, type IntentionRecord } from '@/api/intention'
import { basicInfo, saveJobStatus, statusOf } from '@/api/onlineResume'
import type { ChosenPosition } from '@/api/recruiting'
import { useInput, useRequired } from '@/components/form/filling'
import { useReply } from '@/composables/reply'
import { useSeeker } from '@/composables/seeker'
import { useSend } from '@/composables/send'
import { onShow, open, redirect, storage, toast, usePage } from '@/platform'
import { positionsIn } from '@/util/jobs'
import { useOwnPage } from '@/util/session'
import { boundsOf, salaryText } from './salary'

const blank = { sex: '', identity: '', education: '', city: '', positions: [] as ChosenPosition[], position: '', salary: '' }

/** The toast for an empty field. The first one in this order counts. */
const missing = {
  sex: '请选择性别',
  education: '请选择最高学历',
  identity: '请选择身份',
  city: '请选择工作城市',
  jobText: '请填写求职意向',
  salary: '请选择薪资要求',
}
type Needed = keyof typeof missing
const BASIC: Needed[] = ['sex', 'education', 'identity']

const formOf = (record: IntentionRecord): typeof blank => ({
  sex: ['1', '2'].includes(record.sex) ? record.sex : '',
  identity: record.identity in statusOf ? record.identity : '',
  education: Number(record.education) ? record.education : '',
  city: record.citycode && record.city,
  positions: positionsIn(record),
  position: record.position,
  salary: salaryText(record.min_salary, record.max_salary),
})

function recordIn(text: string | undefined) {
  try {
    return text ? intentionOf(JSON.parse(text)) : undefined
  } catch {
    return // the address is damaged, so the record comes from the service
  }
}

/** The form for the work that a seeker wants. With `formOnline`, it leaves out what the resume has already. */
export function useIntention(formOnline: boolean) {
  const page = usePage()
  const send = useSend()
  const form = reactive({ ...blank })
  const jobText = computed(() => form.positions.map(({ name }) => name).join(','))
  /** The identity that the service knows. */
  let temp_identity = ''
  const { changed, settle, leave } = useInput(() => form)
  useOwnPage()

  storage.remove('cityFlag', 'stationFlag')
  // This must run before `useSeeker`. What other pages have handed over then counts as input, and a login doesn't overwrite it.
  onShow(() => {
    if (storage.take('cityFlag')) Object.assign(form, { city: storage.get('city'), position: '' })
    if (storage.take('stationFlag')) form.positions = storage.getList('post_arr')
  })
  const me = useSeeker()

  const given = recordIn(page.query.jobInfo)
  const record = useReply(
    () => me.id,
    async id => ({ found: given ?? (id ? await intention() : undefined) }),
    { follow: ({ found }) => take(found) },
  )
  void record.ask()

  /** Fills the form, unless the user has already changed it. */
  function take(found: IntentionRecord | undefined) {
    const known = found ? formOf(found) : blank
    temp_identity = known.identity
    if (changed.value) return
    Object.assign(form, known)
    settle()
    if (!found?.position) return
    chosenTypes = found
    void types.ask()
  }

  let chosenTypes = { citycode: '', position: '' }
  /** Kinds of jobs that the city no longer has are not sent back. */
  const types = useReply(() => jobTypes(chosenTypes.citycode), {
    follow(types) {
      const { position } = chosenTypes
      if (form.position !== position) return
      const isInput = changed.value
      form.position = position
        .split(',')
        .filter(name => types.includes(name))
        .join(',')
      if (!isInput) settle()
    },
  })

  const isNew = useReply(
    () => me.id,
    async id => Boolean(id) && !(await basicInfo()).name,
  )
  void isNew.ask()

  const asked = (Object.keys(missing) as Needed[]).filter(name => !formOnline || !BASIC.includes(name))
  const { lacks, complete } = useRequired(() => {
    const values = { ...form, jobText: jobText.value }
    return Object.fromEntries(asked.map(name => [name, values[name]]))
  })

  const toPositions = () => {
    storage.set('post_arr', form.positions)
    void open('pages/stationClass/index/index', { jobText: jobText.value })
  }

  /** A new identity also changes the status of the job search. */
  async function followIdentity(identity: string) {
    if (!identity || (identity === temp_identity && !isNew.data.value)) return
    await saveJobStatus(statusOf[identity]!)
  }

  async function submit() {
    if (!complete()) return toast(missing[asked.find(lacks)!])
    const { sex, identity, education, city, position, positions, salary } = form
    const post = positions.flatMap(({ id, name }) => (id ? [] : name)).join(',')
    const post_arr = positions.flatMap(({ id }) => id || []).join(',')
    const [min_salary, max_salary] = boundsOf(salary)
    const saved = await send(async () => {
      await followIdentity(identity)
      return saveIntention({ sex, identity, education, city, post, min_salary, max_salary, post_arr, position })
    }, '提交中...')
    if (!saved) return
    tellStaff()
    if (!saved.done) return toast(saved.message, { icon: 'fail' })

    settle()
    storage.set('wantedCity', city)
    toast('提交成功', { icon: 'success' })
    if (formOnline) return leave()
    await page.shown()
    void redirect('pages/desiredPosition/result/index', { city, post_arr })
  }

  return { me, form, jobText, record, lacks, toPositions, submit }
}
