import { computed } from 'vue'
import { changePart, lastReview, type PART } from '@/api/companyPage'
import { ownCompany, type OwnCompany } from '@/api/employer'
import { useSharedForm } from '@/components/form/colleagues'
import { useInput } from '@/components/form/filling'
import { wasDone } from '@/composables/send'
import { toast } from '@/platform'
import { agrees } from '@/util/modal'
import { recordOf } from '@/util/records'

interface Rules<T extends object> {
  type: (typeof PART)[keyof typeof PART]
  /** The input of the user. */
  form: T
  /** Reads the same fields from the company's record. */
  read: (company: OwnCompany) => T
  /** Fields that belong together, such as a city and its district. */
  pairs?: (keyof T)[][]
  /** Checks the input, and waits for running uploads. */
  ready: () => Promise<unknown>
  /** The fields to send. */
  fields: () => Record<string, unknown>
}

export type EditedPart = Pick<ReturnType<typeof usePart>, 'state' | 'reason' | 'save' | 'record'>

/**
 * One part of the company's page. Every change is reviewed before people see it. During the review, the part can't be changed. After a
 * refusal, the form shows the refused version, so that the employer can correct it.
 */
export function usePart<T extends object>({ type, form, read, pairs, ready, fields }: Rules<T>) {
  const { changed, settle } = useInput(() => form)

  async function load() {
    const [review, { company, message }] = await Promise.all([lastReview(type), ownCompany()])
    if (!company) throw new Error(message || 'the company has not come')
    return { review, company: recordOf({ ...company, ...review.change }, company) }
  }
  const shared = useSharedForm({ form, load, valuesOf: ({ company }) => read(company), pairs, words: '保存中' })
  const { record } = shared

  const review = computed(() => record.data.value?.review)
  const state = computed(() => (review.value?.status === 'refused' && changed.value ? 'passed' : review.value?.status))

  async function save() {
    if (!(await ready())) return
    const question = { title: '提示', concent: '保存的信息需要审核后才能发布，是否确认保存', cancelVal: '取消', confirmVal: '确认' }
    if (!(await agrees(question))) return
    if (!wasDone(await shared.save(() => changePart({ type, ...fields() })))) return
    settle()
    toast('保存成功！', { icon: 'success' })
    void record.ask()
  }

  return { record, state, reason: computed(() => review.value?.reason ?? ''), save }
}
