import { reactive, ref, watch } from 'vue'
import { sendCompanyCode, type OwnCompany } from '@/api/employer'
import { uploadPicture } from '@/api/uploads'
import type { useSend } from '@/composables/send'
import { useUploads, type Uploads } from '@/composables/uploads'
import { toast, usePage } from '@/platform'
import { checkEmail } from '@/util/jobs'
import { tell } from './company'
import { checkQyEmail } from './mailDomains'

/** Two ways to prove that somebody acts for the company: a letter of authorisation, or a code sent to an e-mail address of the company. */
export const WAYS = { letter: 1, email: 2 } as const

const warn = (message: string) => toast(message, { duration: 2500 })
const NOT_OWN = '该邮箱不是企业邮箱'

/** Whether the service has stored a paper. Some records have the word "undefined" for a missing one. */
export const isKept = (reference: string) => Boolean(reference) && reference !== 'undefined'
const usePaper = () => useUploads({ megabytes: 10, send: (file, progress) => uploadPicture(file, progress, { is_qy: 1 }) })
const referenceOf = ({ all }: Uploads) => all.value[0]?.url ?? ''

/** The papers of the second and the third step. */
export function usePapers(send: ReturnType<typeof useSend>) {
  const page = usePage()
  const papers = { idCardFir: usePaper(), idCardSec: usePaper(), yingye: usePaper(), entrust: usePaper() }
  const { idCardFir, idCardSec, yingye, entrust } = papers
  const identityWay = ref<0 | 1 | 2>(0)
  /** An e-mail address of the company, and the code that was sent there. */
  const mail = reactive({ address: '', code: '' })
  watch(
    () => mail.address,
    address => checkQyEmail(address) === false && warn(NOT_OWN),
  )

  function fill(record: OwnCompany) {
    const put = (paper: Uploads, url: string, src: string) => isKept(url) && paper.begin([{ url, src }])
    if (isKept(record.id_card)) {
      put(idCardFir, record.id_card_back, record.id_card_back_url)
      put(idCardSec, record.id_card, record.id_card_url)
    }
    if (isKept(record.business_license)) {
      put(yingye, record.business_license, record.business_license_url)
      put(entrust, record.proxy_img, record.proxy_img_url)
    }
  }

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

  /** Whether a paper is there. It waits for a running upload. If the paper is missing, a toast says so. */
  async function has({ all, arrived }: Uploads, missing: string) {
    if (all.value.length) return send(arrived, '上传中')
    tell(missing)
  }

  const cards = () => ({ id_card_back: referenceOf(idCardFir), id_card: referenceOf(idCardSec) })

  /** The fields of the second step; `undefined` if something is missing. */
  async function identity() {
    const missing = '请上传企业经办人身份证'
    return (await has(idCardFir, missing)) && (await has(idCardSec, missing)) ? cards() : undefined
  }

  /** The fields of the third step; `undefined` if something is missing. */
  async function proof() {
    const byLetter = identityWay.value === WAYS.letter
    if (!identityWay.value) return void tell('请选择认证方式')
    if (!(await has(yingye, '请上传营业执照副本'))) return
    if (byLetter && !(await has(entrust, '请上传加盖公司公章的授权招聘委托书'))) return
    if (!byLetter && !mail.address) return void tell('请填写企业邮箱')
    if (!byLetter && !mail.code) return void tell('请填写邮箱验证码')
    const way = byLetter ? { auth_type: 0, proxy_img: referenceOf(entrust) } : { auth_type: 1, qy_email: mail.address, yzm: mail.code }
    return { ...cards(), business_license: referenceOf(yingye), ...way }
  }

  return { papers, identityWay, mail, fill, sendCode, identity, proof }
}
