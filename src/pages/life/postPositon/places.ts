import { computed, reactive } from 'vue'
import { placeIn, regions, type PlaceNode } from '@/api/employer'
import type { PositionRecord } from '@/api/postings'
import { useReply } from '@/composables/reply'
import { same, type Id } from '@/util/records'

/** Whether a city has a job list. */
const isRecruiting = (recruiting: PlaceNode[], cityid: Id) => recruiting.some(({ sub }) => sub?.some(({ id }) => same(id, cityid)))

/**
 * If the city of a job has no job list, other cities can show the job: those of its province, or else all. Their districts aren't needed.
 */
export function publishCities(recruiting: PlaceNode[], country: PlaceNode[], workCity: Id): PlaceNode[] {
  const [province] = placeIn(country, workCity)
  const near = recruiting.filter(({ id }) => same(id, province?.id))
  return (near.length ? near : recruiting).map(node => ({ ...node, sub: node.sub?.map(({ id, cityname }) => ({ id, cityname })) }))
}

export type JobPlaces = Pick<PositionRecord, 'cityid' | 'work_cityid' | 'work_areaid'> & { work_roadid?: string }

/** The city where people work, and the city that shows the job. `<PlaceRows>` draws both. */
export function usePlaces(job: JobPlaces) {
  const country = useReply(() => regions())
  const recruiting = useReply(() => regions('recruiting'))
  void country.ask()
  void recruiting.ask()
  /** The names that the user has picked on this page. */
  const picked = reactive({ work: '', publish: '' })
  /**
   * The city of the work has no job list, so another city shows the job. This is known only once `recruiting` has loaded, so sending waits
   * for it.
   */
  const isElsewhere = computed(() => {
    const { work_cityid, cityid } = job
    if (!picked.work) return Boolean(work_cityid) && !same(cityid, work_cityid)
    return recruiting.data.value !== undefined && !isRecruiting(recruiting.data.value, work_cityid)
  })
  return { country, recruiting, picked, isElsewhere }
}
