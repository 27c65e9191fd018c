import type { ExperiencePost } from '../../src/api/posts.ts'
import { same, type Id } from '../../src/util/records.ts'
import { pageOf, type Answers } from '../answer.ts'
import type { Article } from '../articles/shelf.ts'
import { anyCase, authors, ownStories, stories, type Story } from '../content/posts.ts'
import { HOUR, timeText } from '../days.ts'
import { dice } from '../dice.ts'
import { avatar, scene } from '../drawing/pictures.ts'
import { placeOf } from '../places/cities.ts'
import { REVIEW } from '../reviews.ts'
import { counter, drop, keep, keepEach } from '../state.ts'
import { resident, type User } from '../users.ts'
import { casesOf } from './articles.ts'
import { keepFile } from './uploads.ts'
import { caseWith } from './workGuides.ts'

const SERVICE = '/qmr/qmr/api/v1/index/struct'

type GuideCase = NonNullable<ReturnType<typeof caseWith>>

interface Kept extends ExperiencePost {
  /** The time when its review began, in ms. It is missing if no review is running, so the samples keep their state. */
  sent?: number
  likedBy: string[]
}

/** The number of posts about some cases of guides. For all others it is random. */
const SIZES: Record<string, number> = { '居住证-首次申领': 23, '居住证-签注续期': 10, '居住证-代办与注销': 0 }

/** The id of a post consists of the id of its case and a number. */
const idOf = (matter: Article, index: number) => matter.id * 100 + index
const caseOfPost = (post: Id) => caseWith(Math.floor(Number(post) / 100))

const pictures = ({ draft }: Article, count: number, seed: string) =>
  Array.from({ length: count }, (_, index) => scene(draft.theme, `${seed}-${index}`))

const blank = { avatar: '', openid: '', is_like: false, is_read: true, out_reason: '', reject_reason: '', status_label: '已发布' }

/** Sample posts of other people about a case, the newest first. */
function postsOfOthers({ label, article: matter }: GuideCase): Kept[] {
  if (!matter) return []
  const { between, shuffle, pick } = dice(`posts ${matter.id}`)
  const all: Story[] = [...(stories[label] ?? []), ...shuffle(anyCase)]
  const names = shuffle(authors)
  let hours = between(3, 40)
  return all.slice(0, SIZES[label] ?? Math.max(stories[label]?.length ?? 0, between(0, 9))).map(([title, text, count = 0], index) => {
    const fill = (text: string) =>
      matter.fill(text.replaceAll('{item}', matter.fill(matter.draft.case!)).replaceAll('{service}', matter.draft.column!))
    const author = names[index % names.length]!
    const created_at = timeText(new Date(Date.now() - (hours += between(5, 90)) * HOUR))
    const read_num = between(30, 900)
    return {
      ...blank,
      id: idOf(matter, index),
      title: fill(title),
      content: fill(text),
      images: pictures(matter, count, `${matter.id}-${index}`),
      author,
      avatar: avatar(author),
      openid: `o-${author}`,
      created_at,
      read_num,
      good_num: Math.floor(read_num / pick([9, 14, 30])),
      likedBy: [],
      cate_id: matter.id,
      cate_label: label,
      citycode: matter.place.citycode,
    }
  })
}

const samples = () =>
  ownStories.flatMap(({ matter, city, state, reason = '', title, text, pictures: count }, index): Kept[] => {
    const [column = '', name] = matter.split('-')
    const found = casesOf(placeOf(city), column).find(({ draft }) => draft.case === name)
    if (!found) return []
    return [
      {
        ...blank,
        id: index + 1,
        title,
        content: text,
        images: pictures(found, count, `own-${index}`),
        author: '小南',
        avatar: avatar('小南'),
        openid: resident.openid,
        created_at: timeText(new Date(Date.now() - (index * 50 + 20) * HOUR)),
        read_num: state === '已发布' ? 126 + index : 0,
        good_num: state === '已发布' ? 9 : 0,
        likedBy: [],
        status_label: state,
        is_read: index > 3,
        cate_id: found.id,
        cate_label: matter,
        citycode: city,
        out_reason: state === '已下架' ? reason : '',
        reject_reason: state === '已驳回' ? reason : '',
      },
    ]
  })

/** `own` are the posts of our users, `toldOf` gives the sample posts about a case. */
const own = keep('posts', samples)
const toldOf = keepEach('posts about', ({ id }: GuideCase) => String(id), postsOfOthers)
const nextId = counter('last post', 100)

/** Removes all posts of a user, also those in a review. */
export const removePosts = ({ openid }: User) => void (own.now = own.now.filter(post => post.openid !== openid))

function postsWith(guideCase?: GuideCase) {
  for (const post of own.now) if (post.sent && Date.now() - post.sent > REVIEW) review(post)
  return guideCase ? [...own.now, ...toldOf(guideCase)] : own.now
}

