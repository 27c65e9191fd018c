import { mustList, same, type Id } from '@/util/records'
import { request, type Envelope, type Fields } from '@/util/request'
import { identity } from '@/util/session'
import { answerOf, ask, outcomeOf, removal, tellsIn, type Outcome } from './ask'

/** A child topic that the user keeps. */
export interface TopicCollect {
  id: Id
  name: string
  zt_id: Id
  citycode: string
  cityname: string
}

/** A step of a work guide that the user keeps. */
export interface GuideCollect {
  id: Id
  /** The service that the guide belongs to. */
  name: string
  title: string
  /** Position and id of the step in its guide. */
  chouse: Id
  title_id: Id
  cityname: string
}

/** Both services put into `data.status` whether something is kept, and whether a topic has been added or removed. */
const asked = (endpoint: string, action: string, fields: Fields) => answerOf(request(endpoint, { action, ...fields }), tellsIn('status'))
const says =
  (status: number) =>
  ({ data }: Envelope) =>
    same(data?.status, status)

/** How an attempt to keep something came out, by what is kept now: an answer may have got lost. */
async function kept(outcome: Outcome, collected: Promise<Id>): Promise<Kept> {
  const id = await collected.catch(() => undefined)
  return { ...outcome, done: outcome.done || Boolean(id), id }
}
type Kept = Outcome & { id: Id | undefined }

// ---- topics ----

const topics = (action: string, fields: Fields = {}) => asked('zhuanti_collect.php', action, { ...identity(), ...fields })

export const topicCollects = async () =>
  mustList<TopicCollect>((await topics('list')).data, { id: '', name: '', zt_id: '', citycode: '', cityname: '' })

/** The id under which the user keeps this topic; empty when they don't. */
export async function topicCollected(topic: Pick<TopicCollect, 'zt_id' | 'cityname'>): Promise<Id> {
  const { data } = await topics('check', topic)
  return same(data?.status, 1) ? (data.info?.id ?? '') : ''
}

/** Answers the new favourite's id, too; none where nobody knows whether it is kept. */
export async function addTopic(topic: Omit<TopicCollect, 'id'>): Promise<Kept> {
  const added = topics('add', topic)
  const outcome = await outcomeOf(added, says(1))
  return outcome.done ? { ...outcome, id: (await added).data.collect_id } : kept(outcome, topicCollected(topic))
}

export const removeTopic = (id: Id) => removal(outcomeOf(topics('del', { id }), says(0)), id, topicCollects)

// ---- guides ----

const guides = (action: string, fields: Fields) => ask('banshi_collect.php', { action, ...fields })

export async function guideCollects() {
  const { data } = await guides('list', identity())
  return mustList<GuideCollect>(data, { id: '', name: '', title: '', chouse: '', title_id: '', cityname: '' })
}

/** The id under which the user keeps this step; empty when they don't. */
export async function guideCollected(step: Pick<GuideCollect, 'name' | 'title' | 'cityname'>): Promise<Id> {
  const { data } = await asked('banshi_collect.php', 'check', { user_id: identity().user_id, ...step })
  return same(data?.status, 1) ? (data.id ?? '') : ''
}

/** The service doesn't tell under which id it keeps the step. */
export const addGuide = async ({ name, title, cityname, ...step }: Omit<GuideCollect, 'id'>) =>
  kept(await outcomeOf(guides('add', { ...identity(), name, title, cityname, ...step })), guideCollected({ name, title, cityname }))

/** The list of favourites tells less of the user than the guide itself, which passes its `identity()`. */
export const removeGuide = (id: Id, user: Fields = { openid: identity().openid }) =>
  removal(outcomeOf(guides('del', { ...user, id })), id, guideCollects)
