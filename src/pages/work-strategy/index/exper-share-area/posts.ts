import { reactive } from 'vue'
import { postOf, type ExperiencePost } from '@/api/posts'
import { useList, useReply } from '@/composables/reply'
import { useUser } from '@/composables/user'
import { onShow, open } from '@/platform'

/** The longest text that a card shows in full. A line break counts as four characters. */
const SHORT = 52
export const isLong = (text: string) => text.replace(/\r?\n/g, '<br>').length > SHORT
/** The text of a long post for its card, which draws its own dots at the end. */
export const withoutDots = (text: string) => text.replace(/(\.{2,}|。{2,}|…+)$/gm, '')

/**
 * A list of posts. When the user comes back from a post, only its row is updated or removed, so the list keeps its position. After a login,
 * the list loads again with the user's own likes.
 */
export function usePosts<K>(key: () => K, ask: (key: K, page: number) => Promise<ExperiencePost[]>) {
  const user = useUser()
  const list = useList(
    () => [key(), user.value] as const,
    async ([of], at) => (await ask(of, at)).map(post => reactive(post)),
  )

  let opened: ExperiencePost | undefined
  const anew = useReply(async () => ({ post: opened!, now: await postOf(opened!.id) }), {
    follow({ post, now }) {
      if (opened === post) opened = undefined
      if (now) Object.assign(post, now)
      else list.drop(post)
    },
  })
  onShow(() => void (opened && anew.ask()))

  function openFrom(post: ExperiencePost, path: string, query: Record<string, unknown>) {
    opened = post
    void open(path, query)
  }
  return { list, openFrom }
}
