import { listOf, recordOf } from '@/util/records'
import { outcomeOf } from './ask'
import { askAsEmployer, employerRecord, type OwnCompany } from './employer'
import { verified } from './lost'

/** The parts of a company's page; each is reviewed on its own. */
export const PART = { base: 1, introduction: 2, photos: 3 }
type Part = (typeof PART)[keyof typeof PART]

/** The state of a part's last change. */
interface Review {
  status: 'review' | 'passed' | 'refused'
  /** The changed fields, if they are under review or were refused. Photos are in `qy_img`, by their addresses. */
  change?: Partial<OwnCompany>
  reason: string
}

const STATES: Record<string, Review['status']> = { 1: 'review', 3: 'refused' }

export async function lastReview(type: Part): Promise<Review> {
  const {
    status,
    info,
    audit_description: reason,
  } = await employerRecord('view_info_audit', { type }, { status: '', info: undefined as unknown, audit_description: '' })
  if (!info || !STATES[status]) return { status: 'passed', reason: '' }
  const change =
    type === PART.photos ? { qy_img: listOf(info, { url: '' }).map(({ url }) => url) } : recordOf<Partial<OwnCompany>>(info, {})
  return { status: STATES[status], change, reason }
}

/** Sends a changed part to the review. Until the review ends, the part can't be changed again. */
export const changePart = verified(
  (change: { type: Part; [field: string]: unknown }) => outcomeOf(askAsEmployer('info_audit', change, 'POST')),
  async ({ type, ...sent }) => {
    const { status, change = {} } = await lastReview(type)
    const { com_yytime: _hours, ...kept } = change // the service returns the working hours in another format
    const values = [...Object.values(sent), '']
    const isOurs = Object.values(kept).every(value => [value].flat().every(one => values.includes(one)))
    return status === 'review' && isOurs
  },
)
