import { computed, ref } from 'vue'
import type { PositionRecord } from '@/api/postings'
import { positionTree, type Category } from '@/api/recruiting'
import { useReply } from '@/composables/reply'
import { onShow, storage } from '@/platform'
import { same } from '@/util/records'

/** The names of a position and of the categories above it: "技术/后端开发/Java". */
function categoryName(tree: Category[], path: string) {
  let level: Category[] | undefined = tree
  const names = path.split('-').map(wanted => {
    const node: Category | undefined = level?.find(({ id }) => same(id, wanted))
    level = node?.sub
    return node?.name ?? ''
  })
  return names.some(Boolean) ? names.join('/') : ''
}

/** The name of a job's category. The user picks it on another page. */
export function useCategory(job: Pick<PositionRecord, 'job_post_id'> & { path?: string }) {
  const tree = useReply(positionTree)
  void tree.ask()
  const picked = ref('')
  onShow(() => {
    const position = storage.take('postJobChooseItem')
    if (position?.id) [job.job_post_id, picked.value] = [String(position.id), position.allName ?? '']
  })
  return computed(() => picked.value || (job.path ? tree.data.value && categoryName(tree.data.value, job.path) : ''))
}
