import { settings } from '@/app/settings'
import { device, storage, type SignInResult } from '@/platform'
import { sendJson } from '@/util/request'

/** Tells the feedback service who is coming, and with which phone. Nobody waits for its answer. */
export function setTuxcData() {
  const { openId, nickName, avatarUrl }: Partial<SignInResult['userInfo']> = storage.get('userInfo') || {}
  const { platform, system, brand, model } = device
  const visitor = { openid: openId, nickname: nickName, avatar: avatarUrl, os: platform, osVersion: system, customInfo: brand + model }
  sendJson(settings.feedback, visitor, 'GET').catch(() => {})
}
