import type { Prize } from '@/api/benefits'
import { momentText } from '@/util/time'

interface Group {
  title: string
  rows: Prize[]
  /** The last line of a row: its label, and what stands behind it. */
  label: string
  value: (prize: Prize) => string
  /** Its rows have a code for the counter. */
  opens?: boolean
}

const won = ({ isSelected }: Prize) => isSelected === 'YES'

/** A member's entries: won, used and lost, as far as there are any. */
export const groupsOf = (prizes: Prize[]): Group[] =>
  [
    {
      title: '已中奖福利',
      rows: prizes.filter(prize => won(prize) && prize.isVerify === 'NO'),
      label: '有效时间',
      value: ({ benefit }: Prize) => benefit.validTime,
      opens: true,
    },
    {
      title: '已核销福利',
      rows: prizes.filter(prize => won(prize) && prize.isVerify === 'YES'),
      label: '核销时间',
      value: ({ verifyAtStr }: Prize) => momentText(verifyAtStr),
    },
    {
      title: '未中奖福利',
      rows: prizes.filter(prize => !won(prize)),
      label: '开奖时间',
      value: ({ benefit }: Prize) => momentText(benefit.lotteryDateStr),
    },
  ].filter(({ rows }) => rows.length)
