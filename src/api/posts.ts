import { settings } from '@/app/settings'
import { storage, upload, type LocalFile, type Reply } from '@/platform'
import { requestQMR, type CodedEnvelope } from '@/util/otherServices'
import { listOf, recordOf, same, type Id } from '@/util/records'
import { bodyOf } from '@/util/request'

/** What somebody tells of an errand. `title` and `content` are texts, never HTML. */
export interface ExperiencePost {
  id: Id
  title: string
  content: string
  images: string[]
  author: string
  avatar: string
  openid: string
  created_at: string
  read_num: number
  good_num: number
  /** Whether the user likes it. */
  is_like: boolean
  /** How far the review is: "草稿", "待审核", "已发布", "已驳回" or "已下架". */
  status_label: string
  /** Whether its author has seen the outcome of the review. */
  is_read: boolean
  /** The matter that it belongs to: an item of a work guide, "居住证-首次申领". */
  cate_id: Id
  cate_label: string
  citycode: string
  out_reason: string
  reject_reason: string
}

const POST: ExperiencePost = {
  id: '',
  title: '',
  content: '',
  images: [''],
  author: '',
  avatar: '',
  openid: '',
  created_at: '',
  read_num: 0,
  good_num: 0,
  is_like: false,
  status_label: '',
  is_read: false,
  cate_id: '',
  cate_label: '',
  citycode: '',
  out_reason: '',
  reject_reason: '',
}

/** What an author writes. */
export interface PostDraft {
  title: string
  content: string
  images: string[]
}

const me = () => ({ openid: storage.get('openid') })
const isDone = <T>({ code, message }: CodedEnvelope<T>) => same(code, 0) && message === 'SUCCESS'

/** Whether a post is the user's own. */
export const isOwn = ({ openid }: ExperiencePost) => same(openid, storage.get('openid'))

/** The published posts about one matter. */
export async function postsAbout(category: Id, page: number) {
  const reply = bodyOf(await requestQMR<{ data: unknown }>(`cate/${category}/articles`, { ...me(), page, page_num: 10 }))
  if (!isDone(reply) || !reply.data) throw new Error('the posts have not come')
  return listOf(reply.data.data, POST)
}

/** The user's own posts, however far their review is. */
export async function ownPosts(page: number) {
  const { data } = bodyOf(await requestQMR<{ total: unknown; data: unknown }>('user/articles', { ...me(), page, page_num: 10 }))
  if (!data) throw new Error('the own posts have not come')
  return { total: Number(data.total) || 0, rows: listOf(data.data, POST) }
}

/** One post, or nothing when it is gone. The author's own counts as read from then on. */
export async function postOf(id: Id) {
  const { data } = bodyOf(await requestQMR(`articles/${id}`, me()))
  return data && !Array.isArray(data) && Object.keys(data).length ? recordOf<ExperiencePost>(data, POST) : undefined
}

/** What the user has begun to write about a matter; without an id nothing is kept. */
export async function draftAbout(category: Id) {
  const { data } = bodyOf(await requestQMR<{ scrawl?: unknown }>(`cate/${category}/articles/create`, me()))
  return recordOf<PostDraft & { id: Id }>(data?.scrawl, { id: '', title: '', content: '', images: [''] })
}

/** Hands a post in for review, or keeps it as a draft. Answers whether that was done. */
export async function sendPost(
  category: Id,
  { title, content, images }: PostDraft,
  {
    draft,
    id,
  }: {
    draft: boolean
    /** Of the draft that it began as. */
    id: Id
  },
) {
  const { data } = await requestQMR(
    `cate/${category}/articles`,
    {
      title,
      body: content,
      images: images.length ? JSON.stringify(images) : [],
      author: storage.get('nickName'),
      ...me(),
      avatar: storage.get('avatarUrl'),
      is_scrawl: Number(draft),
      scrawl_id: id || 0,
    },
    'POST',
  )
  return isDone(data) && Boolean(data.data)
}

const isAccepted = ({ status }: Reply) => status === 200

/** Hands an own post in again. */
export const resendPost = async (id: Id, { title, content, images }: PostDraft) =>
  isAccepted(await requestQMR(`articles/${id}`, { ...me(), title, body: content, images: JSON.stringify(images) }, 'PUT'))

/** Deletes an own post or draft. */
export const removePost = async (id: Id) => isAccepted(await requestQMR(`articles/${id}`, me(), 'POST'))

/** Likes a post, or takes that back. */
export const likePost = async (id: Id) => isAccepted(await requestQMR(`articles/${id}/statistic`, { type: 'good', ...me() }, 'PUT'))

export const countRead = (id: Id) => requestQMR(`articles/${id}/statistic`, { type: 'read', ...me() }, 'PUT')

/** Sends pictures and gives their addresses, or the `message` with which they were refused. */
export async function uploadPictures(
  files: LocalFile[],
  progress?: (percent: number) => void,
): Promise<{ urls: string[]; message?: string }> {
  const { status, data } = await upload<CodedEnvelope<{ urls?: unknown }>>(
    `${settings.hostA}/qmr/qmr/api/v1/index/struct/images/upload`,
    files,
    { name: 'image' },
    progress,
  )
  if (status === 200 && same(data?.code, 0)) return { urls: listOf(data.data?.urls, '') }
  return { urls: [], message: data?.message ?? '' }
}
