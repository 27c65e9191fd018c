import type { BenefitDetail } from '@/api/benefits'
import { showTime } from '@/util/time'

/** How members get a benefit: by a draw, or at once. */
export const DRAW = 1
const AT_ONCE = 2

export interface Member {
  isLogin: boolean
  /** Whether the member has joined the benefit. */
  joined: boolean
  /** The result of the draw, if it is known. */
  lottery?: 'won' | 'lost'
}

interface FootButton {
  label: string
  /** What a tap does. Without it, the button is only a text. */
  tap?: 'login' | 'join' | 'code'
}

const isPast = (seconds: number, now = Date.now()) => seconds > 0 && Math.floor(now / 1000) > seconds

/** Whether the result may be known already. */
export const hasResult = ({ selectType, lotteryDate }: BenefitDetail, now = Date.now()) =>
  selectType === AT_ONCE || (selectType === DRAW && isPast(lotteryDate, now))

const isDrawn = ({ selectType, isLottery }: BenefitDetail) => selectType === DRAW && isLottery === 'YES'

/** Whether the benefit is over. The page then offers others. */
export const isOver = (benefit: BenefitDetail, now = Date.now()) =>
  isDrawn(benefit) || (benefit.selectType === AT_ONCE && isPast(benefit.activityEndTime, now))

/** Until when members can take part. Empty if there is no limit. */
export function deadline({ selectType, lotteryDate, activityEndTime }: BenefitDetail, now = Date.now()) {
  const end = (selectType <= DRAW && lotteryDate) || activityEndTime
  return end ? showTime({ send_time: end }, new Date(now)) : ''
}

/** The button for the member: to sign in, to take part, or to see the result. */
export function memberButton(benefit: BenefitDetail, { isLogin, joined, lottery }: Member, now = Date.now()): FootButton {
  if (!isLogin)
    return {
      label: isDrawn(benefit) || (benefit.selectType === AT_ONCE && benefit.activityEndTime) ? '登录查看中奖结果' : '登录参与福利',
      tap: 'login',
    }
  if (joined) return lottery === 'won' ? { label: '查看福利', tap: 'code' } : { label: lottery ? '未中奖' : '已参与' }
  const isFull = benefit.enterNum > benefit.placeNum
  return { label: '我要参与', tap: isFull || isPast(benefit.activityEndTime, now) ? undefined : 'join' }
}
