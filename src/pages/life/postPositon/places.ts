import { computed, reactive } from 'vue'
import { placeIn, regions, type PlaceNode } from '@/api/employer'
import type { PositionRecord } from '@/api/postings'
import { useReply } from '@/composables/reply'
import { same, type Id } from '@/util/records'

/** Whether jobs are offered in a city. */
const isRecruiting = (recruiting: PlaceNode[], cityid: Id) => recruiting.some(({ sub }) => sub?.some(({ id }) => same(id, cityid)))

/**
 * In which cities a job can be shown whose own city has no list of jobs: those of its province, else all of them.
 * Their districts don't matter.
 */
export function publishCities(recruiting: PlaceNode[], country: PlaceNode[], workCity: Id): PlaceNode[] {
  const [province] = placeIn(country, workCity)
  const near = recruiting.filter(({ id }) => same(id, province?.id))
  return (near.length ? near : recruiting).map(node => ({ ...node, sub: node.sub?.map(({ id, cityname }) => ({ id, cityname })) }))
}

export type JobPlaces = Pick<PositionRecord, 'cityid' | 'work_cityid' | 'work_areaid'> & { work_roadid?: string }

/** Where one works, and where the job is shown; `<PlaceRows>` asks for both. */
export function usePlaces(job: JobPlaces) {
  const country = useReply(() => regions())
  const recruiting = useReply(() => regions('recruiting'))
  void country.ask()
  void recruiting.ask()
  /** As they were picked here. */
  const picked = reactive({ work: '', publish: '' })
  /** The work city has no list of jobs: another one shows it. Who sends the job waits until that is known. */
  const isElsewhere = computed(() => {
    const { work_cityid, cityid } = job
    if (!picked.work) return Boolean(work_cityid) && !same(cityid, work_cityid)
    return recruiting.data.value !== undefined && !isRecruiting(recruiting.data.value, work_cityid)
  })
  return { country, recruiting, picked, isElsewhere }
}
