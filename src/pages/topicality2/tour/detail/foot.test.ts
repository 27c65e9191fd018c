import { expect, test } from 'vitest'
import type { BenefitDetail } from '@/api/benefits'
import { deadline, hasResult, isOver, memberButton, type Member } from './foot'

const now = +new Date(2027, 0, 2, 12)
const YESTERDAY = now / 1000 - 86_400
const TOMORROW = now / 1000 + 86_400
const benefit = (fields: Partial<BenefitDetail>) =>
  ({ selectType: 0, placeNum: 10, enterNum: 0, lotteryDate: 0, activityEndTime: 0, isLottery: 'NO', ...fields }) as BenefitDetail
const drawn = benefit({ selectType: 1, isLottery: 'YES', lotteryDate: YESTERDAY, activityEndTime: TOMORROW })
const member: Member = { isLogin: true, joined: false }
const stranger: Member = { isLogin: false, joined: false }

test.each<[string, BenefitDetail, Member, string, string?]>([
  ['a member can join', benefit({}), member, '我要参与', 'join'],
  ['a member can join if there are as many entries as places', benefit({ enterNum: 10 }), member, '我要参与', 'join'],
  ['a member cannot join if there are more entries than places', benefit({ enterNum: 11 }), member, '我要参与'],
  ['a member cannot join after the end', benefit({ activityEndTime: YESTERDAY }), member, '我要参与'],
  ['a guest signs in to join', benefit({ selectType: 1, lotteryDate: YESTERDAY }), stranger, '登录参与福利', 'login'],
  ['a guest signs in to see the result of a draw', drawn, stranger, '登录查看中奖结果', 'login'],
  ['a guest signs in for an instant result', benefit({ selectType: 2, activityEndTime: TOMORROW }), stranger, '登录查看中奖结果', 'login'],
  ['a member who has joined sees "已参与"', benefit({}), { ...member, joined: true }, '已参与'],
  ['a winner whose session has ended signs in', drawn, { ...stranger, joined: true, lottery: 'won' }, '登录查看中奖结果', 'login'],
  ['a winner sees the code', drawn, { ...member, joined: true, lottery: 'won' }, '查看福利', 'code'],
  ['a member who has not won sees "未中奖"', drawn, { ...member, joined: true, lottery: 'lost' }, '未中奖'],
])('%s', (_, benefit, member, label, tap) => expect(memberButton(benefit, member, now)).toEqual({ label, tap }))

test('there is a result after the draw, and always for a benefit with an instant result', () => {
  const draws = [drawn, benefit({ selectType: 1, lotteryDate: TOMORROW }), benefit({ selectType: 2 }), benefit({ lotteryDate: YESTERDAY })]
  expect(draws.map(one => hasResult(one, now))).toEqual([true, false, true, false])
})

test('members can join until the draw, or until the end if the benefit has no draw', () => {
  const times = { lotteryDate: YESTERDAY, activityEndTime: TOMORROW }
  expect([0, 1, 2, 3].map(selectType => deadline(benefit({ ...times, selectType }), now))).toEqual([
    '昨天 12:00',
    '昨天 12:00',
    '2027-01-03 12:00',
    '2027-01-03 12:00',
  ])
  expect(
    [drawn, benefit({ selectType: 2, activityEndTime: YESTERDAY }), benefit({ activityEndTime: YESTERDAY })].map(one => isOver(one, now)),
  ).toEqual([true, true, false])
})
