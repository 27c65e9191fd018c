import { expect, test } from 'vitest'
import { positions } from '../content/jobs/trees.ts'
import { recruiting } from './cities.ts'
import { filters } from '../jobs/filters.ts'
import { companyWith, jobWith, marketOf, placeOfId, positionTree } from '../jobs/market.ts'
import { noticeArticle, noticesOf } from '../jobs/notices.ts'
import { jobs } from './jobs.ts'
import { placeOf } from './cities.ts'

const ask = (name: string, fields: Record<string, unknown>) => jobs[name]!(fields, undefined!) as any
const search = (fields: Record<string, unknown>) => ask('index.php getPosition', { citycode: 'sz', pagesize: 100, page: 1, ...fields }).list

test.each(recruiting)('$cityname has its own jobs, companies and notices, with every name put in', ({ citycode }) => {
  const place = placeOf(citycode)
  const { jobs, companies } = marketOf(place)
  expect([companies.length, jobs.length > 55]).toEqual([25, true])
  expect(JSON.stringify([jobs, companies, noticesOf(place), noticesOf(place).map(({ id }) => noticeArticle(id))])).not.toMatch(
    /undefined|NaN|\{[a-z]|\{\d/,
  )
  expect(jobs.map(({ id }) => jobWith(id))).toEqual(jobs)
  expect(placeOfId(companies[0]!.id)).toBe(place)
  expect(companyWith(jobs[0]!.com_id)?.com_name).toBe(jobs[0]!.com_name)
})

test('every filter finds something, and some pair of them nothing', () => {
  for (const [name, { options }] of Object.entries(filters)) {
    const found = Object.keys(options).map((_, at) => search({ [name]: at }).length)
    expect(Math.min(...found), name).toBeGreaterThan(0)
  }
  expect(search({ education: 5, welfare: 5 })).toEqual([])
})

test('every position of a job has its place in the tree, and every group has jobs', () => {
  expect(positionTree.map(({ name }) => name)).toEqual(Object.keys(positions))
  for (const { id, name } of positionTree) expect(search({ post_id: id }).length, name).toBeGreaterThan(0)
})

test('pages hold what they were asked for and go on without a gap', () => {
  const all = search({}).map(({ id }: { id: string }) => id)
  const pages = [1, 2, 3, 4, 5, 6, 7, 8].flatMap(page => search({ page, pagesize: 10 }).map(({ id }: { id: string }) => id))
  expect(pages).toEqual(all)
})
