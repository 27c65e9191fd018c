import { storage, type Method } from '@/platform'
import { listOf, recordOf } from '@/util/records'
import type { Fields } from '@/util/request'
import { codedOutcome } from './ask'
import { verified } from './lost'
import { askTour, benefitRecord, type Benefit } from './tour'

/** Times are in Unix seconds; 0 if there is none. */
const detail = {
  ...benefitRecord,
  lotteryDate: 0,
  feelStartTime: 0,
  feelEndTime: 0,
  isLottery: '',
  content: '',
  rule: '',
  flow: '',
  note: '',
  bookRule: '',
  nonFeelTime: '',
  kfQrcode: '',
  youhuiNews: { title: '', description: '', couponValue1: '', couponValue2: '' },
  merchant: { id: '', classid: '', comName: '', comAddr: '' },
  lotteryUserList: [{ mobile: '' }],
}
export type BenefitDetail = typeof detail

const prize = {
  code: '',
  isSelected: '',
  isVerify: '',
  verifyAtStr: '',
  qrcodeUrl: '',
  isBlack: '',
  benefit: { id: '', name: '', image: '', validTime: '', nonFeelTime: '', lotteryDateStr: '', merchant: { comName: '', comAddr: '' } },
}
/** The result of a member's entry. If it has won, the member shows `code` at the merchant's counter. */
export type Prize = typeof prize

const ask = async (action: string, fields: Fields = {}, method: Method = 'POST') =>
  (await askTour(`api/v1/benefit/${action}`, fields, { method })).data
/** The code in these answers tells whether the session is valid, and why a member can't join. So an answer without a code fails. */
const askAsMember = (action: string, fields: Fields = {}, method: Method = 'POST') =>
  askTour(`api/v1/benefit/${action}`, fields, { method, headers: { token: storage.get('token') }, accepts: ({ code }) => Boolean(code) })

export const benefits = async (cityname: string): Promise<Benefit[]> => listOf(await ask('list', { cityname }), benefitRecord)

/** A benefit; null if there is none with this id. */
export async function benefit(id: string): Promise<BenefitDetail | null> {
  const found = recordOf(await ask('get', { id }, 'GET'), detail)
  return found.name ? found : null
}

export const JOINED_BEFORE = '200301'
/** Signs the member up for a benefit. If the service refuses, `code` tells why. */
export const enterBenefit = verified(
  (id: string, cityname: string) => codedOutcome(askAsMember('entry', { id: Number(id), userId: Number(storage.get('uid')), cityname })),
  async () => false, // no look is needed: if the member has joined, the service says so
  { saysSo: ({ code }) => code === JOINED_BEFORE },
)

/** The result of a draw for the member. */
export async function benefitResult(id: string) {
  const { code, data } = recordOf(await askAsMember('entryRes1', { id }), { code: '', data: { lottery: '', code: '', alert: '' } })
  return { code, result: data }
}

/** All entries of the member, won or lost. Without a valid session, `code` isn't 100000. */
export async function prizes() {
  const { code, data } = recordOf(await askAsMember('lotteryList'), { code: '', data: [prize] })
  return { code, prizes: data }
}

/** Finds a prize by its code. `found` is false if the service doesn't know the code. */
export async function prizeOf(prizeCode: string) {
  const { code, data } = recordOf(await askAsMember('lottery/get', { code: prizeCode }, 'GET'), { code: '', data: {} as object })
  return { code, found: Object.keys(data).length > 0, prize: recordOf(data, prize) }
}
