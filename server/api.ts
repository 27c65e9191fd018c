/*
 * Finds the answer to each request to the backend and turns it into a response. The modules
 * imported here each contribute handlers under names made of a path and sometimes an action and an
 * option, and `joined` puts them into one table. `answerApi` looks for the most specific name that
 * fits, refuses other sites unless the name is one of files or maps, and runs the handler.
 * Requests about 香港 or 澳门 then mostly lose their content through `emptied`.
 */
import { joined, type AppRequest } from './answer.ts'
import { account } from './answers/account.ts'
import { applications } from './answers/applications.ts'
import { articles } from './answers/articles.ts'
import { benefits } from './answers/benefits.ts'
import { blockTopics } from './answers/blockTopics.ts'
import { childSubsidy } from './answers/childSubsidy.ts'
import { childTopics } from './answers/childTopics.ts'
import { cities } from './answers/cities.ts'
import { cityTopics } from './answers/cityTopics.ts'
import { collects } from './answers/collects.ts'
import { communities } from './answers/communities.ts'
import { companyReviews } from './answers/companyReviews.ts'
import { employerNotices } from './answers/employerNotices.ts'
import { employers } from './answers/employers.ts'
import { enrolment } from './answers/enrolment.ts'
import { epidemic } from './answers/epidemic.ts'
import { events } from './answers/events.ts'
import { exams } from './answers/exams.ts'
import { favourites } from './answers/favourites.ts'
import { feed } from './answers/feed.ts'
import { feedback } from './answers/feedback.ts'
import { files } from './answers/files.ts'
import { guides } from './answers/guides.ts'
import { healthCodes } from './answers/healthCodes.ts'
import { housing } from './answers/housing.ts'
import { hpv } from './answers/hpv.ts'
import { jobs } from './answers/jobs.ts'
import { life } from './answers/life.ts'
import { lockdown } from './answers/lockdown.ts'
import { maps } from './answers/maps.ts'
import { metro } from './answers/metro.ts'
import { nationalRisk } from './answers/nationalRisk.ts'
import { onlineResume } from './answers/onlineResume.ts'
import { outlets } from './answers/outlets.ts'
import { plans } from './answers/plans.ts'
import { policy } from './answers/policy.ts'
import { policyPhones } from './answers/policyPhones.ts'
import { postings } from './answers/postings.ts'
import { posts } from './answers/posts.ts'
import { privacy } from './answers/privacy.ts'
import { regions } from './answers/regions.ts'
import { restrictions } from './answers/restrictions.ts'
import { resumes } from './answers/resumes.ts'
import { robot } from './answers/robot.ts'
import { search } from './answers/search.ts'
import { services } from './answers/services.ts'
import { statistics } from './answers/statistics.ts'
import { subscriptions } from './answers/subscriptions.ts'
import { testing } from './answers/testing.ts'
import { testingSites } from './answers/testingSites.ts'
import { tour } from './answers/tour.ts'
import { tourism } from './answers/tourism.ts'
import { transport } from './answers/transport.ts'
import { updates } from './answers/updates.ts'
import { uploads } from './answers/uploads.ts'
import { vaccinationGuide } from './answers/vaccinationGuide.ts'
import { vaccinationRecords } from './answers/vaccinationRecords.ts'
import { vaccinationSites } from './answers/vaccinationSites.ts'
import { vaccineArrivals } from './answers/vaccineArrivals.ts'
import { vaccines } from './answers/vaccines.ts'
import { weather } from './answers/weather.ts'
import { workGuides } from './answers/workGuides.ts'
import { isNeighbour } from './places/cities.ts'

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
  events,
  exams,
  favourites,
  feed,
  feedback,
  files,
  guides,
  healthCodes,
  housing,
  hpv,
  jobs,
  life,
  lockdown,
  maps,
  metro,
  nationalRisk,
  onlineResume,
  outlets,
  plans,
  policy,
  policyPhones,
  postings,
  posts,
  privacy,
  regions,
  restrictions,
  resumes,
  robot,
  search,
  services,
  statistics,
  subscriptions,
  testing,
  testingSites,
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

// 香港 and 澳门 are only destinations of a journey. All other requests about them get an answer without content.
const OF_ALL_PLACES = /^citycode\.php|^zhuanti\.php (geli|yujing)/
/**
 * Requests name their city in different fields, so a neighbour in any of these four is enough.
 */
const asksNeighbour = ({ city, cityname, citycode, city_code }: AppRequest['fields']) =>
  [city, cityname, citycode, city_code].some(isNeighbour)

/** Removes the content from an answer, but keeps its shape. The field `city` stays: it has the cities to choose from. */
function emptied(answer: unknown): unknown {
  // Lists become empty lists; plain values and null become an empty string, so the answer `ok`
  // turns into an empty one too.
  if (Array.isArray(answer)) return []
  if (typeof answer !== 'object' || !answer) return ''
  const keep = (name: string) => ['state', 'message', 'code', 'city'].includes(name)
  // Only `data` is emptied field by field; other objects become an empty string. So `{ state: 1,
  // data: { list: [7], total: 3 } }` becomes `{ state: 1, data: { list: [], total: '' } }`. The
  // names in `keep` also survive inside `data`.
  const empty = (name: string, value: unknown) => (name === 'data' || Array.isArray(value) ? emptied(value) : '')
  return Object.fromEntries(Object.entries(answer).map(([name, value]) => [name, keep(name) ? value : empty(name, value)]))
}

/** Files and maps, which web pages of other sites may use, too. Only the app gets the other answers, because they have the users' data. */
const FILES = /^\/(files|update|uploads|ws)\//

/**
 * The result is undefined if no name fits and the host is neither A nor B, so the caller has to
 * handle such requests itself.
 */
export async function answerApi(request: AppRequest, isOfAnotherSite: boolean): Promise<Response | undefined> {
  const { action = '', option = '' } = request.fields
  // All folders of the path, the longest first: `/a/b/c.png` gives `/a/b/`, `/a/` and `/`. A
  // handler whose name ends with a slash thus answers for everything below it, as the weather
  // icons do.
  const folders = [...request.path.matchAll(/\//g)].map(({ index }) => request.path.slice(0, index + 1)).toReversed()
  // The order goes from specific to general: `user.php collect mod`, then `user.php collect`, then
  // `user.php`. A handler for a bare path therefore gets only the actions that have no handler of
  // their own. `Object.hasOwn` keeps names that every object inherits, such as `constructor`, from
  // counting as handlers.
  const name = [`${request.path} ${action} ${option}`, `${request.path} ${action}`, request.path, ...folders].find(name =>
    Object.hasOwn(answers, name),
  )
  if (name) {
    // This must come before the handler runs, because handlers can change data, and a refusal
    // afterwards would be too late. The test looks at the name of the handler, not at the path,
    // and needs a leading slash, so names such as `user.php collect` are refused to other sites.
    if (isOfAnotherSite && !FILES.test(name)) return new Response(null, { status: 403 })
    const answer = await answers[name]!(request.fields, request)
    // A handler that builds its own response, for example with another content type, has it passed
    // on unchanged, also for 香港 and 澳门.
    if (answer instanceof Response) return answer
    return Response.json(asksNeighbour(request.fields) && !OF_ALL_PLACES.test(name) ? emptied(answer) : answer)
  }
  // The app expects JSON from these two hosts, so an unknown request gets `state` 0 and a message
  // instead of an error status.
  if (request.host === 'A' || request.host === 'B') return Response.json({ state: 0, message: '接口不存在', data: [] })
}
