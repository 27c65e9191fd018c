import type { RiskAreaStandard } from '@/api/epidemic'

/** The kinds of areas. Their keys are also the classes that give them their colours. */
export const AREAS = { high: '高风险区', middle: '中风险区', low: '低风险区', usual: '常态化防控' }
type AreaKind = keyof typeof AREAS

const KINDS: Record<string, AreaKind> = { 高风险: 'high', 中风险: 'middle' }
/** The kind whose colour a level has. All levels except high and medium look safe. */
export const kindOf = (level: string): AreaKind => KINDS[level] ?? 'usual'

/** What the levels mean. Levels with the same text are joined. */
export function criteriaOf({ high, middle, low, usual }: RiskAreaStandard): { kinds: AreaKind[]; text: string }[] {
  const levels: { kinds: AreaKind[]; text: string }[] =
    middle !== low
      ? [
          { kinds: ['high'], text: high },
          { kinds: ['middle'], text: middle },
          { kinds: ['low'], text: low },
        ]
      : high === middle
        ? [{ kinds: ['high', 'middle', 'low'], text: high }]
        : [
            { kinds: ['low', 'middle'], text: low },
            { kinds: ['high'], text: high },
          ]
  return usual ? [...levels, { kinds: ['usual'], text: usual }] : levels
}
