import { randomUUID } from 'node:crypto'
import type { CompanyRecord } from '../../src/api/companies.ts'
import type { OwnCompany } from '../../src/api/employer.ts'
import { identityPicture, letterPicture, licencePicture } from '../drawing/pictures.ts'
import { placeOf } from '../places/cities.ts'
import { regionIds, regionOf } from '../places/country.ts'
import { REVIEW, reviewOf } from '../reviews.ts'
import { ofEachUser, resident, type User } from '../users.ts'
import { reviewed, tell } from './employerNews.ts'
import { companyWith, firstMarketOf, industryTree, publishCompany } from './market.ts'

/** A user who recruits, with the company. Many fields are missing until the user fills in the forms. */
export interface Employer {
  user: User
  token: string
  card?: { name: string; post: string }
  company?: OwnCompany
  /** The time when the documents of the company were sent, in ms; 0 for a company that was certified long ago. */
  submitted?: number
}

/** The fields of a company that job seekers see as the employer has written them. */
const WRITTEN = [
  'com_name',
  'abbreviation',
  'com_logo_small',
  'nature',
  'scale',
  'financing',
  'industry_id',
  'com_intro',
  'com_url',
  'com_yytime',
  'rest_time',
  'overtime',
] as const
type Written = Pick<OwnCompany, (typeof WRITTEN)[number]>
const writtenOf = (company: Written) => Object.fromEntries(WRITTEN.map(field => [field, company[field]])) as Written

/** A company of the job market as its employer sees it. */
function asOwn(company: CompanyRecord): OwnCompany {
  const { id: qy_id, img } = company
  const [, city = '', district = '', com_addr = ''] = company.com_addr.match(/^(.+?市)(.+?[区县镇街道])(.*)$/) ?? []
  const paper = (name: string, picture: string) => ({ [name]: `papers/${qy_id}/${name}.jpg`, [`${name}_url`]: picture })
  return {
    qy_id,
    ...writtenOf(company),
    ...regionIds(city, district),
    com_addr,
    qy_img: img.map(({ url }) => url),
    ...paper('id_card', identityPicture('front')),
    ...paper('id_card_back', identityPicture('back')),
    ...paper('business_license', licencePicture()),
    ...paper('proxy_img', letterPicture(city)),
  } as OwnCompany
}

export const employerOf = ofEachUser<Employer>('employer', user =>
  user.uid === resident.uid
    ? {
        user,
        token: 'desk-qy-token',
        card: { name: '林晓彤', post: '招聘经理' },
        company: asOwn(firstMarketOf(placeOf('sz')).companies[0]!),
        submitted: 0,
      }
    : { user, token: randomUUID() },
)

export const WRONG_NAME = '营业执照上的名称与填写的企业全称不一致，请核对后重新提交'

/** The state of a company's certification, as a code of the API. As soon as it has passed, job seekers find the company. */
export function certificationOf({ user, company, submitted }: Employer) {
  if (submitted === undefined) return company ? '1007' : '1003'
  const review = submitted ? reviewOf(submitted, company) : 'passed'
  if (submitted && review !== 'review')
    tell(user, submitted + REVIEW, reviewed('企业认证', review === 'refused' ? WRONG_NAME : '', '您可以发布职位、查看推荐人才。'))
  if (review === 'passed' && !companyWith(company!.qy_id)) publishOwn(company!)
  return { review: '1004', passed: '1005', refused: '1006' }[review]
}

/** Adds the company to the job market, as its employer describes it. */
export function publishOwn(company: OwnCompany) {
  const { qy_id, qy_img, industry_id, com_addr, cityid, areaid } = company
  const { names } = regionOf(cityid, areaid)
  const known: Partial<CompanyRecord> = companyWith(qy_id) ?? {
    com_tag: [],
    classname: '',
    is_site: '0',
    sph_id: '',
    video_id: '',
    com_jd: '',
    com_wd: '',
    position_info: [],
  }
  publishCompany({
    ...(known as CompanyRecord),
    ...writtenOf(company),
    id: qy_id,
    com_check: '1',
    com_hangye: '2',
    industry_name: industryTree.flatMap(({ sub }) => sub).find(({ id }) => id === industry_id)?.name ?? '',
    com_addr: `${names[1]}${names[2]}${com_addr}`,
    img: qy_img.map(url => ({ url })),
  })
}
