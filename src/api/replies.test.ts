// @vitest-environment happy-dom
import { beforeAll, expect, test, vi } from 'vitest'
import { storage } from '@/platform'
import { requestLogin } from '@/util/otherServices'
import { startBackend } from '../../tests/backend'
import { announcements, noticeClasses } from './announcements'
import { deliveries, sendResume } from './applications'
import {
  articleContent,
  channels,
  classesOf,
  guideCategories,
  guideConditions,
  highlightWords,
  hotNews,
  lifeArticles,
  questionChannels,
  searchNews,
} from './articles'
import { capital, cityConfig, cityList, districts, hotCities } from './cities'
import { guideCollects, topicCollects } from './collects'
import { companies, company, companyNotices, keepCompany, keptCompanies } from './companies'
import { cityEvents, citySights, eventCities } from './events'
import { favouriteFolders, favouritesIn, folderNames } from './favourites'
import { communitiesOf, communityPhones } from './communities'
import { benefit, benefits, prizes } from './benefits'
import { subsidyInfo } from './childSubsidy'
import { childrenOf, childTopic, parentTopic } from './childTopics'
import { cityRisk, epidemicDigest, epidemicNews, outbreakNotices, outbreakOf } from './epidemic'
import { certification, companyWords, consultantCities, ownCompany, proxyLetter, recruiterCard } from './employer'
import { campusCompanies, campusModel, examCalendar, examNews, examNotices, nationalExam } from './exams'
import { feed, officialAccounts } from './feed'
import { guideArticlesOf, guideOf, guideText } from './guides'
import { codeTransfer, healthCodes } from './healthCodes'
import { hpvCities, hpvTopic } from './hpv'
import { intention, saveIntention } from './intention'
import { isJob, jobDetail, notice, searchJobs } from './jobs'
import { consultExperts, consultGroups, lifeEntries } from './life'
import { jobArticles } from './jobArticles'
import { hotlines, lockdownNotice, lockdownZones, zoneMeasures } from './lockdown'
import { metroNews, metroNotice, metroStations, metroTopic } from './metro'
import { NATION, riskAreaSummary, riskLocations } from './nationalRisk'
import { basicInfo, educations, jobStatuses, resumeLooks } from './onlineResume'
import { hotOutletWords, outlet, searchOutlets, serviceGuides } from './outlets'
import { planLines, planOf } from './plans'
import { isolationRules, policyNotice, policyPhones, specialAreas, specialPolicy, transportRules, travelPolicy, warnings } from './policy'
import { candidates, mailboxes, posting, postingOptions, postings } from './postings'
import { postOf, postsAbout } from './posts'
import { findCompanies } from './privacy'
import { findPositions } from './recruiting'
import { restriction, vehicleTypes } from './restrictions'
import { guesses } from './robot'
import { provinceRegions } from './regions'
import { ranking } from './search'
import { banners, examScores, homeServices, hotWords, keywordContent, popularArticles, searchServices } from './services'
import { subscriptions } from './subscriptions'
import { testingSiteGroups, testingTopic } from './testing'
import { goodPlaces, mallActivities, recommendedMalls, searchTour, tourHome, tourPlace } from './tour'
import { nearestTestingSite, testingSites } from './testingSites'
import { vaccinationGuide } from './vaccinationGuide'
import { recordGuide, recordPlatforms } from './vaccinationRecords'
import { furtherVaccinationSites, searchVaccinationSites, vaccinationSites } from './vaccinationSites'
import { arrivalBoard, arrivalDistricts, arrivalInformation, boosterDoses } from './vaccineArrivals'
import { popularVaccineNews, vaccineTopic } from './vaccines'
import { weather } from './weather'
import { guideCities, guideItems, workGuide } from './workGuides'

vi.mock('@/platform', async load => ({ ...(await load<object>()), open: vi.fn(), topPage: () => undefined }))

/** With the session of the employer who has a company from the start. */
const asEmployer = (ask: () => Promise<unknown>) => () => {
  storage.setAll({ qy_user_id: 100001, qy_token: 'desk-qy-token', qy_owner: storage.get('user_id') })
  return ask()
}

