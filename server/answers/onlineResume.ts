/*
 * Answers the app's requests about online resumes: reading and editing the basic data and the four
 * lists, choosing a template, and giving the result as a picture or a PDF. The handlers for a
 * signed-in user write straight into the object that `resumeOf(user)` returns, with no separate
 * step for saving. The four lists share one handler, built by `section`. Drawing goes through
 * `written`, which takes a sheet either from the user's own resume or from a candidate found
 * through an employer's postings. The list of blocked companies belongs to the seeker, not to the
 * resume, and is matched to former jobs by company name.
 */
import { settings } from '../../src/app/settings.ts'
import { same } from '../../src/util/records.ts'
import { ok, pageOf, refused, svg, type Answers, type AppRequest } from '../answer.ts'
import { drawResume, lookIds, type Sheet } from '../drawing/onlineResume.ts'
import { PICTURE_HOST } from '../drawing/pictures.ts'
import { candidateWith } from '../jobs/candidates.ts'
import { isComplete, resumeOf, type EntryRecord, type Section } from '../jobs/onlineResume.ts'
import { postingsOf } from '../jobs/postings.ts'
import { linesOf, sample, sheetOf } from '../jobs/resumeSheet.ts'
import { seekerOf, wishesOf } from '../jobs/seekers.ts'
import { counter, drop } from '../state.ts'
import { withSession, type User } from '../users.ts'
import { asEmployer } from './employers.ts'
import { pdfText } from './files.ts'
import { hasMailbox } from './postings.ts'

const RECRUITING = 'qywx/recruitment.php'

/** The states of a job search: first for people who work or have worked, then for students. */
const statuses = [
  { 5: '离职-随时到岗', 6: '在职-月底到岗', 7: '在职-考虑机会', 8: '在职-暂不考虑' },
  { 1: '应届-随时到岗', 2: '在校-寻找实习', 3: '在校-考虑机会', 4: '在校-暂不考虑' },
]

/**
 * Entries of all four lists and blocked companies draw their ids from this one counter.
 */
const nextId = counter('last entry of a resume', 1000)

/** Each former job has an option to hide the resume from its company. Such companies are in the seeker's list `blocked`. */
function follow(user: User, { com_name = '' }: Record<string, string>, is_hidden: unknown) {
  const seeker = seekerOf(user)
  // Companies are compared by name, so two former jobs at the same company share one place in the
  // list. A value of `is_hidden` that matches neither 1 nor 0 leaves the list as it is.
  const known = seeker.blocked.some(company => company.com_name === com_name)
  if (same(is_hidden, 1) && !known) seeker.blocked.unshift({ id: String(nextId()), com_name })
  if (same(is_hidden, 0)) seeker.blocked = seeker.blocked.filter(company => company.com_name !== com_name)
}
/**
 * `shield_id` is worked out at each reading and put on a copy; the stored entry doesn't hold it.
 * It is the id of the blocked company with the same name, or empty if the company isn't blocked.
 * Entries without `com_name` pass through unchanged.
 */
const shielded = (user: User, entry: EntryRecord) =>
  'com_name' in entry
    ? { ...entry, shield_id: seekerOf(user).blocked.find(({ com_name }) => com_name === entry.com_name)?.id ?? '' }
    : entry

/** The fields of a form, without those that the app sends with every request. */
const formIn = ({
  user_id: _user,
  token: _token,
  platform: _platform,
  version: _version,
  action: _action,
  t: _t,
  ...form
}: AppRequest['fields']) => form

/** The answers for one list of the resume. Its entries can be read, added, changed and deleted. */
const section = (name: Section): Answers => ({
  [`${RECRUITING} ${name}`]: withSession((user, fields) => {
    // What remains in `entry` is stored as it is, so the fields that only steer the request are
    // taken out here. `shield_id` is dropped because `shielded` derives it, and `is_hidden` goes
    // to `follow` instead of into the entry.
    const { mod, page, page_size, id, is_hidden, shield_id: _shield, ...entry } = formIn(fields)
    const entries = resumeOf(user)[name]
    const known = entries.find(entry => same(entry.id, id))
    if (mod === 'list') return ok({ data: pageOf(entries, page, page_size) })
    // Reading the list and adding need no existing entry. Everything else is refused here if the
    // id is unknown, which is why `known!` is sound in the lines below.
    if (mod === 'add') entries.push({ ...entry, id: String(nextId()) } as EntryRecord)
    else if (!known) return refused('这条经历已经不在了')
    if (mod === 'detail') return ok(shielded(user, known!))
    if (mod === 'update') Object.assign(known!, entry)
    // The `else` belongs to this condition alone, so adding and updating both reach `follow`.
    // Deleting a job leaves the blocked companies untouched.
    if (mod === 'delete') drop(entries, id)
    else follow(user, entry, is_hidden)
    // The times are compared as text in descending order: "2021" comes before "2019", and an entry
    // without a time goes to the end. The stored list itself is sorted, so `list` can page it
    // directly.
    entries.sort((a, b) => (b.time ?? '').localeCompare(a.time ?? ''))
    return ok([])
  }),
})

