import { computed, reactive, ref } from 'vue'
import { boundPhone } from '@/api/account'
import { BASIC_FORM, basicInfo, saveBasicInfo, saveJobStatus, seekerPhone, statusOf, type BasicForm } from '@/api/onlineResume'
import { settings } from '@/app/settings'
import { useFormRecord, useInput, useRequired } from '@/components/form/filling'
import { useReply } from '@/composables/reply'
import { useSend } from '@/composables/send'
import { onShow, open, storage, toast, usePage } from '@/platform'
import { checkEmail } from '@/util/jobs'
import { clearSession } from '@/util/session'
import { usePortrait } from './portrait'

/** Hides the middle of a phone number: "138****5678". */
const masked = (phone: string) => phone.replace(/^(.{3}).{4}/, '$1****')

/** The form for the personal information of a resume. */
export function useBasicForm() {
  const page = usePage()
  const send = useSend()
  const form = reactive({ ...BASIC_FORM })
  const phone = ref('')
  /** The identity that the service knows; empty for a new seeker. */
  let knownIdentity = ''
  const portrait = usePortrait(path => (form.head_img = path))
  /** A portrait on its way is input, too. The e-mail address isn't: another page has already saved it. */
  const { settle, leave } = useInput(() => [{ ...form, email: '' }, portrait.percent.value !== undefined])
  const isStudent = computed(() => form.identity === '学生')

  /** The account's current number. */
  const newest = useReply(seekerPhone, { follow: now => (phone.value = now || phone.value) })

  storage.set('basic_city_flag', false)
  const record = useFormRecord(basicInfo, ({ phone: number, head_img_url, ...info }) => {
    for (const name of Object.keys(BASIC_FORM) as (keyof BasicForm)[]) form[name] = info[name]
    if (!['1', '2'].includes(form.sex)) form.sex = ''
    knownIdentity = info.name && info.identity
    portrait.picture.value = info.head_img === settings.noPortrait ? '' : head_img_url
    phone.value = masked(number)
    void newest.ask()
  })

  onShow(() => {
    if (storage.take('basic_city_flag')) Object.assign(form, { city: storage.get('basic_city'), area: storage.get('basic_area') })
    form.email = storage.take('updateUserEmailSuccess') || form.email
  })

  const { lacks, complete } = useRequired(() => {
    const { name, sex, identity, date_birth, date_work, city, education, email } = form
    return { name, sex, identity, date_birth, city, education, email, ...(!isStudent.value && { date_work }) }
  })

  function whatIsWrong() {
    if (!complete()) return '请填写完整信息'
    if (form.head_img === settings.noPortrait) return '您还未上传头像哦~'
    if (!checkEmail(form.email)) return '请输入正确格式的邮箱'
  }

  const saveForm = () => saveBasicInfo({ ...form, date_work: isStudent.value ? '' : form.date_work })
  /** A new identity also changes the status of the job search. */
  async function followIdentity() {
    const { identity } = form
    if (identity === knownIdentity) return
    if ((await saveJobStatus(statusOf[identity]!)).done) knownIdentity = identity
  }

  /** Sends the form. After success, it goes on once the user has had time to read the toast. */
  async function submit(work: () => ReturnType<typeof saveForm>, goOn: () => unknown) {
    const wrong = whatIsWrong()
    if (wrong) return toast(wrong)
    const saved = await send(
      async () => ((await portrait.arrived()) ? work() : { done: false, message: '头像没有上传成功，请重新选择' }),
      '提交中...',
    )
    if (!saved) return
    toast(saved.done ? '提交成功' : saved.message, { icon: saved.done ? 'success' : 'fail', mask: saved.done })
    if (!saved.done) return
    settle()
    page.after(1500, () => void goOn())
  }

  const save = () =>
    submit(async () => {
      await followIdentity()
      return saveForm()
    }, leave)

  const toOnlineResume = () =>
    submit(
      async () => {
        const saved = await saveForm()
        if (saved.done) await followIdentity()
        return saved
      },
      () => open('pages/life/onlineResume/index/index'),
    )

  /** After a phone change: without a number the account is no seeker's any more. */
  async function setmobileBind() {
    const number = await page.live(boundPhone()).catch(() => null)
    if (number === null) return
    if (number) return void (phone.value = number)
    clearSession()
    void leave()
  }

  return { form, record, phone, isStudent, portrait, lacks, save, toOnlineResume, setmobileBind }
}
