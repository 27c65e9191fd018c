import { announcements, noticeClasses } from '@/api/announcements'
import { deliveries, sendResume } from '@/api/applications'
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
} from '@/api/articles'
import { benefit, benefits, prizes } from '@/api/benefits'
import { subsidyInfo } from '@/api/childSubsidy'
import { childrenOf, childTopic, parentTopic } from '@/api/childTopics'
import { capital, cityConfig, cityList, districts, hotCities } from '@/api/cities'
import { guideCollects, topicCollects } from '@/api/collects'
import { communitiesOf, communityPhones } from '@/api/communities'
import { companies, company, companyNotices, keepCompany, keptCompanies } from '@/api/companies'
import { certification, companyWords, consultantCities, ownCompany, proxyLetter, recruiterCard } from '@/api/employer'
import { examLinks } from '@/api/enrolment'
import { cityRisk, epidemicDigest, epidemicNews, outbreakNotices, outbreakOf } from '@/api/epidemic'
import { cityEvents, citySights, eventCities } from '@/api/events'
import { campusCompanies, campusModel, examCalendar, examNews, examNotices, nationalExam } from '@/api/exams'
import { favouriteFolders, favouritesIn, folderNames } from '@/api/favourites'
import { feed, officialAccounts } from '@/api/feed'
import { guideArticlesOf, guideOf, guideText } from '@/api/guides'
import { codeTransfer, healthCodes } from '@/api/healthCodes'
import { hpvCities, hpvTopic } from '@/api/hpv'
import { intention, saveIntention } from '@/api/intention'
import { jobArticles } from '@/api/jobArticles'
import { isJob, jobDetail, notice, searchJobs } from '@/api/jobs'
import { consultExperts, consultGroups, lifeEntries } from '@/api/life'
import { hotlines, lockdownNotice, lockdownZones, zoneMeasures } from '@/api/lockdown'
import { metroNews, metroNotice, metroStations, metroTopic } from '@/api/metro'
import { NATION, riskAreaSummary, riskLocations } from '@/api/nationalRisk'
import { basicInfo, educations, jobStatuses, resumeLooks } from '@/api/onlineResume'
import { hotOutletWords, outlet, searchOutlets, serviceGuides } from '@/api/outlets'
import { planLines, planOf } from '@/api/plans'
import {
  isolationRules,
  policyNotice,
  policyPhones,
  specialAreas,
  specialPolicy,
  transportRules,
  travelPolicy,
  warnings,
} from '@/api/policy'
import { candidates, mailboxes, posting, postingOptions, postings } from '@/api/postings'
import { postOf, postsAbout } from '@/api/posts'
import { findCompanies } from '@/api/privacy'
import { findPositions } from '@/api/recruiting'
import { provinceRegions } from '@/api/regions'
import { restriction, vehicleTypes } from '@/api/restrictions'
import { guesses } from '@/api/robot'
import { ranking } from '@/api/search'
import { banners, examScores, homeServices, homeTiles, hotWords, keywordContent, popularArticles, searchServices } from '@/api/services'
import { subscriptions } from '@/api/subscriptions'
import { testingSiteGroups, testingTopic } from '@/api/testing'
import { nearestTestingSite, testingSites } from '@/api/testingSites'
import { goodPlaces, mallActivities, recommendedMalls, searchTour, tourHome, tourPlace } from '@/api/tour'
import { vaccinationGuide } from '@/api/vaccinationGuide'
import { recordGuide, recordPlatforms } from '@/api/vaccinationRecords'
import { furtherVaccinationSites, searchVaccinationSites, vaccinationSites } from '@/api/vaccinationSites'
import { arrivalBoard, arrivalDistricts, arrivalInformation, boosterDoses } from '@/api/vaccineArrivals'
import { popularVaccineNews, vaccineTopic } from '@/api/vaccines'
import { weather } from '@/api/weather'
import { guideCities, guideItems, workGuide } from '@/api/workGuides'
import { storage } from '@/platform'
import type { CityRef } from '@/util/city'

/** Asks with the session of the employer who has a company from the start. */
const asEmployer = (ask: () => Promise<unknown>) => () => {
  storage.setAll({ qy_user_id: 100001, qy_token: 'desk-qy-token', qy_owner: storage.get('user_id') })
  return ask()
}

