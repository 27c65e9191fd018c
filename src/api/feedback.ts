import { settings } from '@/app/settings'
import { device, storage, type SignInResult } from '@/platform'
import { newrequest, request, sendJson } from '@/util/request'
import { loggedIn } from '@/util/session'
import { answerOf, ask, outcomeOf } from './ask'
import { beEmployer } from './employer'
import { seeker } from './seeker'

/** Tells the feedback service who the user is and which phone they have, before its page opens. Doesn't wait for the answer. */
export function introduceVisitor() {
  const { openId, nickName, avatarUrl }: Partial<SignInResult['userInfo']> = (loggedIn() && storage.get('userInfo')) || {}
  const { platform, system, brand, model } = device
  const visitor = { openid: openId, nickname: nickName, avatar: avatarUrl, os: platform, osVersion: system, customInfo: brand + model }
  sendJson(settings.feedback, visitor, 'GET').catch(() => {})
}

/** Sends a problem or a suggestion to the makers of the app. */
export function sendFeedback(type: string, remark: string) {
  const laiyuan = `APP-${storage.get('city')}-问题反馈-${type}`
  return outcomeOf(ask('wenti.php', { action: 'add', laiyuan, remark, publictime: Date.now() }))
}

/** Tells the makers whether a work guide has helped, and what was missing. Any answer of the service means success. */
export function rateGuide(guide: string, type: '有帮助' | '没帮助', result = '', remark = '') {
  const any = () => true
  const asked = request('wenti.php', { action: 'add', laiyuan: `APP-${guide}`, type, result, remark, publictime: Date.now() })
  return outcomeOf(answerOf(asked, any), any)
}

interface JobFeedback {
  /** From 1 on, in the order of the form. */
  type: number
  description: string
  images: string[]
  contact: string
}

/** Sends feedback about the recruitment section, from a job seeker or an employer. */
export const sendJobFeedback = (feedback: JobFeedback, fromEmployer: boolean) => outcomeOf(tellRecruiters(feedback, fromEmployer))

async function tellRecruiters({ images, ...feedback }: JobFeedback, fromEmployer: boolean) {
  const sender = fromEmployer ? { identity: 2, ...(await beEmployer()) } : { identity: 1, ...seeker() }
  const fields = {
    action: 'feedback',
    ...feedback,
    feedback_img: images,
    origin: 7,
    city: storage.get('city'),
    ...sender,
  }
  return answerOf(newrequest('qywx/recruitment.php', fields, 'POST'))
}
