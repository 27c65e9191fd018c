import type { Prize } from '../../src/api/benefits.ts'
import { timestamp } from '../../src/util/time.ts'
import type { Answers, AppRequest } from '../answer.ts'
import { dice } from '../dice.ts'
import { qrPicture, scene } from '../drawing/pictures.ts'
import { placeOf } from '../places/cities.ts'
import { benefitsOf, benefitWith, fixTimes, inFull, isOver, merchantOf, shown, type StandingBenefit } from '../tour/benefits.ts'
import type { Wire } from '../tour/entries.ts'
import { ofEachUser, resident, userWith, type User } from '../users.ts'

const done = (data: unknown) => ({ code: 100000, message: '成功', data })
const refused = (code: number, message: string) => ({ code: String(code), message, data: null })

const asMember =
  (answer: (user: User, fields: AppRequest['fields']) => unknown): Answers[string] =>
  (fields, { headers: { token } }) => {
    const user = userWith({ token })
    return user ? answer(user, fields) : refused(100006, '请先登录')
  }

/** The ids of the benefits that each user has signed up for. The user of the simulated phone has done so in 深圳 before. */
const entries = ofEachUser(
  'benefits',
  ({ uid }) => new Set(uid === resident.uid ? benefitsOf(placeOf('sz')).flatMap(({ id, draft }) => (draft.had ? id : [])) : []),
)

/** Users win every draw, except for a benefit whose draft says "lost". */
const hasWon = ({ draft }: StandingBenefit) => draft.had !== 'lost'
const isKnown = ({ draft, draw }: StandingBenefit) => Boolean(draft.had) || draft.select !== 1 || isOver(draw)
const codeOf = ({ id }: StandingBenefit, { uid }: User) => `KF${dice(`${id} ${uid}`).between(10_000_000, 99_999_999)}`

function prize(benefit: StandingBenefit, user: User): Wire<Prize> {
  const { id, name, draft, ends, draw } = benefit
  const merchant = merchantOf(benefit)
  const code = codeOf(benefit, user)
  const day = (moment: number) => timestamp(moment, 'Y年M月D日')
  return {
    code: hasWon(benefit) ? code : '',
    isSelected: hasWon(benefit) ? 'YES' : 'NO',
    isVerify: draft.had === 'used' ? 'YES' : 'NO',
    verifyAtStr: draft.had === 'used' ? timestamp(ends + 3 * 86_400, 'Y-M-D h:m') : '',
    qrcodeUrl: qrPicture(code),
    isBlack: draft.had === 'void' ? 'YES' : 'NO',
    benefit: {
      id,
      name,
      image: scene(draft.theme, name),
      validTime: `${day(ends + 86_400)}至${day(ends + 45 * 86_400)}`,
      nonFeelTime: id % 2 ? '法定节假日' : '',
      lotteryDateStr: draw ? timestamp(draw, 'Y-M-D h:m') : '',
      merchant: merchant && { comName: merchant.name, comAddr: merchant.address },
    },
  }
}

/** The results of a user's draws, the latest entry first. */
const prizesOf = (user: User) =>
  [...entries(user)]
    .toReversed()
    .flatMap(id => benefitWith(id) ?? [])
    .filter(isKnown)
    .map(benefit => prize(benefit, user))

const BENEFIT = '/tour/api/v1/benefit'

export const benefits: Answers = {
  [`${BENEFIT}/list`]: ({ cityname }) => done(benefitsOf(placeOf(cityname)).map(shown)),
  [`${BENEFIT}/get`]: ({ id }) => {
    const benefit = benefitWith(id)
    return done(benefit ? inFull(benefit) : null)
  },
  [`${BENEFIT}/entry`]: asMember((user, { id }) => {
    const benefit = benefitWith(id)
    if (!benefit) return refused(200302, '福利不存在')
    if (entries(user).has(benefit.id)) return refused(200301, '已参加过')
    if (benefit.draft.refusal) return refused(benefit.draft.refusal, '暂时不能参加')
    if (isOver(benefit.ends)) return refused(200309, '活动已结束')
    fixTimes(benefit)
    entries(user).add(benefit.id)
    return done({})
  }),
  [`${BENEFIT}/entryRes1`]: asMember((user, { id }) => {
    const benefit = benefitWith(id)
    if (!benefit || !entries(user).has(benefit.id) || !isKnown(benefit)) return refused(200303, '暂无结果')
    return done(
      hasWon(benefit)
        ? { lottery: 'YES', code: codeOf(benefit, user), alert: '恭喜中奖！福利码已经发到您的手机，到店出示即可。' }
        : { lottery: 'NO', code: '', alert: '' },
    )
  }),
  [`${BENEFIT}/lotteryList`]: asMember(user => done(prizesOf(user))),
  [`${BENEFIT}/lottery/get`]: asMember((user, { code }) => done(prizesOf(user).find(prize => code && prize.code === code) ?? {})),
}
