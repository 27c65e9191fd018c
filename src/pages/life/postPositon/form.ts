import { computed, ref } from 'vue'
import { certification, CERTIFICATION, placeIn, placeNames, regions, type PlaceNode } from '@/api/employer'
import { adding } from '@/api/lost'
import { addPosting, allPostings, changePosting, posting, postingOptions, textOf, type PositionRecord } from '@/api/postings'
import { positionTree, type Category } from '@/api/recruiting'
import { useFormRecord, useInput, useRequired } from '@/components/form/filling'
import { useSend } from '@/composables/page'
import { needed, useReply } from '@/composables/reply'
import { onShow, redirect, storage, toast, usePage } from '@/platform'
import { checkEmail } from '@/util/jobs'
import { same } from '@/util/records'
import type { Fields } from '@/util/request'
import { AGES, payIn, payText } from './choices'
import { isRecruiting, publishCities } from './places'

/** What the form itself asks for. */
const BLANK = {
  name: '',
  type: '',
  content: '',
  job_post_id: '',
  cityid: '',
  work_cityid: '',
  work_areaid: '',
  experience: '',
  education: '',
  age: '',
  min_salary: '',
  max_salary: '',
  monthly_salary: '',
  number: '',
  email: '',
}
/** A place that was picked. */
interface Chosen {
  province: PlaceNode
  city: PlaceNode
  district?: PlaceNode
  text: string
}
const PAY = { min_salary: '', max_salary: '', monthly_salary: '' }

/** The names on the way to a position: "技术/后端开发/Java". */
function categoryName(tree: Category[], path = '') {
  let level: Category[] | undefined = tree
  const names = path.split('-').map(wanted => {
    const node: Category | undefined = level?.find(({ id }) => same(id, wanted))
    level = node?.sub
    return node?.name ?? ''
  })
  return names.some(Boolean) ? names.join('/') : ''
}

