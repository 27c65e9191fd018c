import type { Benefit } from '@/api/tour'

const TYPES = [
  { type: 1, name: '专享福利' },
  { type: 2, name: '粉丝专享' },
]

export const typesOf = (list: Benefit[]) => TYPES.filter(({ type }) => list.some(item => item.type === type))

/** Whether a list shows a benefit as over. On the benefit's own page, members may still be able to take part. */
export const isGone = ({ enterNum, placeNum, activityEndTime }: Benefit, now = Date.now()) =>
  enterNum >= placeNum || (activityEndTime > 0 && now / 1000 > activityEndTime)
