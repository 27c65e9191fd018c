import type { Province } from '@/util/provinces'
import { listOf, recordOf } from '@/util/records'
import { ask, noMeans } from './ask'
import { provincesOf } from './cities'

/** A topic page that the service describes block by block, as far as sharing it goes. */
export interface TopicRecord {
  name: string
  desc: string
  bgimg: string
  /** Where the topic's bar leads; absent without a way on. */
  zttz?: { back_title?: string; back_url?: string }
}

/** Fields by which a block's items lead somewhere, see `openItem`. */
const item = { title: '', url: '', id: '', type: '', citycode: '' }
const row = { ...item, content: '' }

/** The rows of each kind of block, with the fields that they all have. */
const ROWS = {
  lunbotu: { ...item, pic: '', path: '' },
  article: row,
  rukou: { name: '', info: [row], button: [item] },
  func: { ...item, pagetype: '' },
  tab: { title: '', data: [{ title: '', id: '', type: '', citycode: '', url: undefined as string | undefined }] },
}

export type BlockKind = keyof typeof ROWS
export type RowOf<K extends BlockKind> = (typeof ROWS)[K]

/** A part of a topic: rows of one kind, on one tab without a name or on several. */
export interface TopicBlock<K extends BlockKind = BlockKind> {
  kind: K
  tabbed: boolean
  tabs: { name: string; rows: RowOf<K>[] }[]
}

interface TopicGroup {
  title: string
  blocks: TopicBlock[]
}

interface BlockTopic extends TopicRecord {
  keyword: string[]
  provinces: Province[]
  groups: TopicGroup[]
}

/** The services name a block "article" or, with tabs, "multiarticle". What they have no rows for, or no name that is known, is left out. */
function blockOf({ name, data }: { name: string; data: unknown }): TopicBlock | undefined {
  const [, multi, kind] = name.match(/^(multi)?(article|rukou|func|tab)$/) ?? [name, '', name]
  if (!Object.hasOwn(ROWS, kind!)) return
  const rows = (list: unknown) => listOf(list, ROWS[kind as BlockKind])
  if (!multi) return rows(data).length ? { kind: kind as BlockKind, tabbed: false, tabs: [{ name: '', rows: rows(data) }] } : undefined
  // A tab of tables may be empty; elsewhere an element without a list is no tab.
  const tabs = listOf(data, { name: '', list: undefined as unknown }).filter(({ list }) => list || kind === 'tab')
  return tabs.length
    ? { kind: kind as BlockKind, tabbed: true, tabs: tabs.map(({ name, list }) => ({ name, rows: rows(list) })) }
    : undefined
}

/** Everything about one matter in a city, described block by block; null where there is nothing. */
export async function blockTopic(slug: string, citycode: string): Promise<BlockTopic | null> {
  const asked = ask('zhuanti_all_app.php', { action: slug, type: 'city', citycode })
  const { data } = await asked.catch(noMeans({ data: undefined })) // it says no to a topic that it doesn't have
  const record = recordOf(data, {
    name: '',
    desc: '',
    bgimg: '',
    keyword: [''],
    list: [{ title: '', model: [{ name: '', data: undefined as unknown }] }],
  })
  const groups = record.list.map(({ title, model }) => ({ title, blocks: model.flatMap(block => blockOf(block) ?? []) }))
  return record.name ? { ...record, provinces: provincesOf(data), groups: groups.filter(({ blocks }) => blocks.length) } : null
}
