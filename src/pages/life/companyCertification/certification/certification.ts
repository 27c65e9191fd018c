import { computed, reactive, ref } from 'vue'
import {
  companyWords,
  consultantCode,
  isNameFree,
  ownCompany,
  placeNames,
  regions,
  storeCompany,
  updateCompany,
  type CompanyForm,
  type OwnCompany,
} from '@/api/employer'
import { industries, tradeIn } from '@/api/recruiting'
import { useFormRecord, useInput, useLongest, useRequired } from '@/components/form/filling'
import { useLayer, useSend } from '@/composables/page'
import { needed, useReply } from '@/composables/reply'
import { useUploads } from '@/composables/uploads'
import { onShow, storage, toast, usePage } from '@/platform'
import { sendFile } from '@/util/request'

const say = (message: string) => toast(message, { duration: 3000 })

/** The answers of the first step, in the order in which they are missed. */
const MISSING: [name: keyof CompanyForm, message: string][] = [
  ['com_name', '请填写企业全称'],
  ['abbreviation', '请填写企业简称'],
  ['nature', '请选择企业性质'],
  ['scale', '请选择企业规模'],
  ['industry_id', '请选择行业领域'],
  ['com_addr_text', '请选择企业所在地'],
]

/** A paper as the service keeps it; a record may hold the word "undefined" for none. */
const isKept = (reference: string) => Boolean(reference) && reference !== 'undefined'

const usePaper = () => useUploads({ megabytes: 10, send: (file, progress) => sendFile(file, progress, { is_qy: 1 }) })

export type Certification = ReturnType<typeof useCertification>

