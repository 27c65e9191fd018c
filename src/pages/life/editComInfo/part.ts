import { computed } from 'vue'
import { changePart, lastReview, type PART } from '@/api/companyPage'
import { ownCompany, type OwnCompany } from '@/api/employer'
import { useFormRecord, useInput } from '@/components/form/filling'
import { useSend, wasDone } from '@/composables/page'
import { toast } from '@/platform'
import { agrees } from '@/util/modal'
import { recordOf } from '@/util/records'

interface Rules {
  type: (typeof PART)[keyof typeof PART]
  /** What the user changes, as it stands. */
  form: () => unknown
  fill: (company: OwnCompany) => void
  /** What is handed in; nothing when something is still missing. */
  fields: () => Promise<Record<string, unknown> | undefined>
}

export type EditedPart = Pick<ReturnType<typeof usePart>, 'state' | 'reason' | 'save' | 'record'>

/**
 * One part of the company's page. What the user changes is reviewed first; until then nothing more can be changed, and what was
 * refused stands there to be mended.
 */
export function usePart({ type, form, fill, fields }: Rules) {
  const send = useSend()
  const { changed, settle } = useInput(form)

  async function read() {
    const [review, { company, message }] = await Promise.all([lastReview(type), ownCompany()])
    if (!company) throw new Error(message || 'the company has not come')
    return { review, company: recordOf({ ...company, ...review.change }, company) }
  }
  const record = useFormRecord(read, ({ company }) => fill(company))

  const review = computed(() => record.data.value?.review)
  const state = computed(() => (review.value?.status === 'refused' && changed.value ? 'passed' : review.value?.status))

  async function save() {
    const sent = await fields()
    if (!sent) return
    const question = { title: '提示', concent: '保存的信息需要审核后才能发布，是否确认保存', cancelVal: '取消', confirmVal: '确认' }
    if (!(await agrees(question))) return
    if (!wasDone(await send(() => changePart({ type, ...sent }), '保存中'))) return
    settle()
    toast('保存成功！', { icon: 'success' })
    void record.ask()
  }

  return { record, state, reason: computed(() => review.value?.reason ?? ''), save }
}
