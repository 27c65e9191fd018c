import { ref, watch } from 'vue'
import { certification, CERTIFICATION, sendCompanyCode } from '@/api/employer'
import { useSend } from '@/composables/page'
import { redirect, toast, usePage } from '@/platform'
import { checkEmail } from '@/util/jobs'
import { request, requestApp } from '@/util/request'
import type { Certification } from './certification'
import { checkQyEmail } from './mailDomains'

/** How it is proved that somebody acts for the company: by its letter, or by an address of its own. */
export const WAYS = { letter: 1, email: 2 } as const

const warn = (message: string) => toast(message, { duration: 2500 })
const NOT_OWN = '该邮箱不是企业邮箱'

export function usePapers({ mail, have, identity, referenceOf, keep, say }: Certification) {
  const page = usePage()
  const send = useSend()
  const identityWay = ref<0 | 1 | 2>(0)
  watch(
    () => mail.address,
    address => checkQyEmail(address) === false && warn(NOT_OWN),
  )

  function sendCode() {
    const problem = !mail.address
      ? '请先填写企业邮箱'
      : !checkEmail(mail.address)
        ? '邮箱格式有误'
        : checkQyEmail(mail.address)
          ? ''
          : NOT_OWN
    if (problem) return void warn(problem)
    return page.live(sendCompanyCode(mail.address)).then(outcome => {
      if (outcome.done) toast('验证码已发送，请注意查收')
      return outcome
    })
  }

  async function submit() {
    const byLetter = identityWay.value === WAYS.letter
    if (!identityWay.value) return say('请选择认证方式')
    if (
      !(await have([
        ['yingye', '请上传营业执照副本'],
        ...(byLetter ? [['entrust', '请上传加盖公司公章的授权招聘委托书'] as ['entrust', string]] : []),
      ]))
    )
      return
    if (!byLetter && !mail.address) return say('请填写企业邮箱')
    if (!byLetter && !mail.code) return say('请填写邮箱验证码')
    const proof = byLetter ? { auth_type: 0, proxy_img: referenceOf('entrust') } : { auth_type: 1, qy_email: mail.address, yzm: mail.code }
    // The code is known to the host that has sent it.
    if (!(await keep({ ...identity(), business_license: referenceOf('yingye'), ...proof }, byLetter ? request : requestApp))) return
    const review = await send(() => certification().catch(() => undefined), '提交中')
    await page.shown()
    void redirect('pages/life/companyCertification/result/index', {
      status: review?.status === CERTIFICATION.refused ? CERTIFICATION.refused : CERTIFICATION.review,
    })
  }

  return { identityWay, sendCode, submit }
}
