import { computed, reactive, ref } from 'vue'
import { companyWords, isNameFree, placeNames, regions, type CompanyForm, type OwnCompany } from '@/api/employer'
import { industries, tradeIn } from '@/api/recruiting'
import { useLongest, useRequired } from '@/components/form/filling'
import { needed, useReply } from '@/composables/reply'
import type { useSend } from '@/composables/send'
import { onShow, storage, toast, usePage } from '@/platform'

export const tell = (message: string) => toast(message, { duration: 3000 })

/** The required fields of the first step, and the toast for each empty one. The first one in this order counts. */
const MISSING: [name: keyof CompanyForm, message: string][] = [
  ['com_name', '请填写企业全称'],
  ['abbreviation', '请填写企业简称'],
  ['nature', '请选择企业性质'],
  ['scale', '请选择企业规模'],
  ['industry_id', '请选择行业领域'],
  ['com_addr_text', '请选择企业所在地'],
]

/** Checks whether a company's name is free. `onFile` is the name that the service has stored, if there is one. */
function useName(com: CompanyForm) {
  const page = usePage()
  const onFile = ref<string>()
  let checked: { name: string; free: Promise<boolean> } | undefined
  /** If the check fails, the next call asks again. */
  async function isFree(name: string) {
    if (name === onFile.value) return true
    const mine = checked?.name === name ? checked : (checked = { name, free: isNameFree(name) })
    return mine.free.catch(failure => {
      if (checked === mine) checked = undefined
      throw failure
    })
  }
  let pause: ReturnType<typeof setTimeout> | undefined
  function typed() {
    clearTimeout(pause)
    const name = com.com_name
    if (!name) return
    pause = page.after(500, async () => {
      const free = await page.live(isFree(name)).catch(() => undefined)
      if (free === false && name === com.com_name) tell('该企业已经认证过')
    })
  }
  return { onFile, isFree, typed }
}

/** The first step of the certification: the company's name, size, trade and place. */
export function useCompany(send: ReturnType<typeof useSend>) {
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
  const name = useName(com)
  useLongest(com, 'abbreviation', 10, '公司简称最多10个字')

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

  const city = computed(() => placeNames(tree.data.value ?? [], com.cityid)[1]!)
  /** The service stores the place only by its ids. Its name comes with the regions. */
  function namePlace() {
    if (tree.data.value && com.cityid && !com.com_addr_text)
      com.com_addr_text = placeNames(tree.data.value, com.cityid, com.areaid).join('/')
  }

  function fill({ com_name, abbreviation, nature, scale, cityid, areaid, industry_id }: OwnCompany) {
    name.onFile.value = com_name
    Object.assign(com, { com_name, abbreviation, nature, scale, cityid, areaid, industry_id })
    namePlace()
  }

  const { lacks, complete } = useRequired(() => Object.fromEntries(MISSING.map(([name]) => [name, com[name]])))

  /** Whether the user can go on to the next step. If not, a toast says why. */
  async function isReady() {
    if (com.cityid && !com.com_addr_text && !(await send(() => needed(tree)))) return
    if (!complete()) return tell(MISSING.find(([name]) => lacks(name))![1])
    const free = await send(async () => ({ is: await name.isFree(com.com_name) }))
    if (free && !free.is) tell('该企业已经认证过，请重新输入企业全称')
    return free?.is
  }

  return { com, name, words, tree, trade, city, lacks, fill, isReady }
}
