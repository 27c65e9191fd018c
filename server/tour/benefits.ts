/*
 * Turns drafts into the benefits of a city, and these into the records that the API sends.
 * `benefitsOf` builds them anew at each call, with ids from their position and times from the
 * clock; only the times kept in `fixed` stay as they were. The filters and `benefitWith` start
 * from that list. `shown` makes the short record, and `inFull` adds the fields of a benefit's own
 * page to it.
 */
import type { BenefitDetail } from '../../src/api/benefits.ts'
import type { Benefit } from '../../src/api/tour.ts'
import { BENEFITS, type BenefitDraft } from '../content/tour.ts'
import { DAY, HOUR } from '../days.ts'
import { qrPicture, scene } from '../drawing/pictures.ts'
import { localise, mobileSite, type Place } from '../places/cities.ts'
import { idsByCity } from '../places/ids.ts'
import { keep } from '../state.ts'
import { dealsOf } from './deals.ts'
import type { Wire } from './entries.ts'
import { shopFor, shopsOf, type Spot } from './spots.ts'

/** Some cities have fewer benefits, or none. */
const COUNTS: Record<string, number> = { dg: 5, zh: 0, ty: 0 }
const ids = idsByCity(1001, 100)

export interface StandingBenefit {
  id: number
  place: Place
  draft: BenefitDraft
  name: string
  /** The id of its mall or merchant. */
  spot: number
  /** Unix seconds; a `draw` of 0 for none. */
  ends: number
  draw: number
}

/** The times of the benefits that users take part in, by id. Those of all other benefits count from today. */
const fixed = keep('times of benefits', () => new Map<number, Pick<StandingBenefit, 'ends' | 'draw'>>())
/**
 * Without this, the end of a benefit would move on with the clock. The stored times replace the
 * computed ones in `benefitsOf`, and a second call for the same id overwrites the first.
 */
export const fixTimes = ({ id, ends, draw }: StandingBenefit) => void fixed.now.set(id, { ends, draw })

/** The next full ten minutes, in Unix seconds. */
const nextTenMinutes = () => (Math.floor(Date.now() / 600_000) + 1) * 600
/** Eight in the evening in China, so many days from today, in Unix seconds. */
const eveningIn = (days: number) => ((Math.floor((Date.now() + 8 * HOUR) / DAY) + days) * DAY + 12 * HOUR) / 1000

export function benefitsOf(place: Place): StandingBenefit[] {
  const shops = shopsOf(place)
  // A city without an entry in `COUNTS` gets all drafts, as `slice(0, undefined)` cuts nothing
  // off.
  return BENEFITS.slice(0, COUNTS[place.citycode]).map((draft, at) => {
    // The id depends on the position in `BENEFITS`, and `fixed` is keyed by it. If drafts change
    // places, stored times go to other benefits.
    const id = ids.idOf(place, at)
    // At 12:03 a `soon` draft ends at 12:10, and at 12:10 sharp it ends at 12:20. So it is over
    // only once its times are fixed.
    const ends = draft.soon ? nextTenMinutes() : eveningIn(draft.ends)
    return {
      id,
      place,
      draft,
      name: localise(draft.name, place),
      spot: at === 12 ? 0 : shopFor(shops, draft.name, at).id,
      ends,
      draw: draft.select === 1 ? ends : 0,
      ...fixed.now.get(id),
    }
  })
}

/**
 * Takes an id as a number or as a string of digits. The result has no benefit if the id belongs to
 * no city, or lies beyond the benefits of its city.
 */
export function benefitWith(id: unknown) {
  const { place } = ids.read(id)
  return place && benefitsOf(place).find(benefit => benefit.id === Number(id))
}

/**
 * A moment of 0 is never over, so a benefit without a draw never counts as drawn.
 */
export const isOver = (moment: number) => moment > 0 && moment < Date.now() / 1000
const isFull = ({ draft }: StandingBenefit) => draft.refusal === 200307

