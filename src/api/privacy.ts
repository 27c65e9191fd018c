import { counted, mustList, type Id } from '@/util/records'
import { outcomeOf } from './ask'
import { removal, verified } from './lost'
import { askAsSeeker, ownRecord } from './seeker'

/** Whether the resume is hidden from recruiters. */
export async function isResumeHidden() {
  const { is_hidden } = await ownRecord('resume_is_hidden', {}, { is_hidden: '' })
  return is_hidden === '1'
}
export const hideResume = (hidden: boolean) => outcomeOf(askAsSeeker('resume_hidden', { is_hidden: hidden ? '1' : '0' }, 'POST'))

/** A company that can't see the seeker's resume. `id` is the id of the block, not of the company. */
export interface BlockedCompany {
  id: string
  com_name: string
}

async function blocks(page: number, page_size: number) {
  const { data, count } = await ownRecord('shield_com_list', { page, page_size }, { data: undefined as unknown, count: 0 })
  return counted(mustList<BlockedCompany>(data, { id: '', com_name: '' }), count)
}
export const BLOCKED_PAGE = 20
export const blockedCompanies = (page: number) => blocks(page, BLOCKED_PAGE)

export interface FoundCompany {
  com_name: string
  /** Its short name; some have none. */
  abbreviation: string
  /** The id of the block; empty if the company isn't blocked. */
  shield_id: string
}

export async function findCompanies(keyword: string) {
  const { data } = await askAsSeeker('search_shield_com', { keyword })
  return mustList<FoundCompany>(data, { com_name: '', abbreviation: '', shield_id: '' })
}

async function notBlocked(names: string[]) {
  const blocked = await blocks(1, 1000)
  return names.filter(name => !blocked.some(({ com_name }) => com_name === name))
}
/** Blocks companies. It skips those that are blocked already, for example because an earlier answer got lost. */
export const blockCompanies = verified(
  (names: string[]) =>
    outcomeOf<{ state: Id }>(
      notBlocked(names).then(async others =>
        others.length ? askAsSeeker('shield_com', { com_name_string: others.join('.') }, 'POST') : { state: 1 },
      ),
    ),
  async names => !(await notBlocked(names)).length,
)
export const unblockCompany = removal(
  (id: string) => outcomeOf(askAsSeeker('unbind_shield_com', { id }, 'POST')),
  () => blocks(1, 1000),
)
