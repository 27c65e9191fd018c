import type { FoundCompany } from '../../src/api/privacy.ts'
import { same } from '../../src/util/records.ts'
import { ok, pageOf, refused, type Answers } from '../answer.ts'
import { marketOf } from '../jobs/market.ts'
import { resumeOf } from '../jobs/onlineResume.ts'
import { seekerOf } from '../jobs/seekers.ts'
import { placeOf, recruiting } from '../places/cities.ts'
import { says } from '../says.ts'
import { drop } from '../state.ts'
import { withSession, type User } from '../users.ts'

/** The maximum number of results. */
const MOST = 45

/** The companies that a user can block: those already blocked, those in the resume, and those of the market. */
function companiesFor(user: User) {
  const own = [...seekerOf(user).blocked, ...resumeOf(user).resume_work]
  const market = recruiting.flatMap(({ citycode }) => marketOf(placeOf(citycode)).companies)
  const shortNames = new Map(market.map(({ com_name, abbreviation }) => [com_name, abbreviation]))
  return [...new Set([...own, ...market].map(({ com_name = '' }) => com_name))].map(com_name => ({
    com_name,
    abbreviation: shortNames.get(com_name) ?? '',
  }))
}

const RECRUITING = 'qywx/recruitment.php'

export const privacy: Answers = {
  [`${RECRUITING} resume_is_hidden`]: withSession(user => ok({ is_hidden: seekerOf(user).hidden ? '1' : '0' })),
  [`${RECRUITING} resume_hidden`]: withSession((user, { is_hidden }) => {
    seekerOf(user).hidden = same(is_hidden, 1)
    return ok([])
  }),
  [`${RECRUITING} shield_com_list`]: withSession((user, { page, page_size }) => {
    const { blocked } = seekerOf(user)
    return ok({ data: pageOf(blocked, page, page_size), count: blocked.length })
  }),
  [`${RECRUITING} search_shield_com`]: withSession((user, { keyword }) => {
    const { blocked } = seekerOf(user)
    const found = companiesFor(user)
      .filter(({ com_name, abbreviation }) => says(keyword, com_name, abbreviation))
      .slice(0, MOST)
    return ok(
      found.map(({ com_name, abbreviation }): FoundCompany => ({
        com_name,
        abbreviation,
        shield_id: blocked.find(one => one.com_name === com_name)?.id ?? '',
      })),
    )
  }),
  [`${RECRUITING} shield_com`]: withSession((user, { com_name_string }) => {
    const { blocked } = seekerOf(user)
    const names = companiesFor(user).flatMap(({ com_name }) => (String(com_name_string).split('.').includes(com_name) ? com_name : []))
    if (!names.length) return refused('没有找到这家公司')
    for (const com_name of names) {
      if (!blocked.some(one => one.com_name === com_name))
        blocked.unshift({ id: String(Math.max(0, ...blocked.map(({ id }) => Number(id))) + 1), com_name })
    }
    return ok([])
  }),
  [`${RECRUITING} unbind_shield_com`]: withSession((user, { id }) =>
    drop(seekerOf(user).blocked, id) ? ok([]) : refused('这家公司已经解除屏蔽'),
  ),
}
