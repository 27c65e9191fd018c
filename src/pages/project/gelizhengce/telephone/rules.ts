import type { PolicyPhones, SpecialPolicy } from '@/api/policy'
import { registeringBlock, riskBlocks, specialBlock, type Block } from '@/components/travel/blocks'
import type { Query } from '@/platform'

/** Say for which levels of risk the page shows the rules: low, medium, high. */
const FLAGS = ['dfshow', 'zfshow', 'gfshow']

/** The rules beside the phone numbers: for leaving the city or, from an area with rules of its own or by risk, for entering it. */
export function rulesFor({ leavecity: [side], chu_leave }: PolicyPhones, special: SpecialPolicy | null, query: Query): Block[] {
  if (!side) return []
  const { leavecity: city, arr } = side
  if (query.type === 'from') return [{ tone: 'plain', title: `出${city}`, points: chu_leave.yaodian, text: chu_leave.daoyu, article: arr }]
  if (special) return [specialBlock(special, city)]
  const byRisk = riskBlocks(side, city, arr).filter((_, at) => query[FLAGS[at]!] === '1')
  return [...byRisk, registeringBlock(side)].filter(({ text }) => text)
}
