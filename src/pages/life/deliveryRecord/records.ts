import { deliveries, type DeliveryRecord } from '@/api/applications'
import { useList } from '@/composables/reply'
import { momentText, timestamp } from '@/util/time'

const SIZE = 10

/** Loads a seeker's applications. `status` is their state; 0 is for all. */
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

export const dayOf = ({ created_at }: DeliveryRecord) => momentText(timestamp(created_at, 'Y-M-D'))
