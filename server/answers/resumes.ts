import { same } from '../../src/util/records.ts'
import { timestamp } from '../../src/util/time.ts'
import { ok, pageOf, refused, type Answers } from '../answer.ts'
import { seekerOf } from '../jobs/seekers.ts'
import { kinds, resumeRows, templates } from '../jobs/templates.ts'
import { REVIEW } from '../reviews.ts'
import { drop } from '../state.ts'
import { withSession, type User } from '../users.ts'
import { asDocx } from './files.ts'

const RECRUITING = 'qywx/recruitment.php'

/** The files of a job seeker. This also ends the reviews whose time is over. */
function filesOf(user: User) {
  const { files } = seekerOf(user)
  for (const file of files) {
    if (!file.sent || Date.now() - file.sent < REVIEW) continue
    const isEmpty = file.file_name.includes('空白')
    Object.assign(file, {
      sent: undefined,
      status: isEmpty ? '3' : '2',
      audit_description: isEmpty ? '文件里没有内容，请填写后重新上传' : '',
    })
  }
  return files
}

export const resumes: Answers = {
  [`${RECRUITING} get_resume_type`]: () => ok(Object.keys(kinds)),
  [`${RECRUITING} resume_template`]: ({ type, page, page_size }) =>
    ok({
      data: pageOf(
        templates.filter(template => !type || template.type === type),
        page,
        page_size,
      ),
    }),
  [`${RECRUITING} resume_download`]: withSession((_, { id }) => {
    const template = templates.find(template => same(template.id, id))
    return template
      ? asDocx({ title: `${template.type}简历-${template.name}`, rows: resumeRows, note: '请按时间倒序填写，最近的经历放在最前面。' })
      : refused('这份模板已经不在了')
  }),

  [`${RECRUITING} view_resume`]: withSession(user => ok({ data: filesOf(user).map(({ sent: _sent, ...file }) => file) }, 'success')),
  [`${RECRUITING} upload_resume`]: withSession((user, { file_url, file_name }) => {
    const files = filesOf(user)
    if (files.length >= 5) return ok({ msg: '最多上传5份附件' })
    const id = String(1 + Math.max(100, ...files.map(({ id }) => Number(id))))
    files.unshift({
      id,
      file_name,
      file_url,
      created_at: timestamp(Date.now() / 1000, 'Y-M-D'),
      status: '1',
      audit_description: '',
      sent: Date.now(),
    })
    return ok({ msg: '上传成功', resume_id: id })
  }),
  [`${RECRUITING} rename_resume`]: withSession((user, { resume_id, file_name }) => {
    const file = filesOf(user).find(({ id }) => same(id, resume_id))
    if (!file) return refused('这份附件已经不在了')
    file.file_name = file_name
    return ok({ msg: '修改成功' })
  }),
  [`${RECRUITING} delete_resume`]: withSession((user, { resume_id }) =>
    ok({ msg: drop(filesOf(user), resume_id) ? '删除成功' : '这份附件已经不在了' }),
  ),
}
