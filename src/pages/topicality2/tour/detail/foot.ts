import type { BenefitDetail } from '@/api/benefits'
import { showTime } from '@/util/time'

/** How a benefit is given. */
export const DRAW = 1
const AT_ONCE = 2

export interface Member {
  isLogin: boolean
  /** Whether the member has joined the benefit. */
  joined: boolean
  /** How the draw went, as far as it is known. */
  lottery?: 'won' | 'lost'
}

interface FootButton {
  label: string
  /** What a tap does; nothing for a button that only tells. */
  tap?: 'login' | 'join' | 'code'
}

const isPast = (seconds: number, now = Date.now()) => seconds > 0 && Math.floor(now / 1000) > seconds

/** Whether there may be a result to ask for. */
export const hasResult = ({ selectType, lotteryDate }: BenefitDetail, now = Date.now()) =>
  selectType === AT_ONCE || (selectType === DRAW && isPast(lotteryDate, now))

const isDrawn = ({ selectType, isLottery }: BenefitDetail) => selectType === DRAW && isLottery === 'YES'

/** Whether the benefit is over: other ones are offered then. */
export const isOver = (benefit: BenefitDetail, now = Date.now()) =>
  isDrawn(benefit) || (benefit.selectType === AT_ONCE && isPast(benefit.activityEndTime, now))

/** Until when members can sign up; empty where there is no end. */
export function deadline({ selectType, lotteryDate, activityEndTime }: BenefitDetail, now = Date.now()) {
  const end = (selectType <= DRAW && lotteryDate) || activityEndTime
  return end ? showTime({ send_time: end }, new Date(now)) : ''
}

/** The member's button: to sign in, to take part, or how it went. */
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