/** The benefits that users can still get. */
export const openBenefits = (place: Place) => benefitsOf(place).filter(benefit => !isOver(benefit.ends) && !isFull(benefit))
export const benefitsAt = (place: Place, spot: number) => openBenefits(place).filter(benefit => benefit.spot === spot)

/** A benefit as lists show it. */
export function shown(benefit: StandingBenefit): Wire<Benefit> {
  const { id, name, draft, place, ends } = benefit
  const { theme, fans, select, worth, places, signed, deal } = draft
  const offer = select === 3 && deal !== undefined ? dealsOf(place)[deal] : undefined
  // `enterNum` passes `placeNum` only if the benefit is full or over. Otherwise it stays below:
  // with 10 places, 200 sign-ups give 4, and 700 give 9 instead of 14.
  return {
    id,
    type: fans ? 2 : 1,
    name,
    image: scene(theme, name),
    value1: worth,
    value2: offer?.price ?? 0,
    placeNum: places,
    enterNum: isFull(benefit) || isOver(ends) ? places + 1 : Math.min(places - 1, Math.floor(signed / 50)),
    signNum: signed,
    selectType: select,
    goodsId: offer?.id ?? 0,
    activityEndTime: ends,
  }
}

const RULE =
  '1. 登录并绑定手机号，点“我要参与”，确认信息后提交；\n2. 同一账号、同一手机号每个福利只能参加一次；\n3. 中奖后会收到带福利码的短信，到店出示即可，不用打印。'
const NOTE = '福利码只能使用一次，不兑换现金，也不能转让。请在体验时间内使用，逾期作废。'
const BOOKING = '请至少提前一天打电话到店里预约，报手机号的后四位。临时去不了，提前两小时改期就行。'

export const merchantOf = ({ place, spot }: StandingBenefit): Spot | undefined => shopsOf(place).find(({ id }) => id === spot)

/** A benefit with all data for its own page. */
export function inFull(benefit: StandingBenefit): Wire<BenefitDetail> {
  const { id, draft, place, ends, draw, name } = benefit
  const merchant = merchantOf(benefit)
  // Here any draft with a deal gets its offer, while `shown` wants a `select` of 3 too. That is
  // why `goodsId` is set again after the spread.
  const offer = draft.deal === undefined ? undefined : dealsOf(place)[draft.deal]
  // The winners are computed, not stored, so they are the same at each call. For id 1002 and a
  // name of 8 characters, the first is 138****2002 and the second 145****4743.
  return {
    ...shown(benefit),
    goodsId: offer?.id ?? 0,
    lotteryDate: draw,
    feelStartTime: ends + 86_400,
    feelEndTime: ends + 45 * 86_400,
    isLottery: isOver(draw) ? 'YES' : 'NO',
    content: draft.content,
    rule: RULE,
    flow: draft.select === 1 ? '提交报名,等待开奖，收到福利码,到店使用' : '提交报名，收到福利码,到店使用',
    note: id % 3 ? NOTE : '',
    bookRule: id % 3 === 1 ? '' : BOOKING,
    nonFeelTime: id % 2 ? '法定节假日' : '',
    kfQrcode: draft.fans ? qrPicture(mobileSite(place.citycode, '/qun/fuli/')) : '',
    youhuiNews: offer && {
      title: offer.title,
      description: '周末和节假日都能用，随时退',
      couponValue1: offer.price,
      couponValue2: offer.before,
    },
    merchant: merchant && { id: merchant.id, classid: 1, comName: merchant.name, comAddr: merchant.address },
    lotteryUserList: isOver(draw)
      ? Array.from({ length: draft.places }, (_, at) => ({
          mobile: `1${30 + ((at * 7 + name.length) % 60)}****${String(1000 + ((at * 2741 + id) % 9000))}`,
        }))
      : undefined,
  }
}