const site = { type: 'news', city: 'sz' }
const questions: Record<string, () => Promise<unknown>> = {
  'the figures of an epidemic': () => outbreakOf('sz'),
  'the notices about it': () => outbreakNotices('sz'),
  'the news about it': () => epidemicDigest('sz'),
  'the risk levels of a city': () => cityRisk('sz'),
  'the testing sites of a city': () => testingSites({ citycode: 'sz', limit: 5 }),
  'the nearest testing site': () => nearestTestingSite('sz', { longitude: 114.05, latitude: 22.54 }),
  'an article': async () => articleContent({ ...site, id: (await hotNews('sz'))[0]!.id }),
  'the news channels': () => channels('sz'),
  'the questions': () => questionChannels('深圳'),
  'the categories of guides': () => guideCategories('sz'),
  'the classes of a channel': () => classesOf(site, 11),
  'the cases of a guide': () => guideConditions('sz', '居住证'),
  'a whole guide': () => guideOf('gz', { id: '', h1_name: '居住证' }),
  'the text of a case': async () => guideText('gz', (await guideOf('gz', { id: '', h1_name: '居住证' }))!.condition[0]!.vtlid),
  'the articles around it': () => guideArticlesOf('gz', 6701),
  'a work guide': async () =>
    (await workGuide('深圳', '居住证')).map(({ id, pid, name, situations, materials, hint }) => ({
      id,
      pid,
      name,
      situations,
      materials,
      hint,
    })),
  'the services of a category': () => guideItems('深圳', '公积金'),
  'the cities with guides': guideCities,
  'a topic': () => parentTopic(1),
  'its situations': () => childrenOf(1),
  'one of them': async () => (await childTopic(12, 'sz')) ?? undefined,
  'the words of a search': () => highlightWords('居住证办理'),
  'the news that a search finds': () => searchNews('深圳', 'sz', { keywords: '社保', page: 1 }),
  'the services that a search finds': () => searchServices('深圳', '社保', '服务', 1),
  'the stations of the subway': () => metroStations('sz'),
  'the notice of the subway': () => metroNotice('深圳'),
  'subways and buses': () => metroTopic('深圳'),
  'their news': () => metroNews('sz', '公交'),
  'the hot news': () => hotNews('sz'),
  'the ranked lists': () => ranking('深圳', 'tuijian'),
  'the hot words': () => hotWords('深圳'),
  'the advice on a keyword': () => keywordContent('sz', '社保'),
  'the life channel': () => lifeArticles('深圳', 'sz', 1),
  'its entries': () => lifeEntries('深圳'),
  'its groups': () => consultGroups('深圳'),
  'its experts': () => consultExperts('深圳'),
  'the cities': async () => (await cityList()).allcity,
  'the large cities': () => hotCities(),
  'the words of a city': () => cityConfig('sz'),
  'the districts': () => districts('sz'),
  'a capital': () => capital('广东省'),
  'the favourites': () => favouritesIn(0, 1),
  'the folders': favouriteFolders,
  'the names of folders': folderNames,
  'the kept guides': guideCollects,
  'the kept topics': topicCollects,
  'the subscriptions': subscriptions,
  'the posts about an errand': () => postsAbout(2022047, 1),
  'one of the posts': async () => postOf((await postsAbout(2022047, 1))[0]!.id),
  'the official accounts': () => officialAccounts('深圳'),
  'the notices of a company': () => companyNotices('sz', 23012),
  'the exams': () => examCalendar('深圳'),
  'the notices about posts': () => examNotices('深圳'),
  'its news': () => examNews('sz', '招聘'),
  'the firms for graduates': () => campusCompanies('sz'),
  'their kinds': () => campusModel('sz'),
  'the national exam': () => nationalExam('sz'),
  'the articles about work': () => jobArticles('深圳'),
  'what they have sent': () => feed('深圳', '20250101', '20991231'),
  'an outlet': () => outlet(1),
  'the outlets that a search finds': () =>
    searchOutlets({ region: ['', '深圳市', '全部'], type: 1, keywords: '派出所', lat: 22.5, lnt: 114, page: 1 }),
  'what people look for there': () => hotOutletWords('sz', '网点'),
  'the guides to a service': () => serviceGuides('居住证申领', 'sz'),
  'the regions': provinceRegions,
  'the areas at risk': () => riskAreaSummary(NATION, ''),
  'their places': () => riskLocations({ citycode: 'sz', qu: '' }, '高风险', ''),
  'what is sealed': () => lockdownZones({ citycode: 'sz', qu: '' }, ''),
  'what holds there': () => zoneMeasures({ citycode: 'sz', qu: '' }),
  'since when': () => lockdownNotice('sz'),
  'whom to call there': () => hotlines({ citycode: 'sz', qu: '' }),
  'what a city tells about tests': () => testingTopic('sz'),
  'its testing sites by their hours': () => testingSiteGroups('sz'),
  'the news about closed areas': () => epidemicNews('sz', '封控'),
  'the communities': async () => ({ ...(await communitiesOf('深圳')), districts: [] }),
  'their numbers': () => communityPhones('深圳', { qu: '', street: '', keywords: '', tel_type: '' }),
  'what is on in a city': () => cityEvents({ citycode: 'sz', mon: '', active: '', huodong: '' }),
  'its sights': () => citySights({ citycode: 'sz', huodong: '', area: '', jingdian: '' }),
  'the lines that are planned': () => planLines('dtgh_list', '深圳', ''),
  'a planned line': () => planOf('sz-metro-0'),
  'the cities with events': () => eventCities(false),
  'the rules of travelling': async () =>
    (await travelPolicy({ citycode: 'sz', arrive: 'gz', leavequ: '全部', arrivequ: '全部' })).cityname.city.map(
      ({ province, citylist }) => [province, citylist[0]?.cityname],
    ),
  'the areas with rules of their own': async () =>
    (await specialAreas({ citycode: 'lz', arrive: 'gz', leavequ: '全部', arrivequ: '全部' })).data ?? [],
  'the rules of an area': () => specialPolicy(1),
  'the warnings for a trip': () => warnings({ citycode: 'sz', arrive: 'gz', leavequ: '全部', arrivequ: '全部' }),
  'the notice for travellers': () => policyNotice('sz'),
  'whom travellers call': () => policyPhones('gz', 'sz'),
  'the vaccination against HPV': () => hpvTopic('gz'),
  'the cities that tell of it': () => hpvCities('gz'),
  'how to apply for the child-care subsidy': subsidyInfo,
  'the rules in planes and trains': () => transportRules('sz'),
  'the health codes of a city': () => healthCodes('sz'),
  'how codes come there': () => codeTransfer('sz'),
  'the rules for those from abroad': () => isolationRules({ citycode: 'sz', arrive: 'gz' }),
  'where vaccinations are looked up': async () => Object.values(await recordPlatforms()),
  'how that is done': async () => recordGuide(Object.values(await recordPlatforms())[0]!.list[0]!),
  'who tells of boosters': () => arrivalDistricts('sz'),
  'the boosters of a district': () => boosterDoses('sz', '罗湖区'),
  'what has arrived there': () => arrivalInformation({ citycode: 'sz', qu: '福田区', keywords: '重组蛋白疫苗加强针' }, ''),
  'what has arrived in a city': async () => ({ ...(await arrivalBoard('sz', '')), districts: [] }),
  'the home services': () => homeServices('深圳', true),
  'the banners': () => banners('深圳'),
  'the exam results': () => examScores('深圳'),
  'the popular guides': () => popularArticles('深圳', 'sz'),
  'the driving restrictions': async () => (await restriction('bj', (await vehicleTypes('bj'))[0]!)) ?? undefined,
  'the jobs': async () => (await searchJobs('sz', 1, 30, {})).filter(isJob).map(job => ({ ...job, tag_id_list: [] })),
  'the notices among them': async () => (await searchJobs('sz', 1, 30, {})).flatMap(row => (isJob(row) ? [] : { ...row, card: [] })),
  'a job': async () => jobDetail((await searchJobs('sz', 1, 30, {})).find(isJob)!.id),
  'the companies': () => companies('sz', 1),
  'the companies that a seeker keeps': async () => {
    await keepCompany(23012)
    return keptCompanies(1)
  },
  'what work a seeker wants': async () => {
    await saveIntention({
      sex: '1',
      identity: '在职',
      education: '5',
      city: '深圳',
      post: '',
      post_arr: '111211',
      position: '',
      min_salary: 5,
      max_salary: 10,
    })
    return intention()
  },
  'the positions that a search finds': () => findPositions('开发'),
  'the companies to block': () => findCompanies('有限'),
  'a company': async () => company((await companies('sz', 1))[0]!.id),
  'the announcements': async () => announcements('sz', { classid: (await noticeClasses('sz'))[0]!.id }),
  'the guesses of the assistant': () => guesses('深圳'),
  'a notice about jobs': async () => ({ ...(await notice('sz', 3023001)), card: 'as it comes' }),
  'the applications': async () => {
    await sendResume({ position_id: 23001, com_id: 23001 }, { is_online: 1, resume_id: 0 })
    return deliveries(0, 1)
  },
  'the weekend': async () => ({ ...(await tourHome('sz')), weekRecommendList: [], list: '' }),
  'its places to go': async () => (await tourHome('sz')).list('scenicGuideList'),
  'good places': () => goodPlaces('sz', 1, 'index'),
  'the malls': async () =>
    (await recommendedMalls('sz', 1, { pageClassify: 'mall' })).filter(
      ({ benefitList, youhuiList, infotabList }) => benefitList.length && youhuiList.length && infotabList.length,
    ),
  'a mall': async () => {
    const mall = await tourPlace('sz', '101', 'mall')
    return mall ? { ...mall, qinziYouhuiList: [] } : undefined
  },
  'what is on in malls': async () => (await mallActivities('sz')).mallActivityList,
  'what a search for the weekend finds': () => searchTour('sz', '周末'),
  'the benefits': () => benefits('深圳'),
  'a benefit': async () => (await benefit('3205')) ?? undefined,
  'the prizes': prizes,
  'the basic information of a resume': basicInfo,
  'its schools': async () => {
    await educations.add({ school_name: '深圳大学', time: '2016-2020', education: '本科', subject: '护理学', association_activity: '班长' })
    return educations.list()
  },
  'its looks': resumeLooks,
  'how far a search for work can be': () => jobStatuses(false),
  "an employer's company": asEmployer(async () => (await ownCompany()).company),
  'how far its certification is': asEmployer(certification),
  'who recruits for it': asEmployer(recruiterCard),
  'the words for companies': companyWords,
  'the cities with consultants': consultantCities,
  'the letter for recruiters': () => proxyLetter('深圳市'),
  "an employer's jobs": asEmployer(() => postings('', 1)),
  'one of these jobs': asEmployer(() => posting('23001')),
  'what a job may ask for': asEmployer(postingOptions),
  'the mailboxes for resumes': asEmployer(() => mailboxes(1)),
  'who would fit': asEmployer(async () => candidates({ position_id: '23001', name: '', cityname: '', user_ids: '' }, 1)),
  'how a vaccination is booked': async () => {
    const guide = await vaccinationGuide('sz')
    return guide.yuyue_online && guide
  },
  'where people get vaccinated': async () => (await vaccinationSites('sz')) ?? undefined,
  'further places for that': () => furtherVaccinationSites('sz', 1),
  'those that a search finds': () => searchVaccinationSites('sz', '中心'),
  'the vaccines of a city': () => vaccineTopic('sz'),
  'what people read about them': () => popularVaccineNews('sz'),
  'the weather': () => weather({ province: '广东省', city: '深圳市', county: '南山区' }),
}

