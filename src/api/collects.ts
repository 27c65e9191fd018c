import { mustList, same, type Id } from '@/util/records'
import { request, type Envelope, type Fields } from '@/util/request'
import { identity } from '@/util/session'
import { answerOf, ask, hasField, outcomeOf } from './ask'
import { removal, verified, type Added } from './lost'

/** A child topic in the user's favourites. */
export interface TopicCollect {
  id: Id
  name: string
  zt_id: Id
  citycode: string
  cityname: string
}

/** A case of a work guide (a `WorkStep`) in the user's favourites. */
export interface GuideCollect {
  id: Id
  /** The service that the guide belongs to. */
  name: string
  title: string
  /** Position and id of the case in its guide. */
  chouse: Id
  title_id: Id
  cityname: string
}

/** Both services tell in `data.status` whether an entry is a favourite. For topics, it also tells that one was added (1) or removed (0). */
const asked = (endpoint: string, action: string, fields: Fields) => answerOf(request(endpoint, { action, ...fields }), hasField('status'))
const says =
  (status: number) =>
  ({ data }: Envelope) =>
    same(data?.status, status)

// ---- topics ----

const topics = (action: string, fields: Fields = {}) => asked('zhuanti_collect.php', action, { ...identity(), ...fields })

export const topicCollects = async () =>
  mustList<TopicCollect>((await topics('list')).data, { id: '', name: '', zt_id: '', citycode: '', cityname: '' })

/** The id of this topic in the user's favourites; empty if it isn't there. */
export async function topicCollected(topic: Pick<TopicCollect, 'zt_id' | 'cityname'>): Promise<Id> {
  const { data } = await topics('check', topic)
  return same(data?.status, 1) ? (data.info?.id ?? '') : ''
}

export const addTopic = verified(
  async (topic: Omit<TopicCollect, 'id'>): Promise<Added> => {
    const added = topics('add', topic)
    const outcome = await outcomeOf(added, says(1))
    return outcome.done ? { ...outcome, id: (await added).data.collect_id } : outcome
  },
  async topic => Boolean(await topicCollected(topic)),
)

export const removeTopic = removal((id: Id) => outcomeOf(topics('del', { id }), says(0)), topicCollects)

// ---- guides ----

const guides = (action: string, fields: Fields) => ask('banshi_collect.php', { action, ...fields })

export async function guideCollects() {
  const { data } = await guides('list', identity())
  return mustList<GuideCollect>(data, { id: '', name: '', title: '', chouse: '', title_id: '', cityname: '' })
}

/** The id of this case in the user's favourites; empty if it isn't there. */
export async function guideCollected({ name, title, cityname }: Pick<GuideCollect, 'name' | 'title' | 'cityname'>): Promise<Id> {
  const { data } = await asked('banshi_collect.php', 'check', { user_id: identity().user_id, name, title, cityname })
  return same(data?.status, 1) ? (data.id ?? '') : ''
}

export const addGuide = verified(
  (step: Omit<GuideCollect, 'id'>) => outcomeOf(guides('add', { ...identity(), ...step })),
  async step => Boolean(await guideCollected(step)),
)

/** The page of favourites sends only the `openid` of the user. The page of the guide passes the whole `identity()`. */
export const removeGuide = removal(
  (id: Id, user: Fields = { openid: identity().openid }) => outcomeOf(guides('del', { ...user, id })),
  guideCollects,
)
