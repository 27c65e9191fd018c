/*
 * Gives each request of the app's API modules a readable name, so that a caller can run them one
 * by one for a given city. questionsAbout only builds a table of functions; nothing is sent until
 * an entry is called. Many entries chain requests, taking an id from the first row of one reply
 * for the next, so they throw if that list is empty. Some write first and read back, and some
 * replace parts of a reply with fixed values or turn null into undefined. Employer entries run
 * through asEmployer, which shares the stored session with the others. Several entries use a fixed
 * city instead of the given one.
 */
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

/** Sends a request with the session of the sample employer, who already has a company. */
const asEmployer = (ask: () => Promise<unknown>) => () => {
  // Runs when the entry is called, not when the table is built, so qy_owner gets the user_id that
  // is in storage at that moment. The user's own session therefore has to be stored before an
  // employer entry runs. All three keys are set together and before the request, because the
  // request is meant to go out with this session.
  storage.setAll({ qy_user_id: 100001, qy_token: 'desk-qy-token', qy_owner: storage.get('user_id') })
  // The promise is handed on as it is, so a failed request rejects for the caller. The three keys
  // are not removed afterwards: entries called later with the same storage still find the
  // employer's session there.
  return ask()
}

/** The requests of pages about a city. */
export const questionsAbout = ({ cityname, citycode }: CityRef): Record<string, () => Promise<unknown>> => ({
  'the figures of an epidemic': () => outbreakOf(citycode),
  'the notices of an epidemic': () => outbreakNotices(citycode),
  'the news of an epidemic': () => epidemicDigest(citycode),
  'the risk levels of a city': () => cityRisk(citycode),
  'the testing sites of a city': () => testingSites({ citycode, limit: 5 }),
  'the nearest testing site': () => nearestTestingSite(citycode, { longitude: 114.05, latitude: 22.54 }),
  'an article': async () => articleContent({ type: 'news', city: citycode, id: (await hotNews(citycode))[0]!.id }),
  'the news channels': () => channels(citycode),
  'the channels of questions': () => questionChannels(cityname),
  'the categories of guides': () => guideCategories(citycode),
  'the classes of a channel': () => classesOf({ type: 'news', city: citycode }, 11),
  'the cases of a guide': () => guideConditions(citycode, '居住证'),
  'a guide': () => guideOf('gz', { id: '', h1_name: '居住证' }),
  'the text of a case': async () => guideText('gz', (await guideOf('gz', { id: '', h1_name: '居住证' }))!.condition[0]!.vtlid),
  'the articles beside a guide': () => guideArticlesOf('gz', 6701),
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
  'the situations of a topic': () => childrenOf(1),
  'a situation of a topic': async () => (await childTopic(12, citycode)) ?? undefined,
  'the words of a search': () => highlightWords('居住证办理'),
  'the news that a search finds': () => searchNews(cityname, citycode, { keywords: '社保', page: 1 }),
  'the services that a search finds': () => searchServices(cityname, '社保', '服务', 1),
  'the stations of the subway': () => metroStations(citycode),
  'the notice of the subway': () => metroNotice(cityname),
  'subways and buses': () => metroTopic(cityname),
  'the news about buses': () => metroNews(citycode, '公交'),
  'the hot news': () => hotNews(citycode),
  'a ranked list': () => ranking(cityname, 'tuijian'),
  'the popular search words': () => hotWords(cityname),
  'the advice on a keyword': () => keywordContent(citycode, '社保'),
  'the life channel': () => lifeArticles(cityname, citycode, 1),
  'the entries of the life channel': () => lifeEntries(cityname),
  'the groups of experts': () => consultGroups(cityname),
  'the experts': () => consultExperts(cityname),
  'the cities': async () => (await cityList()).allcity,
  'the large cities': () => hotCities(),
  'the settings of a city': () => cityConfig(citycode),
  'the districts': () => districts(citycode),
  'a capital': () => capital('广东省'),
  'the favourites': () => favouritesIn(0, 1),
  'the folders': favouriteFolders,
  'the names of folders': folderNames,
  'the favourite guides': guideCollects,
  'the favourite topics': topicCollects,
  'the subscriptions': subscriptions,
  'the posts about a case': () => postsAbout(2022047, 1),
  'a post': async () => postOf((await postsAbout(2022047, 1))[0]!.id),
  'the official accounts': () => officialAccounts(cityname),
  'the notices of a company': () => companyNotices(citycode, 23012),
  'the exams': () => examCalendar(cityname),
  'the notices about an exam': () => examNotices(cityname),
  'the news about exams': () => examNews(citycode, '招聘'),
  'the companies for graduates': () => campusCompanies(citycode),
  'the kinds of companies for graduates': () => campusModel(citycode),
  'the national exam': () => nationalExam(citycode),
  'the exams at school': () => examLinks(cityname),
  'the articles about work': () => jobArticles(cityname),
  'the articles of the official accounts': () => feed(cityname, '20250101', '20991231'),
  'an outlet': () => outlet(1),
  'the outlets that a search finds': () =>
    searchOutlets({ region: ['', '深圳市', '全部'], type: 1, keywords: '派出所', position: { latitude: 22.5, longitude: 114 }, page: 1 }),
  'the popular words for outlets': () => hotOutletWords(citycode, '网点'),
  'the guides to a service': () => serviceGuides('居住证申领', citycode),
  'the regions': provinceRegions,
  'the areas at risk': () => riskAreaSummary(NATION, ''),
  'the addresses of areas at risk': () => riskLocations({ citycode, qu: '' }, '高风险', ''),
  'the sealed areas': () => lockdownZones({ citycode, qu: '' }, ''),
  'the rules in sealed areas': () => zoneMeasures({ citycode, qu: '' }),
  'the notice about sealed areas': () => lockdownNotice(citycode),
  'the hotlines of sealed areas': () => hotlines({ citycode, qu: '' }),
  'the testing topic of a city': () => testingTopic(citycode),
  'the testing sites by opening hours': () => testingSiteGroups(citycode),
  'the news about closed areas': () => epidemicNews(citycode, '封控'),
  'the communities': async () => ({ ...(await communitiesOf(cityname)), districts: [] }),
  'the telephone numbers of communities': () => communityPhones(cityname, { qu: '', street: '', keywords: '', tel_type: '' }),
  'the events of a city': () => cityEvents({ citycode, mon: '', active: '', huodong: '' }),
  'the sights of a city': () => citySights({ citycode, huodong: '', area: '', jingdian: '' }),
  'the planned lines': () => planLines('dtgh_list', cityname, ''),
  'a planned line': () => planOf('sz-metro-0'),
  'the cities with events': () => eventCities(false),
  'the travel rules': async () =>
    (await travelPolicy({ citycode, arrive: 'gz', leavequ: '全部', arrivequ: '全部' })).cityname.city.map(({ province, citylist }) => [
      province,
      citylist[0]?.cityname,
    ]),
  'the areas with special travel rules': async () =>
    (await specialAreas({ citycode: 'lz', arrive: 'gz', leavequ: '全部', arrivequ: '全部' })).data ?? [],
  'the travel rules of a special area': () => specialPolicy(1),
  'the warnings for a trip': () => warnings({ citycode, arrive: 'gz', leavequ: '全部', arrivequ: '全部' }),
  'the notice for travellers': () => policyNotice(citycode),
  'the hotlines for travellers': () => policyPhones('gz', citycode),
  'the HPV vaccination': () => hpvTopic('gz'),
  'the cities with HPV vaccination': () => hpvCities('gz'),
  'the child-care subsidy': subsidyInfo,
  'the rules in planes and trains': () => transportRules(citycode),
  'the health codes of a city': () => healthCodes(citycode),
  'the transfer of a health code': () => codeTransfer(citycode),
  'the isolation rules': () => isolationRules({ citycode, arrive: 'gz' }),
  'the platforms for vaccination records': async () => Object.values(await recordPlatforms()),
  'the guide to a vaccination record': async () => recordGuide(Object.values(await recordPlatforms())[0]!.list[0]!),
  'the districts with boosters': () => arrivalDistricts(citycode),
  'the boosters of a district': () => boosterDoses(citycode, '罗湖区'),
  'the vaccines that have arrived in a district': () => arrivalInformation({ citycode, qu: '福田区', keywords: '重组蛋白疫苗加强针' }, ''),
  'the vaccines that have arrived in a city': async () => ({ ...(await arrivalBoard(citycode, '')), districts: [] }),
  'the home services': () => homeServices(cityname, true),
  'the banners': () => banners(cityname),
  'the tiles of the home page': () => homeTiles(cityname),
  'the exam results': () => examScores(cityname),
  'the popular guides': () => popularArticles(cityname, citycode),
  'the driving restrictions': async () => (await restriction('bj', (await vehicleTypes('bj'))[0]!)) ?? undefined,
  'the jobs': async () => (await searchJobs(citycode, 1, 30, {})).filter(isJob).map(job => ({ ...job, tag_id_list: [] })),
  'the notices among the jobs': async () =>
    (await searchJobs(citycode, 1, 30, {})).flatMap(row => (isJob(row) ? [] : { ...row, card: [] })),
  'a job': async () => jobDetail((await searchJobs(citycode, 1, 30, {})).find(isJob)!.id),
  'the companies': () => companies(citycode, 1),
  'the favourite companies': async () => {
    // Marks the company first, so that the list requested next has at least this one in it,
    // whatever was marked before. The wait matters: without it both requests would be under way at
    // once, and the list could be answered before the mark is stored. This entry changes data, so
    // running it can affect what other requests return.
    await keepCompany(23012)
    // Reached only if the mark was accepted. If that request fails, its error ends the entry and
    // the list is not requested.
    return keptCompanies(1)
  },
  'the wishes of a job seeker': async () => {
    // Stores a complete set of wishes before reading, so the answer doesn't depend on whether the
    // user had any. The city is given by its name, not by its code as in many other entries.
    // Numbers and digit strings are mixed on purpose of the fields: the salaries are numbers, with
    // 5 as the lower and 10 as the upper bound, while sex, education and post_arr are strings.
    // post and position stay empty; only post_arr names a choice.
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
    // Takes no argument, so what comes back is decided by the session and by the wishes saved just
    // before. The save has to be finished by then.
    return intention()
  },
  'the positions that a search finds': () => findPositions('开发'),
  'the companies that a seeker can block': () => findCompanies('有限'),
  'a company': async () => company((await companies(citycode, 1))[0]!.id),
  'the announcements': async () => announcements(citycode, { classid: (await noticeClasses(citycode))[0]!.id }),
  'the questions that the assistant suggests': () => guesses(cityname),
  'a notice about jobs': async () => ({ ...(await notice(citycode, 3023001)), card: 'as it comes' }),
  'the applications': async () => {
    // Sends an application first, so that the list read afterwards is not empty. Position and
    // company happen to have the same number, 23001, but they are separate fields. The employer
    // entries use this number as well, there as the string '23001', so a change of the sample
    // position has to be made in each of these places.
    await sendResume({ position_id: 23001, com_id: 23001 }, { is_online: 1, resume_id: 0 })
    // Requested after the application has been accepted; if sending fails, the entry rejects with
    // that error instead of returning a list without it.
    return deliveries(0, 1)
  },
  'the page about weekends': async () => ({ ...(await tourHome(citycode)), weekRecommendList: [], list: '' }),
  'the sights for the weekend': async () => (await tourHome(citycode)).list('scenicGuideList'),
  'good places': () => goodPlaces(citycode, 1, 'index'),
  'the malls': async () =>
    (await recommendedMalls(citycode, 1, { pageClassify: 'mall' })).filter(
      ({ benefitList, youhuiList, infotabList }) => benefitList.length && youhuiList.length && infotabList.length,
    ),
  'a mall': async () => {
    // The place is fixed by its id, a string, while the city comes from the caller. The result can
    // be missing, which the next line handles. The kind 'mall' is the same word by which the entry
    // for the list of malls filters.
    const mall = await tourPlace(citycode, '101', 'mall')
    // The check has to come before the copy. Spreading null or undefined gives an empty object, so
    // a missing mall would come out as { qinziYouhuiList: [] } and look like a found one. For a
    // mall that exists, the copy keeps its other fields and always has an empty list in this one,
    // whatever the reply contained; the object from tourPlace itself stays unchanged.
    return mall ? { ...mall, qinziYouhuiList: [] } : undefined
  },
  'the events in malls': async () => (await mallActivities(citycode)).mallActivityList,
  'the places that a search finds': () => searchTour(citycode, '周末'),
  'the benefits': () => benefits(cityname),
  'a benefit': async () => (await benefit('3205')) ?? undefined,
  'the prizes': prizes,
  'the basic information of a resume': basicInfo,
  'the schools of a resume': async () => {
    // Adds a school before listing, so there is at least one row to return. The period is a single
    // string with both years, '2016-2020', not two fields. Each call of the entry sends this
    // request again, so the number of rows can depend on how often it has run.
    await educations.add({ school_name: '深圳大学', time: '2016-2020', education: '本科', subject: '护理学', association_activity: '班长' })
    // Reads the list from the same educations object that took the new school, and only after the
    // addition has succeeded.
    return educations.list()
  },
  'the templates of a resume': resumeLooks,
  'the states of a job search': () => jobStatuses(false),
  "an employer's company": asEmployer(async () => (await ownCompany()).company),
  'the certification of a company': asEmployer(certification),
  'the recruiter of a company': asEmployer(recruiterCard),
  "the choices for a company's page": companyWords,
  'the cities with consultants': consultantCities,
  'the letter for recruiters': () => proxyLetter('深圳市'),
  "an employer's jobs": asEmployer(() => postings('', 1)),
  'a job of an employer': asEmployer(() => posting('23001')),
  'the choices for a job': asEmployer(postingOptions),
  'the mailboxes for resumes': asEmployer(() => mailboxes(1)),
  'the candidates for a job': asEmployer(async () => candidates({ position_id: '23001', name: '', cityname: '', user_ids: '' }, 1)),
  'the booking of a vaccination': async () => {
    // Kept in a variable because the guide is needed twice: once for its flag and once as the
    // result. A single request serves both.
    const guide = await vaccinationGuide(citycode)
    // Gives the whole guide only if it has a truthy yuyue_online. Otherwise the result is that
    // falsy value itself, not the guide: a yuyue_online of 0 makes the entry resolve to 0, and an
    // empty string to an empty string. A caller should therefore test for a falsy result and not
    // compare with undefined, which other entries use for a missing answer.
    return guide.yuyue_online && guide
  },
  'the vaccination sites': async () => (await vaccinationSites(citycode)) ?? undefined,
  'more vaccination sites': () => furtherVaccinationSites(citycode, 1),
  'the vaccination sites that a search finds': () => searchVaccinationSites(citycode, '中心'),
  'the vaccines of a city': () => vaccineTopic(citycode),
  'the popular news about vaccines': () => popularVaccineNews(citycode),
  'the weather': () => weather({ province: '广东省', city: '深圳市', county: '南山区' }),
})