type Change = (value: unknown) => unknown
const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null

/** A reply in which every text, every number or every list inside a record is another one. */
function damage(reply: unknown, change: Change, inside = false): unknown {
  if (!isObject(reply)) return change(reply)
  if (Array.isArray(reply)) return inside && change(reply) !== reply ? change(reply) : reply.map(row => damage(row, change, true))
  return Object.fromEntries(
    Object.entries(reply).map(([key, value]) => [key, !inside && key === 'state' ? value : damage(value, change, key !== 'data')]),
  )
}

const damages: Record<string, Change> = {
  'without its fields': value => (isObject(value) ? value : undefined),
  'with null in their place': value => (isObject(value) ? value : null),
  'with numbers for texts': value => (isObject(value) ? value : 7),
  'with null for its lists': value => (Array.isArray(value) ? null : value),
}

/** Where a value lacks what the sample has. */
function gaps(value: unknown, sample: unknown, path = ''): string[] {
  if (Array.isArray(sample)) return Array.isArray(value) ? value.flatMap(row => gaps(row, sample[0], `${path}[]`)) : [path]
  if (isObject(sample))
    return isObject(value)
      ? Object.entries(sample).flatMap(([key, inner]) => gaps((value as Record<string, unknown>)[key], inner, `${path}.${key}`))
      : [path]
  return typeof value === typeof sample ? [] : [path]
}

let change: Change | undefined
beforeAll(async () => {
  await startBackend()
  await requestLogin({ userInfo: { openId: 'o-1', nickName: '', avatarUrl: '' } }, 'krv2')
  storage.set('openid', 'o-1')
  const answered = fetch
  vi.stubGlobal('fetch', async (...asked: Parameters<typeof fetch>) => {
    const reply = await answered(...asked)
    return change ? Response.json(damage(await reply.json(), change)) : reply
  })
})

test.each(Object.entries(questions))('%s: pages find all that they need, whatever comes', async (_, ask) => {
  change = undefined
  const sample = await ask()
  expect(JSON.stringify(sample).length).toBeGreaterThan(5)
  for (const [name, damaged] of Object.entries(damages)) {
    change = damaged
    const reply = await ask().catch(() => undefined)
    expect(reply === undefined ? [] : [...new Set(gaps(reply, sample))], name).toEqual([])
  }
})
