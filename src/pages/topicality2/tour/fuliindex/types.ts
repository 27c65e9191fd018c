import type { Benefit } from '@/api/tour'

const TYPES = [
  { type: 1, name: '专享福利' },
  { type: 2, name: '粉丝专享' },
]

/** The kinds of benefits that a city has. */
export const typesOf = (list: Benefit[]) => TYPES.filter(({ type }) => list.some(item => item.type === type))

/** Whether a list shows a benefit as no longer to be had; its own page may still let somebody in. */
export const isGone = ({ enterNum, placeNum, activityEndTime }: Benefit, now = Date.now()) =>
  enterNum >= placeNum || (activityEndTime > 0 && now / 1000 > activityEndTime)
