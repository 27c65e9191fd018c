import { deliveries, type DeliveryRecord } from '@/api/applications'
import { useList } from '@/composables/reply'
import { momentText, timestamp } from '@/util/time'

const SIZE = 10

/** The applications of a seeker in one state, 0 for all, ten by ten. */
export function useRecords(me: { id: string }, status: () => 0 | 1 | 2) {
  let asked = 0
  let count = 0
  const list = useList(
    () => ({ id: me.id, status: status() }),
    async ({ id, status }, page) => {
      if (!id) return []
      const reply = await deliveries(status, page)
      asked = page * SIZE
      count = reply.count
      return reply.rows
    },
    { ended: () => asked >= count },
  )
  void list.restart()
  return list
}

/** The day of an application. */
export const dayOf = ({ created_at }: DeliveryRecord) => momentText(timestamp(created_at, 'Y-M-D'))