/** A resume as a picture or as a document. */
function written(sheet: Sheet, template_id: string, title: string, { type, download }: AppRequest['fields']) {
  // The picture takes precedence: with `type` "png" the value of `download` isn't looked at.
  // Without it, `download` must be 1.
  if (type === 'png') return svg(drawResume(template_id, sheet))
  if (!same(download, 1)) return refused('请选择格式')
  // A header can't carry Chinese characters directly. The form `filename*=UTF-8''` expects them
  // percent-encoded.
  const name = encodeURIComponent(`${title}.pdf`)
  return new Response(pdfText(linesOf(sheet)), {
    headers: { 'content-type': 'application/pdf', 'content-disposition': `attachment; filename*=UTF-8''${name}` },
  })
}
const ownResume = withSession((user, fields) => {
  const { template_id, name } = resumeOf(user)
  const sheet = sheetOf(user)
  // An empty resume name falls back to the first wish followed by `sheet.name`, or to `sheet.name`
  // alone if there are no wishes.
  return written(sheet, template_id, name || (wishesOf(user)[0] ?? '') + sheet.name, fields)
})
const candidateResume = asEmployer((employer, fields) => {
  // The search gets the postings of this employer, not all candidates, and a `user_id` that it
  // doesn't find there is refused.
  const found = candidateWith(postingsOf(employer), fields.user_id)
  return found ? written(found.sheet, found.card.template_id, found.card.resume_name, fields) : refused('这份简历已经不在了')
})

export const onlineResume: Answers = {
  ...section('resume_education'),
  ...section('resume_work'),
  ...section('resume_project'),
  ...section('resume_certificate'),

  [`${RECRUITING} base_info`]: withSession(user => {
    const { basic } = resumeOf(user)
    // The phone number comes from the account and replaces any `phone` among the basic data. An
    // unwritten resume gives an empty list instead of an object.
    return ok({ data: Object.keys(basic).length ? { ...basic, phone: user.mobile } : [] })
  }),
  /** The user's name and picture from the resume, or 0 if there is no resume yet. */
  [`${RECRUITING} personal_center`]: withSession(user => {
    const { name, head_img_url: head_img = '' } = resumeOf(user).basic
    return ok({ data: name ? { name, head_img } : 0 }, 'success')
  }),
  [`${RECRUITING} base_info_check`]: withSession(user => ok({ code: Number(isComplete(resumeOf(user))) })),
  [`${RECRUITING} checkLineResume`]: withSession(user => {
    const resume = resumeOf(user)
    const { basic, resume_education, resume_work } = resume
    // This asks for more than `isComplete`: also an advantage, a job status, at least one school,
    // at least one job and an intention. The chain yields its last value, such as a length of 0,
    // so it is turned into 0 or 1 below.
    const complete =
      isComplete(resume) && basic.advantage && basic.job_status && resume_education.length && resume_work.length && seekerOf(user).intention
    return ok({ had_write: Number(Boolean(basic.name)), onLine_resume: Number(Boolean(complete)) })
  }),
  [`${RECRUITING} get_user_phone`]: withSession(user => (user.mobile ? ok({ phone: user.mobile }) : refused('还没有绑定手机号'))),
  [`${RECRUITING} update_base_info`]: withSession((user, fields) => {
    const { head_img } = fields
    // A path without a host gets the picture host in front, and a full address stays as it is.
    const head_img_url = head_img.startsWith('http') ? head_img : `https://${PICTURE_HOST}${head_img}`
    // With an empty `head_img` the last argument is an empty string, which `Object.assign`
    // ignores, so the earlier `head_img_url` survives.
    Object.assign(resumeOf(user).basic, formIn(fields), head_img && { head_img_url })
    return ok([], 'success')
  }),
  [`${RECRUITING} update_advantage`]: withSession((user, { advantage }) => {
    resumeOf(user).basic.advantage = advantage
    return ok([])
  }),
  // An `identity_type` of 1 chooses the second table, any other value the first. Object keys are
  // text, so they become numbers again for the app.
  [`${RECRUITING} getQzStatus`]: ({ identity_type }) =>
    ok(Object.entries(statuses[same(identity_type, 1) ? 1 : 0]!).map(([value, desc]) => ({ value: Number(value), desc }))),
  [`${RECRUITING} update_job_status`]: withSession((user, { job_status }) => {
    resumeOf(user).basic.job_status = String(job_status)
    return ok([])
  }),

  // Each template id leads to the address of the `online_resume_sample` action below, which draws
  // that template with sample data.
  [`${RECRUITING} online_resume_url`]: () =>
    ok(
      Object.fromEntries(
        lookIds.map(id => [id, `${settings.hostA}/smartprogram/${RECRUITING}?action=online_resume_sample&template_id=${id}`]),
      ),
    ),
  [`${RECRUITING} online_resume_sample`]: ({ template_id }) => svg(drawResume(template_id, sample)),
  [`${RECRUITING} online_resume_template_info`]: withSession(user => {
    const { template_id, name } = resumeOf(user)
    return ok({ template_id, name })
  }),
  [`${RECRUITING} edit_online_resume_template`]: withSession((user, { template_id, name = '' }) => {
    // Only known ids are stored, because `written` later passes the stored id on to `drawResume`.
    // An omitted name is stored as empty, so the title of a download falls back to the wish.
    if (!lookIds.includes(String(template_id))) return refused('没有这个模板')
    Object.assign(resumeOf(user), { template_id: String(template_id), name })
    return ok([])
  }),
  /** For a job seeker this is their own resume, for an employer that of a candidate. */
  [`${RECRUITING} online_resume`]: (fields, request) => ('qy_user_id' in fields ? candidateResume : ownResume)(fields, request),

  [`${RECRUITING} send_email_yzm`]: ({ email, qy_user_id }) => {
    if (!String(email).includes('@')) return refused('邮箱格式不正确')
    return hasMailbox(qy_user_id, email) ? refused('该邮箱已存在') : ok([], '验证码已发送')
  },
  [`${RECRUITING} update_base_email`]: withSession((user, { email, yzm }) => {
    if (yzm === '000000') return refused('验证码错误或已过期')
    resumeOf(user).basic.email = String(email)
    return ok([], 'success')
  }),
}