/** A company proves itself in three steps; each is kept when it is left. `fromStart`: the papers were refused and are gone through again. */
export function useCertification(fromStart: boolean) {
  const page = usePage()
  const send = useSend()
  const step = ref(1)
  /** Where this visit began. */
  const first = ref(1)
  const com = reactive<CompanyForm>({
    com_name: '',
    abbreviation: '',
    nature: '',
    scale: '',
    industry_id: '',
    com_addr_text: '',
    cityid: '',
    areaid: '',
  })
  const papers = { idCardFir: usePaper(), idCardSec: usePaper(), yingye: usePaper(), entrust: usePaper() }
  /** An address of the company's own, and the code that was sent there. */
  const mail = reactive({ address: '', code: '' })
  /** What the user has answered, without the names that follow from it. */
  const { settle } = useInput(() => [
    { ...com, com_addr_text: '' },
    mail,
    Object.values(papers).map(({ all }) => all.value.map(({ src }) => src)),
  ])
  useLongest(com, 'abbreviation', 10, '公司简称最多10个字')

  // ---- what the pickers offer ----

  const words = useReply(companyWords)
  const tree = useReply(() => regions(), { follow: namePlace })
  const trades = useReply(industries)
  for (const list of [words, tree, trades]) void list.ask()
  const trade = computed(() => tradeIn(trades.data.value, com.industry_id))

  storage.setAll({ station_city_flag: false, com_city_flag: false, industry_flag: false })
  onShow(() => {
    const found = storage.take('industry_flag') && storage.get('qy_industry')
    if (found) com.industry_id = String(found.industry_id)
  })

  // ---- what is on file ----

  /** The company's name on file; nothing before the first step was kept. */
  const baseName = ref<string>()

  function fill(record: OwnCompany) {
    baseName.value = record.com_name
    const { com_name, abbreviation, nature, scale, cityid, areaid, industry_id } = record
    Object.assign(com, { com_name, abbreviation, nature, scale, cityid, areaid, industry_id })
    const put = (paper: keyof typeof papers, url: string, src: string) => isKept(url) && papers[paper].begin([{ url, src }])
    if (isKept(record.id_card)) {
      put('idCardFir', record.id_card_back, record.id_card_back_url)
      put('idCardSec', record.id_card, record.id_card_url)
    }
    if (isKept(record.business_license)) {
      put('yingye', record.business_license, record.business_license_url)
      put('entrust', record.proxy_img, record.proxy_img_url)
    }
    namePlace()
    if (!fromStart) step.value = first.value = isKept(record.id_card) || isKept(record.business_license) ? 3 : 2
  }

  const record = useFormRecord(ownCompany, ({ company, message }) => (company ? fill(company) : message && say(message)))

  const city = computed(() => placeNames(tree.data.value ?? [], com.cityid)[1]!)
  /** A place on file has no name before the regions are there. */
  function namePlace() {
    if (tree.data.value && com.cityid && !com.com_addr_text)
      com.com_addr_text = placeNames(tree.data.value, com.cityid, com.areaid).join('/')
  }
  const consultant = useReply(() => city.value, consultantCode)
  void consultant.ask()

  // ---- the company's name must not be taken ----

  let checked: { name: string; free: Promise<boolean> } | undefined
  /** Where the service hasn't said, the next question asks again. */
  async function isFree(name: string) {
    if (name === baseName.value) return true
    const mine = checked?.name === name ? checked : (checked = { name, free: isNameFree(name) })
    return mine.free.catch(failure => {
      if (checked === mine) checked = undefined
      throw failure
    })
  }
  let pause: ReturnType<typeof setTimeout> | undefined
  function nameTyped() {
    clearTimeout(pause)
    const name = com.com_name
    if (!name) return
    pause = page.after(500, async () => {
      const free = await page.live(isFree(name)).catch(() => undefined)
      if (free === false && name === com.com_name) say('该企业已经认证过')
    })
  }

  // ---- from one step to the next ----

  function go(to: number) {
    step.value = to
    page.scrollTo(0)
  }
  useLayer(computed({ get: () => step.value > first.value, set: () => go(step.value - 1) }))

  /** Keeps what the form says, with the papers of the step; tells whether it is on file. */
  async function keep(more: Record<string, unknown> = {}, by?: Parameters<typeof updateCompany>[1]) {
    const sent = { ...com }
    const reply = await send(() => (baseName.value === undefined ? storeCompany(sent) : updateCompany({ ...sent, ...more }, by)), '提交中')
    if (reply?.done) {
      baseName.value = sent.com_name
      settle()
    } else say(reply?.message ?? '')
    return Boolean(reply?.done)
  }

  /** Whether these papers are there. Pictures on their way are waited for; the user hears what is missing. */
  async function have(needed: [paper: keyof typeof papers, missing: string][]) {
    for (const [paper, missing] of needed) {
      const { all, arrived } = papers[paper]
      if (!all.value.length) say(missing)
      else if (await send(arrived, '上传中')) continue
      return false
    }
    return true
  }

  const { lacks, complete } = useRequired(() => Object.fromEntries(MISSING.map(([name]) => [name, com[name]])))

  async function keepCompany() {
    if (com.cityid && !com.com_addr_text && !(await send(() => needed(tree)))) return
    if (!complete()) return say(MISSING.find(([name]) => lacks(name))![1])
    const free = await send(async () => ({ is: await isFree(com.com_name) }))
    if (!free) return
    if (!free.is) return say('该企业已经认证过，请重新输入企业全称')
    if (await keep()) go(2)
  }

  const referenceOf = (paper: keyof typeof papers) => papers[paper].all.value[0]?.url ?? ''
  const identity = () => ({ id_card_back: referenceOf('idCardFir'), id_card: referenceOf('idCardSec') })

  async function keepIdentity() {
    const missing = '请上传企业经办人身份证'
    if (
      (await have([
        ['idCardFir', missing],
        ['idCardSec', missing],
      ])) &&
      (await keep(identity()))
    )
      go(3)
  }

  return {
    step,
    go,
    com,
    mail,
    papers,
    words,
    tree,
    trade,
    record,
    city,
    consultant,
    lacks,
    nameTyped,
    keepCompany,
    keepIdentity,
    identity,
    referenceOf,
    have,
    keep,
    say,
  }
}
