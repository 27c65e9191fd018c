import { placeIn, type PlaceNode } from '@/api/employer'
import { same, type Id } from '@/util/records'

/** Whether jobs are offered in a city. */
export const isRecruiting = (recruiting: PlaceNode[], cityid: Id) => recruiting.some(({ sub }) => sub?.some(({ id }) => same(id, cityid)))

/**
 * In which cities a job can be shown whose own city has no list of jobs: those of its province, else all of them.
 * Their districts don't matter.
 */
export function publishCities(recruiting: PlaceNode[], country: PlaceNode[], workCity: Id): PlaceNode[] {
  const [province] = placeIn(country, workCity)
  const near = recruiting.filter(({ id }) => same(id, province?.id))
  return (near.length ? near : recruiting).map(node => ({ ...node, sub: node.sub?.map(({ id, cityname }) => ({ id, cityname })) }))
}
