import { mustList, same, type Id } from '@/util/records'
import { request, type Fields } from '@/util/request'
import { identity } from '@/util/session'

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

const ask = async (endpoint: string, action: string, fields: Fields) => (await request(endpoint, { action, ...fields })).data

// ---- topics ----

const topics = async (action: string, fields: Fields = {}) => (await ask('zhuanti_collect.php', action, { ...identity(), ...fields }))?.data

export const topicCollects = async () =>
  mustList<TopicCollect>(await topics('list'), { id: '', name: '', zt_id: '', citycode: '', cityname: '' })

/** The id under which the user keeps this topic, if at all. */
export async function topicCollected(topic: Pick<TopicCollect, 'zt_id' | 'cityname'>): Promise<Id | undefined> {
  const reply = await topics('check', topic)
  return same(reply?.status, 1) ? reply.info?.id : undefined
}

/** Answers the new favourite's id, or nothing when the topic was not added. */
export async function addTopic(topic: Omit<TopicCollect, 'id'>): Promise<Id | undefined> {
  const reply = await topics('add', topic)
  return same(reply?.status, 1) ? reply.collect_id : undefined
}

export const removeTopic = async (id: Id) => same((await topics('del', { id }))?.status, 0)

// ---- guides ----

const guides = (action: string, fields: Fields) => ask('banshi_collect.php', action, fields)

export async function guideCollects() {
  const reply = await guides('list', identity())
  return mustList<GuideCollect>(same(reply?.state, 1) && reply.data, {
    id: '',
    name: '',
    title: '',
    chouse: '',
    title_id: '',
    cityname: '',
  })
}

/** The id under which the user keeps this step, if at all. */
export async function guideCollected(step: Pick<GuideCollect, 'name' | 'title' | 'cityname'>): Promise<Id | undefined> {
  const reply = await guides('check', { user_id: identity().user_id, ...step })
  return same(reply?.data?.status, 1) ? reply.data.id : undefined
}

export const addGuide = async (step: Omit<GuideCollect, 'id'>) => same((await guides('add', { ...identity(), ...step }))?.state, 1)

/** The list of favourites tells less of the user than the guide itself, which passes its `identity()`. */
export const removeGuide = async (id: Id, user: Fields = { openid: identity().openid }) =>
  same((await guides('del', { ...user, id }))?.state, 1)
