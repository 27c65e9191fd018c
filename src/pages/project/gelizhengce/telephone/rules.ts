import type { PolicyPhones, SpecialPolicy } from '@/api/policy'
import { registeringBlock, riskBlocks, specialBlock, type Block } from '@/components/travel/blocks'
import type { Query } from '@/platform'

/** Fields of the page's address. They say whether to show the rules for low, medium and high risk. */
const FLAGS = ['dfshow', 'zfshow', 'gfshow']

/**
 * The rules above the telephone numbers: for leaving the city, or for entering it. Some areas have their own rules for entering. For all
 * others, they depend on the risk level.
 */
export function rulesFor({ leavecity: [side], chu_leave }: PolicyPhones, special: SpecialPolicy | null, query: Query): Block[] {
  if (!side) return []
  const { leavecity: city, arr } = side
  if (query.type === 'from') return [{ tone: 'plain', title: `出${city}`, points: chu_leave.yaodian, text: chu_leave.daoyu, article: arr }]
  if (special) return [specialBlock(special, city)]
  const byRisk = riskBlocks(side, city, arr).filter((_, at) => query[FLAGS[at]!] === '1')
  return [...byRisk, registeringBlock(side)].filter(({ text }) => text)
}
