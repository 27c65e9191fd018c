import type { Mailbox } from '../../src/api/postings.ts'
import { same } from '../../src/util/records.ts'
import { ok, pageOf, refused, type Answers } from '../answer.ts'
import { candidatesFor } from '../jobs/candidates.ts'
import { certificationOf } from '../jobs/employers.ts'
import { educations, end, experiences, handIn, kinds, labelsOf, postingsOf } from '../jobs/postings.ts'
import { drop } from '../state.ts'
import { ofEachUser, resident, userWith } from '../users.ts'
import { asEmployer } from './employers.ts'

const SERVICE = 'qywx/enterprise_side.php'

const educationLabels = labelsOf(educations, '学历不限')
const experienceLabels = labelsOf(experiences, '经验不限')

const MAILBOXES =
  'hr zhaopin hr-sz hr-nanshan yanfa chanpin shishi xiaoshou yunwei yingjian ceshi sheji xingzheng caiwu kefu shixi xiaozhao neitui hr-dg hr-gz jianli'

/** For each employer: the mailboxes that receive resumes, and the ids of the candidates whose resumes were opened. */
const deskOf = ofEachUser('recruiting', user => ({
  mailboxes: (user.uid === resident.uid ? MAILBOXES.split(' ') : []).map((name, at): Mailbox => ({
    id: String(at + 1),
    email: `${name}@yunzhan.example.com`,
  })),
  seen: new Set<string>(),
}))

/** Whether an address is already one of the employer's mailboxes. */
export function hasMailbox(qy_user_id: unknown, email: string) {
  const user = userWith({ uid: Number(qy_user_id) })
  return Boolean(user && deskOf(user).mailboxes.some(mailbox => mailbox.email === email))
}

export const postings: Answers = {
  [`${SERVICE} qy_option position_ordinary`]: () =>
    ok({ education_arr: educationLabels, experience_arr: experienceLabels, type_arr: kinds }),

  [`${SERVICE} position_list`]: asEmployer((employer, { status = '', page, page_size, is_certified }) => {
    if (same(is_certified, 1) && certificationOf(employer) !== '1005') return refused('请先认证企业！')
    const found = postingsOf(employer).filter(posting => status === '' || same(posting.status, status))
    const com_data = pageOf(found, page, page_size).map(({ sent: _sent, matches: _matches, ...posting }) => ({
      ...posting,
      education: educationLabels[posting.education],
      experience: experienceLabels[posting.experience],
    }))
    return ok({ com_data, count: found.length }, 'success')
  }),
  [`${SERVICE} position_detail`]: asEmployer((employer, { position_id }) => {
    const posting = postingsOf(employer).find(({ id }) => same(id, position_id))
    if (!posting) return refused('该职位已经不在了')
    const { sent: _sent, matches: _matches, ...record } = posting
    return ok(record, 'success')
  }),
  [`${SERVICE} add_position`]: asEmployer((employer, fields) => {
    const fault = handIn(employer, fields)
    return fault ? refused(fault) : ok([], 'success')
  }),
  [`${SERVICE} update_position`]: asEmployer((employer, fields) => {
    const posting = postingsOf(employer).find(({ id }) => same(id, fields.position_id))
    const fault = posting ? handIn(employer, fields, posting) : '该职位已经不在了'
    return fault ? refused(fault) : ok([], 'success')
  }),
  [`${SERVICE} update_position_status`]: asEmployer((employer, { position_id, status }) => {
    const posting = postingsOf(employer).find(({ id }) => same(id, position_id))
    if (!posting) return refused('该职位已经不在了')
    if (posting.status !== (same(status, 4) ? '3' : '1')) return refused('职位状态已变化，请刷新后重试')
    end(employer, posting, same(status, 4) ? '4' : '0')
    return ok([], 'success')
  }),

  [`${SERVICE} position_email_list`]: asEmployer(({ user }, { page, page_size }) => {
    const { mailboxes } = deskOf(user)
    return ok({ list: pageOf(mailboxes, page, page_size), count: mailboxes.length }, 'success')
  }),
  [`${SERVICE} add_position_email`]: asEmployer(({ user }, { email, yzm }) => {
    if (yzm === '000000') return refused('验证码错误或已过期')
    const { mailboxes } = deskOf(user)
    if (mailboxes.some(mailbox => mailbox.email === email)) return refused('已添加过该邮箱')
    mailboxes.unshift({ id: String(1 + Math.max(0, ...mailboxes.map(({ id }) => Number(id)))), email })
    return ok([], 'success')
  }),
  /** This is the only request that has the session of the employer in `qy_token`. */
  [`${SERVICE} del_position_email`]: (fields, request) =>
    asEmployer(({ user }, { id }) => (drop(deskOf(user).mailboxes, id) ? ok([], 'success') : refused('该邮箱已经不在了')))(
      { ...fields, token: fields.qy_token },
      request,
    ),

  [`${SERVICE} position_dropdown_list`]: asEmployer(employer =>
    ok(
      postingsOf(employer)
        .filter(({ status }) => status === '1')
        .map(({ id, name, cityname, matches }) => ({ position_id: id, name, cityname, user_ids: `${id}:${matches}` })),
      'success',
    ),
  ),
  [`${SERVICE} recommendation_user_list`]: asEmployer((employer, { position_id, page, page_size }) => {
    const posting = postingsOf(employer).find(({ id }) => same(id, position_id))
    const { seen } = deskOf(employer.user)
    const found = posting ? candidatesFor(posting).map(card => (seen.has(card.user_id) ? { ...card, view_id: '1' } : card)) : []
    return ok({ list: pageOf(found, page, page_size), count: found.length }, 'success')
  }),
  [`${SERVICE} view_resume_log`]: asEmployer(({ user }, { user_id }) => {
    deskOf(user).seen.add(String(user_id))
    return ok([])
  }),
  [`${SERVICE} add_log`]: asEmployer(() => ok([])),
}
