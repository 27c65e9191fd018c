import type { Province } from '@/util/provinces'
import { listOf, recordOf } from '@/util/records'
import { ask, ifRefused } from './ask'
import { provincesOf } from './cities'

/** The part of a topic that its sharing bar needs. */
export interface TopicRecord {
  name: string
  desc: string
  bgimg: string
  /** The link in the bar. Without its title or address, it opens the home page. Without `zttz`, there is no link. */
  zttz?: { back_title?: string; back_url?: string }
}

/** The fields that `openItem` needs to open an item of a block. */
const item = { title: '', url: '', id: '', type: '', citycode: '' }
const row = { ...item, content: '' }

/** The fields of a row, for each kind of block. */
const ROWS = {
  lunbotu: { ...item, pic: '', path: '' },
  article: row,
  rukou: { name: '', info: [row], button: [item] },
  func: { ...item, pagetype: '' },
  tab: { title: '', data: [{ title: '', id: '', type: '', citycode: '', url: undefined as string | undefined }] },
}

export type BlockKind = keyof typeof ROWS
export type RowOf<K extends BlockKind> = (typeof ROWS)[K]

/** A part of a topic, with rows of one kind. If it isn't `tabbed`, all rows are in one tab without a name. */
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

/** The service names a block "article" or, with tabs, "multiarticle". Blocks that are empty or unknown are left out. */
function blockOf({ name, data }: { name: string; data: unknown }): TopicBlock | undefined {
  const [, multi, kind] = name.match(/^(multi)?(article|rukou|func|tab)$/) ?? [name, '', name]
  if (!Object.hasOwn(ROWS, kind!)) return
  const rows = (list: unknown) => listOf(list, ROWS[kind as BlockKind])
  if (!multi) return rows(data).length ? { kind: kind as BlockKind, tabbed: false, tabs: [{ name: '', rows: rows(data) }] } : undefined
  // Tabs of a "multitab" block may be empty. In other blocks, an element without a list is no tab.
  const tabs = listOf(data, { name: '', list: undefined as unknown }).filter(({ list }) => list || kind === 'tab')
  return tabs.length
    ? { kind: kind as BlockKind, tabbed: true, tabs: tabs.map(({ name, list }) => ({ name, rows: rows(list) })) }
    : undefined
}

/** A topic in a city, as groups of blocks; null if the city doesn't have it. */
export async function blockTopic(slug: string, citycode: string): Promise<BlockTopic | null> {
  const asked = ask('zhuanti_all_app.php', { action: slug, type: 'city', citycode })
  const { data } = await asked.catch(ifRefused({ data: undefined })) // the service refuses a topic that it doesn't have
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
