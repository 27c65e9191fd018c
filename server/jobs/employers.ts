import { randomUUID } from 'node:crypto'
import type { CompanyRecord } from '../../src/api/companies.ts'
import type { OwnCompany } from '../../src/api/employer.ts'
import { identityPicture, letterPicture, licencePicture } from '../drawing/pictures.ts'
import { placeOf } from '../places/cities.ts'
import { regionIds, regionOf } from '../places/country.ts'
import { REVIEW, reviewOf } from '../reviews.ts'
import { ofEachUser, resident, type User } from '../users.ts'
import { reviewed, tell } from './employerNews.ts'
import { companyWith, industryTree, marketOf, publishCompany } from './market.ts'

/** Who acts for a company, and how far it has come. */
export interface Employer {
  user: User
  token: string
  card?: { name: string; post: string }
  company?: OwnCompany
  /** When its papers were handed in, in ms; 0 for a company that was certified long ago. */
  submitted?: number
}

/** What people read of a company as its employer has written it. */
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
        company: asOwn(marketOf(placeOf('sz')).companies[0]!),
        submitted: 0,
      }
    : { user, token: randomUUID() },
)

export const WRONG_NAME = '营业执照上的名称与填写的企业全称不一致，请核对后重新提交'

/** The code of a company's certification; once it is through, people find the company. */
export function certificationOf({ user, company, submitted }: Employer) {
  if (submitted === undefined) return company ? '1007' : '1003'
  const review = submitted ? reviewOf(submitted, company) : 'passed'
  if (submitted && review !== 'review')
    tell(user, submitted + REVIEW, reviewed('企业认证', review === 'refused' ? WRONG_NAME : '', '您可以发布职位、查看推荐人才。'))
  if (review === 'passed' && !companyWith(company!.qy_id)) publishOwn(company!)
  return { review: '1004', passed: '1005', refused: '1006' }[review]
}

/** Shows the company to people as its employer describes it. */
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
