import { counted, mustList, same } from '@/util/records'
import { askAsSeeker, ownRecord } from './seeker'

/** Whether recruiters don't see the resume. */
export async function isResumeHidden() {
  const { is_hidden } = await ownRecord('resume_is_hidden', {}, { is_hidden: '' })
  return same(is_hidden, 1)
}
export const hideResume = (hidden: boolean) => askAsSeeker('resume_hidden', { is_hidden: hidden ? '1' : '0' }, 'POST')

/** A company that doesn't see the seeker's resume. The id is that of the block. */
export interface BlockedCompany {
  id: string
  com_name: string
}

export const BLOCKED_PAGE = 20
export async function blockedCompanies(page: number) {
  const { data, count } = await ownRecord(
    'shield_com_list',
    { page, page_size: BLOCKED_PAGE },
    { data: [{ id: '', com_name: '' }] as BlockedCompany[], count: 0 },
  )
  return counted(data, count)
}

export interface FoundCompany {
  com_name: string
  /** Its short name; some have none. */
  abbreviation: string
  /** The id of the block; empty as long as the company isn't blocked. */
  shield_id: string
}

export async function findCompanies(keyword: string) {
  const reply = await askAsSeeker('search_shield_com', { keyword })
  return mustList<FoundCompany>(same(reply?.state, 1) ? reply.data : undefined, { com_name: '', abbreviation: '', shield_id: '' })
}

export const blockCompanies = (names: string[]) => askAsSeeker('shield_com', { com_name_string: names.join('.') }, 'POST')
export const unblockCompany = (id: string) => askAsSeeker('unbind_shield_com', { id }, 'POST')
