import { ref } from 'vue'
import { certification, CERTIFICATION, ownCompany, storeCompany, updateCompany, type OwnCompany } from '@/api/employer'
import { useFormRecord, useInput } from '@/components/form/filling'
import { useSend } from '@/composables/send'
import { onBackPress, redirect, usePage } from '@/platform'
import { tell, useCompany } from './company'
import { isKept, usePapers } from './papers'

/**
 * The certification of a company, in three steps. Each step is saved when the user goes on. With `fromStart`, the user begins at the first
 * step again, because the papers were refused.
 */
export function useCertification(fromStart: boolean) {
  const page = usePage()
  const send = useSend()
  const company = useCompany(send)
  const proof = usePapers(send)
  const { com, name } = company
  const step = ref(1)
  /** The step at which this visit began. */
  const first = ref(1)
  const leadsBack = () => step.value > first.value
  function go(to: number) {
    step.value = to
    page.scrollTo(0)
  }

  /** All answers of the user. The place's name isn't one: it follows from its ids. */
  const answers = () => [
    { ...com, com_addr_text: '' },
    proof.mail,
    Object.values(proof.papers).map(({ all }) => all.value.map(({ src }) => src)),
  ]
  const { settle } = useInput(answers, { asks: changed => changed && !leadsBack() })
  onBackPress(() => {
    if (!leadsBack()) return
    go(step.value - 1)
    return true
  })

  function fill(record: OwnCompany) {
    company.fill(record)
    proof.fill(record)
    if (!fromStart) step.value = first.value = isKept(record.id_card) || isKept(record.business_license) ? 3 : 2
  }
  const record = useFormRecord(ownCompany, ({ company, message }) => (company ? fill(company) : message && tell(message)))

  /** Saves the form, and with `more` also the papers of the step. Returns whether it was saved. */
  async function keep(more: Record<string, unknown> = {}) {
    const sent = { ...com }
    const isNew = name.onFile.value === undefined
    const reply = await send(() => (isNew ? storeCompany(sent) : updateCompany({ ...sent, ...more })), '提交中')
    if (reply?.done) {
      name.onFile.value = sent.com_name
      settle()
      return true
    }
    tell(reply?.message ?? '')
    if (isNew && reply?.message && !reply.unsure) await lookForCompany()
    return false
  }

  /** A colleague may have entered the company after this form was opened. Then the form goes on with that record. */
  async function lookForCompany() {
    const found = await send(ownCompany)
    if (!found?.company) return
    fill(found.company)
    settle()
  }

  async function submit() {
    const papers = await proof.proof()
    if (!papers || !(await keep(papers))) return
    const review = await send(() => certification().catch(() => undefined), '提交中')
    await page.shown()
    void redirect('pages/life/companyCertification/result/index', {
      status: review?.status === CERTIFICATION.refused ? CERTIFICATION.refused : CERTIFICATION.review,
    })
  }

  async function next() {
    const at = step.value
    if (at === 3) return submit()
    const papers = at === 1 ? (await company.isReady()) && {} : await proof.identity()
    if (papers && (await keep(papers))) go(at + 1)
  }

  return { company, proof, record, step, go, next }
}