/** A job that is written, or changed where there is an `id`. */
export function usePosting(id?: string) {
  const page = usePage()
  const send = useSend()
  const form = ref<typeof BLANK & Partial<PositionRecord>>({ ...BLANK })
  const isNegotiable = ref(false)
  /** How the answers that were picked here are written. */
  const picked = ref({ category: '', work: '', publish: '', pay: '' })

  const { settle, leave } = useInput(() => [form.value, isNegotiable.value])
  const record = useFormRecord(
    async () => (id ? posting(id) : BLANK),
    job => {
      isNegotiable.value = same(job.min_salary, 0) && same(job.max_salary, 0)
      form.value = { ...job, ...(isNegotiable.value && PAY) }
    },
  )

  const options = useReply(postingOptions)
  const categories = useReply(positionTree)
  const country = useReply(() => regions())
  const recruiting = useReply(() => regions('recruiting'))
  const verdict = useReply(certification)
  for (const answer of [options, categories, country, recruiting, verdict]) void answer.ask()

  // ---- where one works, and where the job is shown ----

  const { data: cityTree } = recruiting
  const { data: countryTree } = country
  /** The work city has no list of jobs: another one shows it. Who sends the job waits until that is known. */
  const isElsewhere = computed(() => {
    const { work_cityid, cityid } = form.value
    if (!picked.value.work) return Boolean(work_cityid) && !same(cityid, work_cityid)
    return cityTree.value !== undefined && !isRecruiting(cityTree.value, work_cityid)
  })
  const cities = computed(() => ({
    ...recruiting,
    data: cityTree.value && publishCities(cityTree.value, countryTree.value ?? [], form.value.work_cityid),
  }))

  const provinceOf = (cityid: string) => placeIn(countryTree.value ?? [], cityid)[0]?.id
  function workIn({ province, city, district, text }: Chosen) {
    const stays = isElsewhere.value && same(provinceOf(form.value.work_cityid), province.id)
    const areaid = district?.id ?? ''
    if (form.value.work_roadid && !same(form.value.work_areaid, areaid)) form.value.work_roadid = '0'
    Object.assign(form.value, { work_cityid: city.id, work_areaid: areaid })
    picked.value.work = text
    if (!stays || !isElsewhere.value) [form.value.cityid, picked.value.publish] = ['', '']
  }
  const publishIn = ({ city, text }: Chosen) => ([form.value.cityid, picked.value.publish] = [city.id, text])

  /** What stands there, as ids from the province down. */
  const places = computed(() => {
    const { work_cityid, work_areaid, cityid } = form.value
    return { work: [provinceOf(work_cityid) ?? '', work_cityid, work_areaid], publish: [provinceOf(cityid) ?? '', cityid] }
  })

  // ---- what the rows show ----

  /** The name of an answer that has a code; missing as long as nobody knows it. */
  const named = <T>(code: string, list: T | undefined, name: (list: T) => string) =>
    !code ? '' : list === undefined ? undefined : name(list)
  const placeText = (tree: PlaceNode[] | undefined, ...ids: string[]) =>
    named(ids[0]!, tree, tree => {
      const names = placeNames(tree, ...ids)
      return names.some(Boolean) ? names.join(' / ') : ''
    })
  const texts = computed(() => {
    const { education, experience, age, path, work_cityid, work_areaid, cityid, min_salary, max_salary, monthly_salary } = form.value
    return {
      education: named(education, options.data.value, ({ educations }) => textOf(education, educations)),
      experience: named(experience, options.data.value, ({ experiences }) => textOf(experience, experiences)),
      age: AGES[Number(age) - 1] ?? '',
      category: picked.value.category || named(path ?? '', categories.data.value, tree => categoryName(tree, path)),
      work: picked.value.work || placeText(countryTree.value, work_cityid, work_areaid),
      publish: picked.value.publish || placeText(cityTree.value, cityid),
      pay: picked.value.pay || payText(min_salary, max_salary, monthly_salary),
    }
  })

  function payFor(answer: string) {
    isNegotiable.value = false
    picked.value.pay = answer
    Object.assign(form.value, payIn(answer))
  }
  function negotiate(yes: boolean) {
    isNegotiable.value = yes
    if (yes) Object.assign(form.value, PAY)
    if (yes) picked.value.pay = ''
  }

  onShow(() => {
    const position = storage.take('postJobChooseItem')
    if (position?.id) [form.value.job_post_id, picked.value.category] = [String(position.id), position.allName ?? '']
    form.value.email = storage.take('postJobEmail') || form.value.email
  })

  // ---- sending ----

  const fields = () => {
    const { name, type, content, job_post_id, cityid, work_cityid, experience, education, age, number, email } = form.value
    return {
      name,
      type,
      content,
      job_post_id,
      work_cityid,
      ...(isElsewhere.value && { cityid }),
      experience,
      education,
      age,
      number,
      email,
    }
  }
  const { lacks, complete } = useRequired(() => ({ ...fields(), pay: isNegotiable.value || form.value.max_salary }))

  function isComplete() {
    const whole = complete()
    if (Object.keys(fields()).some(lacks)) toast('有必填项未填')
    else if (!checkEmail(form.value.email)) toast('邮箱格式有误')
    else if (!whole) toast('请选择薪资范围')
    else return true
  }

  /** The company has still to be proved. */
  const isNewcomer = computed(() => verdict.data.value?.status === CERTIFICATION.none)

  /** A job that is handed in stands among the others, one that was changed is under review. */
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
    isIt: ({ name }, job) => name === job.name,
  })

  async function post() {
    if (picked.value.work && !(await send(() => needed(recruiting)))) return
    if (!isComplete()) return
    const outcome = await send(async () => {
      const { status } = await needed(verdict)
      const { work_cityid, cityid } = form.value
      const job = {
        ...form.value,
        cityid: isElsewhere.value ? cityid : work_cityid,
        is_certified: Number(status === CERTIFICATION.certified),
      }
      return { status, ...(await handIn(job)) }
    }, '提交中')
    if (!outcome) return
    if (!outcome.done) {
      storage.set('createJob', 1) // it may be there all the same: the list below asks anew
      return toast(outcome.message)
    }
    settle()
    if (!id && outcome.status === CERTIFICATION.none) {
      await page.shown()
      return redirect('pages/life/companyCertification/renzhen/index')
    }
    toast(id ? '修改成功' : '添加成功', { icon: 'success' })
    if (id) storage.set('job_justChangeCityName', picked.value.work.split('-')[1] ?? '')
    storage.set('createJob', 1)
    return leave()
  }

  return {
    form,
    texts,
    isNegotiable,
    record,
    options,
    country,
    cities,
    places,
    isElsewhere,
    workIn,
    publishIn,
    payFor,
    negotiate,
    lacks,
    isNewcomer,
    post,
  }
}
