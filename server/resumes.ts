import { ok, refused, type Answers } from './answer.ts'
import { seekerOf } from './jobs/seekers.ts'
import { withSession } from './users.ts'

const RECRUITING = 'qywx/recruitment.php'

export const resumes: Answers = {
  [`${RECRUITING} view_resume`]: withSession(user => ok({ data: seekerOf(user).files }, 'success')),
  [`${RECRUITING} checkLineResume`]: withSession(user => {
    const { written, complete } = seekerOf(user).online
    return ok({ had_write: Number(written), onLine_resume: Number(complete) })
  }),
  [`${RECRUITING} base_info`]: withSession(user => {
    const { email } = seekerOf(user)
    return ok({ data: email ? { email } : [] })
  }),
  [`${RECRUITING} send_email_yzm`]: ({ email }) => (String(email).includes('@') ? ok([], '验证码已发送') : refused('邮箱格式不正确')),
  [`${RECRUITING} update_base_email`]: withSession((user, { email, yzm }) => {
    if (yzm === '000000') return refused('验证码错误或已过期')
    seekerOf(user).email = String(email)
    return ok([], 'success')
  }),
}
