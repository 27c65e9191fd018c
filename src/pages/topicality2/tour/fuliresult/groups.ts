import type { Prize } from '@/api/benefits'
import { momentText } from '@/util/time'

interface Group {
  title: string
  rows: Prize[]
  /** The last line of each row: its label and its value. */
  label: string
  value: (prize: Prize) => string
  /** A tap on a row opens its code for the counter. */
  opens?: boolean
}

const won = ({ isSelected }: Prize) => isSelected === 'YES'

/** The benefits of a member in groups: won, used and lost. Empty groups are left out. */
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