/** The requests of pages about a city. */
export const questionsAbout = ({ cityname, citycode }: CityRef): Record<string, () => Promise<unknown>> => ({
  'the figures of an epidemic': () => outbreakOf(citycode),
  'the notices about it': () => outbreakNotices(citycode),
  'the news about it': () => epidemicDigest(citycode),
  'the risk levels of a city': () => cityRisk(citycode),
  'the testing sites of a city': () => testingSites({ citycode, limit: 5 }),
  'the nearest testing site': () => nearestTestingSite(citycode, { longitude: 114.05, latitude: 22.54 }),
  'an article': async () => articleContent({ type: 'news', city: citycode, id: (await hotNews(citycode))[0]!.id }),
  'the news channels': () => channels(citycode),
  'the questions': () => questionChannels(cityname),
  'the categories of guides': () => guideCategories(citycode),
  'the classes of a channel': () => classesOf({ type: 'news', city: citycode }, 11),
  'the cases of a guide': () => guideConditions(citycode, '居住证'),
  'a whole guide': () => guideOf('gz', { id: '', h1_name: '居住证' }),
  'the text of a case': async () => guideText('gz', (await guideOf('gz', { id: '', h1_name: '居住证' }))!.condition[0]!.vtlid),
  'the articles around it': () => guideArticlesOf('gz', 6701),
  'a work guide': async () =>
    (await workGuide(cityname, '居住证')).map(({ id, pid, name, situations, materials, hint }) => ({
      id,
      pid,
      name,
      situations,
      materials,
      hint,
    })),
  'the services of a category': () => guideItems(cityname, '公积金'),
  'the cities with guides': guideCities,
  'a topic': () => parentTopic(1),
  'its situations': () => childrenOf(1),
  'one of them': async () => (await childTopic(12, citycode)) ?? undefined,
  'the words of a search': () => highlightWords('居住证办理'),
  'the news that a search finds': () => searchNews(cityname, citycode, { keywords: '社保', page: 1 }),
  'the services that a search finds': () => searchServices(cityname, '社保', '服务', 1),
  'the stations of the subway': () => metroStations(citycode),
  'the notice of the subway': () => metroNotice(cityname),
  'subways and buses': () => metroTopic(cityname),
  'their news': () => metroNews(citycode, '公交'),
  'the hot news': () => hotNews(citycode),
  'the ranked lists': () => ranking(cityname, 'tuijian'),
  'the hot words': () => hotWords(cityname),
  'the advice on a keyword': () => keywordContent(citycode, '社保'),
  'the life channel': () => lifeArticles(cityname, citycode, 1),
  'its entries': () => lifeEntries(cityname),
  'its groups': () => consultGroups(cityname),
  'its experts': () => consultExperts(cityname),
  'the cities': async () => (await cityList()).allcity,
  'the large cities': () => hotCities(),
  'the words of a city': () => cityConfig(citycode),
  'the districts': () => districts(citycode),
  'a capital': () => capital('广东省'),
  'the favourites': () => favouritesIn(0, 1),
  'the folders': favouriteFolders,
  'the names of folders': folderNames,
  'the kept guides': guideCollects,
  'the kept topics': topicCollects,
  'the subscriptions': subscriptions,
  'the posts about a case': () => postsAbout(2022047, 1),
  'one of the posts': async () => postOf((await postsAbout(2022047, 1))[0]!.id),
  'the official accounts': () => officialAccounts(cityname),
  'the notices of a company': () => companyNotices(citycode, 23012),
  'the exams': () => examCalendar(cityname),
  'the notices about posts': () => examNotices(cityname),
  'its news': () => examNews(citycode, '招聘'),
  'the firms for graduates': () => campusCompanies(citycode),
  'their kinds': () => campusModel(citycode),
  'the national exam': () => nationalExam(citycode),
  'the exams at school': () => examLinks(cityname),
  'the articles about work': () => jobArticles(cityname),
  'what they have sent': () => feed(cityname, '20250101', '20991231'),
  'an outlet': () => outlet(1),
  'the outlets that a search finds': () =>
    searchOutlets({ region: ['', '深圳市', '全部'], type: 1, keywords: '派出所', position: { latitude: 22.5, longitude: 114 }, page: 1 }),
  'what people look for there': () => hotOutletWords(citycode, '网点'),
  'the guides to a service': () => serviceGuides('居住证申领', citycode),
  'the regions': provinceRegions,
  'the areas at risk': () => riskAreaSummary(NATION, ''),
  'their places': () => riskLocations({ citycode, qu: '' }, '高风险', ''),
  'what is sealed': () => lockdownZones({ citycode, qu: '' }, ''),
  'what holds there': () => zoneMeasures({ citycode, qu: '' }),
  'since when': () => lockdownNotice(citycode),
  'whom to call there': () => hotlines({ citycode, qu: '' }),
  'what a city tells about tests': () => testingTopic(citycode),
  'its testing sites by their hours': () => testingSiteGroups(citycode),
  'the news about closed areas': () => epidemicNews(citycode, '封控'),
  'the communities': async () => ({ ...(await communitiesOf(cityname)), districts: [] }),
  'their numbers': () => communityPhones(cityname, { qu: '', street: '', keywords: '', tel_type: '' }),
  'what is on in a city': () => cityEvents({ citycode, mon: '', active: '', huodong: '' }),
  'its sights': () => citySights({ citycode, huodong: '', area: '', jingdian: '' }),
  'the lines that are planned': () => planLines('dtgh_list', cityname, ''),
  'a planned line': () => planOf('sz-metro-0'),
  'the cities with events': () => eventCities(false),
  'the rules of travelling': async () =>
    (await travelPolicy({ citycode, arrive: 'gz', leavequ: '全部', arrivequ: '全部' })).cityname.city.map(({ province, citylist }) => [
      province,
      citylist[0]?.cityname,
    ]),
  'the areas with rules of their own': async () =>
    (await specialAreas({ citycode: 'lz', arrive: 'gz', leavequ: '全部', arrivequ: '全部' })).data ?? [],
  'the rules of an area': () => specialPolicy(1),
  'the warnings for a trip': () => warnings({ citycode, arrive: 'gz', leavequ: '全部', arrivequ: '全部' }),
  'the notice for travellers': () => policyNotice(citycode),
  'whom travellers call': () => policyPhones('gz', citycode),
  'the vaccination against HPV': () => hpvTopic('gz'),
  'the cities that tell of it': () => hpvCities('gz'),
  'how to apply for the child-care subsidy': subsidyInfo,
  'the rules in planes and trains': () => transportRules(citycode),
  'the health codes of a city': () => healthCodes(citycode),
  'how codes come there': () => codeTransfer(citycode),
  'the rules for those from abroad': () => isolationRules({ citycode, arrive: 'gz' }),
  'where vaccinations are looked up': async () => Object.values(await recordPlatforms()),
  'how that is done': async () => recordGuide(Object.values(await recordPlatforms())[0]!.list[0]!),
  'who tells of boosters': () => arrivalDistricts(citycode),
  'the boosters of a district': () => boosterDoses(citycode, '罗湖区'),
  'what has arrived there': () => arrivalInformation({ citycode, qu: '福田区', keywords: '重组蛋白疫苗加强针' }, ''),
  'what has arrived in a city': async () => ({ ...(await arrivalBoard(citycode, '')), districts: [] }),
  'the home services': () => homeServices(cityname, true),
  'the banners': () => banners(cityname),
  'the tiles': () => homeTiles(cityname),
  'the exam results': () => examScores(cityname),
  'the popular guides': () => popularArticles(cityname, citycode),
  'the driving restrictions': async () => (await restriction('bj', (await vehicleTypes('bj'))[0]!)) ?? undefined,
  'the jobs': async () => (await searchJobs(citycode, 1, 30, {})).filter(isJob).map(job => ({ ...job, tag_id_list: [] })),
  'the notices among them': async () => (await searchJobs(citycode, 1, 30, {})).flatMap(row => (isJob(row) ? [] : { ...row, card: [] })),
  'a job': async () => jobDetail((await searchJobs(citycode, 1, 30, {})).find(isJob)!.id),
  'the companies': () => companies(citycode, 1),
  'the companies that a seeker keeps': async () => {
    await keepCompany(23012)
    return keptCompanies(1)
  },
  'what work a seeker wants': async () => {
    await saveIntention({
      sex: '1',
      identity: '在职',
      education: '5',
      city: cityname,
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
  'a company': async () => company((await companies(citycode, 1))[0]!.id),
  'the announcements': async () => announcements(citycode, { classid: (await noticeClasses(citycode))[0]!.id }),
  'the guesses of the assistant': () => guesses(cityname),
  'a notice about jobs': async () => ({ ...(await notice(citycode, 3023001)), card: 'as it comes' }),
  'the applications': async () => {
    await sendResume({ position_id: 23001, com_id: 23001 }, { is_online: 1, resume_id: 0 })
    return deliveries(0, 1)
  },
  'the weekend': async () => ({ ...(await tourHome(citycode)), weekRecommendList: [], list: '' }),
  'its places to go': async () => (await tourHome(citycode)).list('scenicGuideList'),
  'good places': () => goodPlaces(citycode, 1, 'index'),
  'the malls': async () =>
    (await recommendedMalls(citycode, 1, { pageClassify: 'mall' })).filter(
      ({ benefitList, youhuiList, infotabList }) => benefitList.length && youhuiList.length && infotabList.length,
    ),
  'a mall': async () => {
    const mall = await tourPlace(citycode, '101', 'mall')
    return mall ? { ...mall, qinziYouhuiList: [] } : undefined
  },
  'what is on in malls': async () => (await mallActivities(citycode)).mallActivityList,
  'what a search for the weekend finds': () => searchTour(citycode, '周末'),
  'the benefits': () => benefits(cityname),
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
    const guide = await vaccinationGuide(citycode)
    return guide.yuyue_online && guide
  },
  'where people get vaccinated': async () => (await vaccinationSites(citycode)) ?? undefined,
  'further places for that': () => furtherVaccinationSites(citycode, 1),
  'those that a search finds': () => searchVaccinationSites(citycode, '中心'),
  'the vaccines of a city': () => vaccineTopic(citycode),
  'what people read about them': () => popularVaccineNews(citycode),
  'the weather': () => weather({ province: '广东省', city: '深圳市', county: '南山区' }),
})
