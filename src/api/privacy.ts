import { counted, mustList } from '@/util/records'
import { outcomeOf } from './ask'
import { askAsSeeker, ownRecord } from './seeker'

/** Whether recruiters don't see the resume. */
export async function isResumeHidden() {
  const { is_hidden } = await ownRecord('resume_is_hidden', {}, { is_hidden: '' })
  return is_hidden === '1'
}
export const hideResume = (hidden: boolean) => outcomeOf(askAsSeeker('resume_hidden', { is_hidden: hidden ? '1' : '0' }, 'POST'))

/** A company that doesn't see the seeker's resume. The id is that of the block. */
export interface BlockedCompany {
  id: string
  com_name: string
}

export const BLOCKED_PAGE = 20
export async function blockedCompanies(page: number) {
  const { data, count } = await ownRecord('shield_com_list', { page, page_size: BLOCKED_PAGE }, { data: undefined as unknown, count: 0 })
  return counted(mustList<BlockedCompany>(data, { id: '', com_name: '' }), count)
}

export interface FoundCompany {
  com_name: string
  /** Its short name; some have none. */
  abbreviation: string
  /** The id of the block; empty as long as the company isn't blocked. */
  shield_id: string
}

export async function findCompanies(keyword: string) {
  const { data } = await askAsSeeker('search_shield_com', { keyword })
  return mustList<FoundCompany>(data, { com_name: '', abbreviation: '', shield_id: '' })
}

export const blockCompanies = (names: string[]) => outcomeOf(askAsSeeker('shield_com', { com_name_string: names.join('.') }, 'POST'))
export const unblockCompany = (id: string) => outcomeOf(askAsSeeker('unbind_shield_com', { id }, 'POST'))
