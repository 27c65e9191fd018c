import type { CandidateCard } from '../../src/api/postings.ts'
import { companies } from '../content/jobs/companies.ts'
import { people, postings } from '../content/jobs/postings.ts'
import { dice } from '../dice.ts'
import { drawAvatar } from '../drawing/avatars.ts'
import type { Sheet } from '../drawing/onlineResume.ts'
import { avatar } from '../drawing/pictures.ts'
import { positionOf, positionTree } from './market.ts'
import type { Posting } from './postings.ts'

/** The id of a candidate is the id of the job times this number, plus the candidate's index in the job's list. */
const SEEKERS = 100

const month = (year: number, month: number) => `${year}-${String(month).padStart(2, '0')}`

/** An invented person who fits a job. The same job and index always give the same person. */
function candidate({ id, name, job_post_id, max_salary, cityname }: Posting, at: number): CandidateCard {
  const { between, pick, chance } = dice(`${id} ${at}`)
  const now = new Date().getFullYear()
  const years = at % 7 === 3 ? 0 : between(1, 12)
  const { name: group, sub: fields } = positionTree.find(({ id }) => job_post_id.startsWith(id))!
  const field = fields.find(({ id }) => job_post_id.startsWith(id))?.name ?? ''
  // The former jobs of technicians have the name of this job, those of others the name of the position.
  const post = group === '技术' ? name.replace(/（.*）/, '') : positionOf(job_post_id)
  const { companies, schools, subjects } = people.backgrounds[field] ?? people.backgrounds[group] ?? people.backgrounds.其他!
  const subject = pick(subjects)
  const [latest, former] = [pick(companies), pick(companies)]
  const changed = years > 3 && former !== latest ? now - Math.floor(years / 2) : undefined
  const begun = month(now - years, 7)
  const qz_status = years ? pick(people.statuses) : '应届-随时到岗'
  const lastMonth = new Date(now, new Date().getMonth() - 1)
  const until = qz_status.startsWith('离职') ? month(lastMonth.getFullYear(), lastMonth.getMonth() + 1) : '至今'
  const pay = Number(max_salary) || 10
  const myself = people.family[(at * 5 + Number(id)) % people.family.length]! + people.given[(at * 7 + Number(id)) % people.given.length]!
  return {
    user_id: String(Number(id) * SEEKERS + at),
    view_id: '',
    head_img: avatar(myself),
    name: myself,
    age: String(22 + years + between(0, 2)),
    work_age: years ? `${years}年经验` : '应届生',
    qz_status,
    post_name: positionOf(job_post_id),
    except_xz: chance(0.1) ? '面议' : `${Math.max(3, Math.round(pay * 0.7))}-${Math.max(5, pay + between(-1, 3))}K`,
    phone: `1380013${String(8000 + ((at * 37 + Number(id)) % 1000))}`,
    resume_name: `${myself}的简历`,
    template_id: String(1 + (at % 5)),
    job_content: years
      ? [
          { com_name: latest, post_name: post, time: `${changed ? month(changed, 3) : begun} ${until}` },
          ...(changed ? [{ com_name: former, post_name: post, time: `${begun} ${month(changed, 2)}` }] : []),
        ]
      : [],
    association_activity: [{ school_name: pick(schools).replace('{city}', cityname), subject, time: `${now - years - 4}-${now - years}` }],
  }
}

export const candidatesFor = (posting: Posting) => Array.from({ length: posting.matches }, (_, at) => candidate(posting, at))

const posts = [...companies.flatMap(({ jobs, branches = [] }) => [...jobs, ...branches]), ...postings.map(([, post]) => post)]
/** The duties of a position, one per line. They are empty if no job describes them. */
const dutiesOf = (position: string) => posts.find(([, name]) => name === position)?.[4].replaceAll('；', '；\n') ?? ''

/** The resume of a candidate. The latest job in it had the same duties as this one, so the candidate really fits. */
function sheetOf({ card, posting }: { card: CandidateCard; posting: Posting }): Sheet {
  const { user_id, name, age, work_age, qz_status, phone, post_name, except_xz, job_content, association_activity } = card
  const strengths = dice(user_id).shuffle(people.strengths).slice(0, 2)
  return {
    name,
    facts: [`${age}岁`, work_age, qz_status, phone],
    portrait: drawAvatar(name),
    sections: [
      { title: '求职意向', entries: [{ text: [post_name, posting.cityname, except_xz].join(' · ') }] },
      { title: '个人优势', entries: [{ text: strengths.join('\n') }] },
      {
        title: '工作经历',
        entries: job_content.map(({ com_name, post_name, time }, at) => ({
          title: com_name,
          time: time.replaceAll('-', '.').replace(' ', '-'),
          about: post_name,
          text: at ? '' : dutiesOf(positionOf(posting.job_post_id)),
        })),
      },
      {
        title: '教育经历',
        entries: association_activity.map(({ school_name, subject, time }) => ({ title: school_name, time, about: subject })),
      },
    ],
  }
}

/** Finds a candidate for one of these jobs by id, with the resume. */
export function candidateWith(postings: Posting[], user_id: unknown) {
  const posting = postings.find(({ id }) => id === String(Math.floor(Number(user_id) / SEEKERS)))
  const card = posting && candidatesFor(posting)[Number(user_id) % SEEKERS]
  return card && { card, sheet: sheetOf({ card, posting }) }
}