function review(post: Kept) {
  const isRefused = `${post.title}${post.content}`.includes('广告')
  post.sent = undefined
  post.is_read = false
  post.status_label = isRefused ? '已驳回' : '已发布'
  post.reject_reason = isRefused ? '内容疑似广告。请只写自己的办事经历，修改后重新提交。' : ''
}

const done = (data: unknown) => ({ code: 0, message: 'SUCCESS', data })
const failed = (message: string, status = 200) => Response.json({ code: 1, message, data: [] }, { status })

/** A post for a user. Only its author gets the `openid`: with it, others could read and change what the author has here. */
const seenBy = (openid: string, post: Kept): ExperiencePost =>
  Object.assign({}, post, {
    openid: post.openid === openid ? openid : '',
    is_like: post.likedBy.includes(openid),
    likedBy: undefined,
    sent: undefined,
  })
const newestFirst = (posts: Kept[]) => posts.toSorted((a, b) => b.created_at.localeCompare(a.created_at))
const page = (posts: Kept[], { openid = '', page, page_num }: Record<string, any>) =>
  done({
    total: posts.length,
    data: pageOf(newestFirst(posts), page, page_num).map(post => seenBy(openid, post)),
  })

const imagesOf = (images: unknown): string[] => (images ? JSON.parse(String(images)) : [])

function write(guideCase: GuideCase, fields: Record<string, any>) {
  const { openid, title, body, author, avatar, is_scrawl, scrawl_id } = fields
  if (!openid) return failed('请先登录')
  const posts = postsWith()
  const isDraft = same(is_scrawl, 1)
  const old = posts.find(
    post => post.openid === openid && post.status_label === '草稿' && (same(post.id, scrawl_id) || same(post.cate_id, guideCase.id)),
  )
  if (old) drop(posts, old.id)
  const id = nextId()
  posts.push({
    ...blank,
    id,
    title,
    content: body,
    images: imagesOf(fields.images),
    author,
    avatar,
    openid,
    created_at: timeText(new Date()),
    read_num: 0,
    good_num: 0,
    likedBy: [],
    status_label: isDraft ? '草稿' : '待审核',
    sent: isDraft ? undefined : Date.now(),
    cate_id: guideCase.id,
    cate_label: guideCase.label,
    citycode: guideCase.citycode,
  })
  return done({ id })
}

export const posts: Answers = {
  [`${SERVICE}/user/articles`]: fields => page(fields.openid ? postsWith().filter(({ openid }) => openid === fields.openid) : [], fields),

  [`${SERVICE}/cate/`]: (fields, { method, path }) => {
    const [id, , action] = path.slice(`${SERVICE}/cate/`.length).split('/')
    const guideCase = caseWith(id!)
    if (!guideCase) return method === 'GET' ? page([], fields) : failed('没有找到这个事项')
    if (method === 'POST') return write(guideCase, fields)
    const about = postsWith(guideCase).filter(({ cate_id }) => same(cate_id, guideCase.id))
    if (action !== 'create')
      return page(
        about.filter(({ status_label }) => status_label === '已发布'),
        fields,
      )
    const draft = about.find(({ openid, status_label }) => openid === fields.openid && status_label === '草稿')
    return done({ scrawl: draft ? seenBy(fields.openid, draft) : {} })
  },

  [`${SERVICE}/articles/`]: ({ openid = '', type, ...fields }, { method, path }) => {
    const [id = '', statistic] = path.slice(`${SERVICE}/articles/`.length).split('/')
    const post = postsWith(caseOfPost(id)).find(post => same(post.id, id))
    const isOwn = Boolean(openid) && post?.openid === openid
    if (!post) return method === 'GET' ? done([]) : failed('这篇文章已经不在了', 404)
    if (statistic) {
      if (type === 'read') post.read_num++
      else if (!openid) return failed('请先登录', 401)
      else {
        const likes = post.likedBy.includes(openid)
        post.likedBy = likes ? post.likedBy.filter(other => other !== openid) : [...post.likedBy, openid]
        post.good_num += likes ? -1 : 1
      }
      return done([])
    }
    if (method === 'GET') {
      if (isOwn) post.is_read = true
      return done(isOwn || post.status_label === '已发布' ? seenBy(openid, post) : [])
    }
    if (!isOwn) return failed('只能修改自己的文章', 403)
    if (method === 'PUT')
      Object.assign(post, {
        title: fields.title,
        content: fields.body,
        images: imagesOf(fields.images),
        status_label: '待审核',
        sent: Date.now(),
        is_read: true,
      })
    else drop(own.now, post.id)
    return done([])
  },

  [`${SERVICE}/images/upload`]: (_, { files = {} }) => {
    const sent = Object.values(files)
    if (!sent.length || sent.some(({ name }) => !/\.(jpe?g|png)$/i.test(name))) return failed('图片格式不支持')
    return done({ urls: sent.map(keepFile) })
  },
}
