import { computed, ref, watch } from 'vue'
import { articleContent } from '@/api/articles'
import { claimCode, company, companyJobs, companyNotices, countCompany, type CompanyRecord } from '@/api/companies'
import { selectedJobs } from '@/api/jobs'
import { useCityList, useCityReply, type PageCity } from '@/composables/pageCity'
import { useReply } from '@/composables/reply'
import { onLoad, onShow, statistics, toast, usePage } from '@/platform'
import { same } from '@/util/records'

const [DETAILS, NOTICES, JOBS] = ['企业详情', '公告', '职位'] as const
type Tab = typeof DETAILS | typeof NOTICES | typeof JOBS

/** Loads a company with its notices and jobs. Only the requests that need the company's record wait for it. */
export function useCompany(place: PageCity) {
  const { id = '', infotab_id, fromQyCenter } = usePage().query
  /** The employer is looking at the company's own page. */
  const own = Boolean(fromQyCenter)

  const record = useReply(async () => (await company(id)) ?? null)
  const found = computed(() => record.data.value)
  watch(found, company => company && reportSeen(company), { once: true })
  const notices = useCityReply(place, 'code', citycode => companyNotices(citycode, id))
  const total = ref(0)
  const jobs = useCityList(place, 'code', async (citycode, _, page) => {
    const rows = await companyJobs(citycode, id, page)
    total.value = rows.count
    // The page shows the company already, so the job rows don't repeat it.
    return rows.map(job => ({ ...job, com_name: '', abbreviation: '', financing: '', scale: '' }))
  })
  const others = useCityReply(
    place,
    'code',
    (citycode, industry_id) =>
      industry_id ? selectedJobs(citycode, { pagesize: 8, hot: 'hot', hot_number: 8, shield_com_id: id, industry_id }) : [],
    { key: () => found.value?.industry_id },
  )
  /** The QR code with which an employer asks for this page, if nobody manages it yet. */
  const claim = useReply(
    () => found.value?.com_hangye,
    async kind => (kind && kind !== '2' ? claimCode(await place.name()) : ''),
  )
  watch(claim.error, error => error && toast('获取企微二维码错误'))

  const reportSeen = ({ com_name }: CompanyRecord) =>
    place.code().then(
      zhaopin_citycode => statistics.report('zhaopin_company_click', { jobdetail_comname: com_name, company_id: id, zhaopin_citycode }),
      () => {},
    )

  // ---- tabs ----

  const tabs = computed<Tab[]>(() => (own ? [DETAILS] : notices.data.value?.length === 0 ? [DETAILS, JOBS] : [DETAILS, NOTICES, JOBS]))
  const chosen = ref<Tab>(infotab_id ? NOTICES : DETAILS)
  const tab = computed(() => (tabs.value.includes(chosen.value) ? chosen.value : tabs.value.at(-1)!))

  // ---- the notice that is shown ----

  const shownNotice = computed(() => notices.data.value?.find(notice => same(notice.id, infotab_id)) ?? notices.data.value?.[0])
  const otherNotices = computed(() => notices.data.value?.filter(notice => notice !== shownNotice.value).slice(0, 10) ?? [])
  const notice = useCityReply(place, 'code', (city, id) => (id ? articleContent({ id, type: 'article', city }) : undefined), {
    key: () => shownNotice.value?.id,
  })

  onLoad(() => {
    for (const { ask } of [record, notices, notice, others, claim]) void ask()
    void jobs.restart()
    countCompany(id)
  })
  // Employers come back from the forms that change this page.
  onShow(() => own && record.renew())

  return { id, own, record, notices, jobs, total, others, claim, tabs, tab, chosen, notice, otherNotices }
}

export type Company = ReturnType<typeof useCompany>
