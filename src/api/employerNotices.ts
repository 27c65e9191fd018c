import { mustList } from '@/util/records'
import { outcomeOf } from './ask'
import { askAsEmployer, employerRecord } from './employer'

/** A message of the service to an employer. */
export interface EmployerNotice {
  id: string
  title: string
  content: string
  /** When it was written, in Unix seconds; 0 if unknown. */
  created_at: number
  /** "0" until it has been read. */
  read: string
}

/** The request that marks a notice as read. Until it ends, the service counts the notice as unread, so `employerNotices` waits. */
let marking: Promise<unknown> | undefined

export async function employerNotices() {
  await marking
  const { list, not_read } = await employerRecord('notice', {}, { list: undefined as unknown, not_read: 0 })
  return { notices: mustList<EmployerNotice>(list, { id: '', title: '', content: '', created_at: 0, read: '1' }), unread: not_read }
}

export const readNotice = (notice_id: string) => (marking = outcomeOf(askAsEmployer('notice_read', { notice_id }, 'POST')))
