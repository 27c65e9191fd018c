import type { PolicyArticle, PolicySide, SpecialPolicy, TravelPolicy } from '@/api/policy'

/** The colours of rules: the background of a block, and its text. */
export const TONES = {
  plain: { ground: '#dbeafb', ink: '#1f5f9e' },
  low: { ground: '#ecf8ec', ink: '#2b7030' },
  middle: { ground: '#fff6df', ink: '#8a5800' },
  high: { ground: '#fee9e9', ink: '#b3322f' },
  some: { ground: '#fddcb8', ink: '#8f4700' },
  special: { ground: '#2a6fae', ink: '#fff' },
  forbidden: { ground: '#c03f31', ink: '#fff' },
}
type Tone = keyof typeof TONES

export interface Block {
  tone: Tone
  title: string
  /** The key points. An empty one isn't shown, but keeps its number. */
  points: string[]
  /** HTML. */
  text: string
  /** Shows the whole text, even if it is long. */
  whole?: boolean
  article: PolicyArticle
}

const RISKS = [
  { tone: 'low', title: '低风险地区进', points: 'dremark' },
  { tone: 'middle', title: '中风险地区进', points: 'zremark' },
  { tone: 'high', title: '高风险地区进', points: 'gremark' },
] as const
const FOR_SOME = [
  { name: 'other-btn1', points: 'cremark' },
  { name: 'other-btn2', points: 'wremark' },
  { name: 'other-btn3', points: 'toremark', whole: true },
  { name: 'other-btn4', points: 'ttremark', whole: true },
] as const

const isThere = (rule?: PolicySide['gov'][number]) => Boolean(rule && (rule.title || rule.content || rule.class))

/** Whether there are rules for each risk level: low, medium, high. */
export const risksWith = (side?: PolicySide) => RISKS.map((_, at) => isThere(side?.gov[at]))

export const leavingBlock = ({ chu_leave: { yaodian, daoyu, arr } }: TravelPolicy): Block => ({
  tone: 'plain',
  title: '',
  points: yaodian,
  text: daoyu,
  article: arr,
})

/** The rules for travellers who come to `city` from areas of low, medium and high risk. */
export const riskBlocks = (side: PolicySide, city: string, article: PolicyArticle) =>
  RISKS.map(({ tone, title, points }, at): Block => ({
    tone,
    title: title + city,
    points: side[points],
    text: side.gov[at]?.content ?? '',
    article,
  }))

export const registeringBlock = ({ dengji, dj_arr }: PolicySide): Block => ({
  tone: 'plain',
  title: '登记/报备规定:',
  points: [],
  text: dengji,
  article: dj_arr,
})

/**
 * All rules for travellers who come to `city`. Rules for certain groups of people are there only if the user has chosen a destination
 * (`decided`).
 */
export function entryBlocks({ leavecity: [side], arrivecity, chu_arrive }: TravelPolicy, city: string, decided: boolean): Block[] {
  if (!side || !arrivecity.length) return []
  const has = risksWith(side)
  const forSome = FOR_SOME.flatMap(({ name, points, ...rest }): Block[] => {
    const rule = side.gov.findLast(rule => rule.class === name)
    return decided && rule?.title
      ? [{ tone: 'some', title: rule.title, points: side[points], text: rule.content, article: side.arr, ...rest }]
      : []
  })
  const byRisk = riskBlocks(side, city, decided ? side.arr : chu_arrive.arr).filter((_, at) => has[at])
  return [...byRisk, ...forSome, ...(side.dengji ? [registeringBlock(side)] : [])]
}

export const specialBlock = ({ remarks, zhengce, url_arr }: SpecialPolicy, city: string): Block => ({
  tone: 'special',
  title: `特殊地区进${city}`,
  points: remarks,
  text: zhengce,
  article: url_arr,
})
