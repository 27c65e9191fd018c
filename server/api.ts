import { account } from './account.ts'
import { joined, type Asked } from './answer.ts'
import { applications } from './applications.ts'
import { articles } from './articles.ts'
import { benefits } from './benefits.ts'
import { blockTopics } from './blockTopics.ts'
import { childSubsidy } from './childSubsidy.ts'
import { childTopics } from './childTopics.ts'
import { cities } from './cities.ts'
import { cityTopics } from './cityTopics.ts'
import { collects } from './collects.ts'
import { communities } from './communities.ts'
import { companyReviews } from './companyReviews.ts'
import { employerNotices } from './employerNotices.ts'
import { employers } from './employers.ts'
import { enrolment } from './enrolment.ts'
import { epidemic } from './epidemic.ts'
import { exams } from './exams.ts'
import { events } from './events.ts'
import { favourites } from './favourites.ts'
import { feed } from './feed.ts'
import { feedback } from './feedback.ts'
import { files } from './files.ts'
import { guides } from './guides.ts'
import { healthCodes } from './healthCodes.ts'
import { housing } from './housing.ts'
import { hpvVaccine } from './hpv.ts'
import { jobs } from './jobs.ts'
import { life } from './life.ts'
import { lockdown } from './lockdown.ts'
import { maps } from './maps.ts'
import { nationalRisk } from './nationalRisk.ts'
import { onlineResume } from './onlineResume.ts'
import { metro } from './metro.ts'
import { outlets } from './outlets.ts'
import { plans } from './plans.ts'
import { policy } from './policy.ts'
import { policyPhones } from './policyPhones.ts'
import { privacy } from './privacy.ts'
import { postings } from './postings.ts'
import { posts } from './posts.ts'
import { regions } from './regions.ts'
import { robot } from './robot.ts'
import { resumes } from './resumes.ts'
import { restrictions } from './restrictions.ts'
import { search } from './search.ts'
import { services } from './services.ts'
import { statistics } from './statistics.ts'
import { subscriptions } from './subscriptions.ts'
import { testing } from './testing.ts'
import { testingSites } from './testingSites.ts'
import { topics } from './topics.ts'
import { tour } from './tour.ts'
import { tourism } from './tourism.ts'
import { transport } from './transport.ts'
import { updates } from './updates.ts'
import { uploads } from './uploads.ts'
import { vaccinationGuide } from './vaccinationGuide.ts'
import { vaccinationRecords } from './vaccinationRecords.ts'
import { vaccinationSites } from './vaccinationSites.ts'
import { vaccineArrivals } from './vaccineArrivals.ts'
import { vaccines } from './vaccines.ts'
import { weather } from './weather.ts'
import { workGuides } from './workGuides.ts'

/** One module per subject, as in `src/api`. */
const answers = joined({
  probe: { '/apitest.php': () => 'ok' },
  account,
  applications,
  articles,
  benefits,
  blockTopics,
  childSubsidy,
  childTopics,
  cities,
  cityTopics,
  collects,
  communities,
  companyReviews,
  employerNotices,
  employers,
  enrolment,
  epidemic,
  exams,
  events,
  favourites,
  feed,
  feedback,
  files,
  guides,
  healthCodes,
  housing,
  hpvVaccine,
  jobs,
  life,
  lockdown,
  maps,
  nationalRisk,
  onlineResume,
  metro,
  outlets,
  plans,
  policy,
  policyPhones,
  privacy,
  postings,
  posts,
  regions,
  robot,
  restrictions,
  resumes,
  search,
  services,
  statistics,
  subscriptions,
  testing,
  testingSites,
  topics,
  tour,
  tourism,
  transport,
  updates,
  uploads,
  vaccinationGuide,
  vaccinationRecords,
  vaccinationSites,
  vaccineArrivals,
  vaccines,
  weather,
  workGuides,
})

export async function answerApi(asked: Asked): Promise<Response | undefined> {
  const { action = '', option = '' } = asked.fields
  const folders = [...asked.path.matchAll(/\//g)].map(({ index }) => asked.path.slice(0, index + 1)).toReversed()
  const name = [`${asked.path} ${action} ${option}`, `${asked.path} ${action}`, asked.path, ...folders].find(name => Object.hasOwn(answers, name))
  if (name) {
    const answer = await answers[name]!(asked.fields, asked)
    return answer instanceof Response ? answer : Response.json(answer)
  }
  if (asked.host === 'A' || asked.host === 'B') return Response.json({ state: 0, message: '接口不存在', data: [] })
}
