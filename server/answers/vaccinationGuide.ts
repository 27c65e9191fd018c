/*
 * Builds the guide to vaccination in a city: questions from the news and the ways to book online,
 * by telephone or on site. The handler finds the place once and passes it to a function for each
 * way. They all return entries with a title, conditions in `tiaojian` and a quota in `minge`.
 */
import { ok, type Answers } from '../answer.ts'
import { epidemicArticle, epidemicNews } from '../epidemic/news.ts'
import { mobileSite, placeOf, type Place } from '../places/cities.ts'
import { phoneOf } from '../places/phones.ts'
import { sitesOf } from './vaccinationSites.ts'
import { vaccineItem } from './vaccines.ts'

/** Cities without booking by telephone, and cities that will soon have it: their list is still empty. */
const WITHOUT_TELEPHONE = ['dg', 'km', 'zh', 'zs']
/**
 * An empty list here differs from the cities above, whose answer has no yuyue_tel at all.
 */
const TELEPHONE_SOON = ['xm']

/**
 * The last entry has neither url nor jc_url, while the others have at least an empty string, so
 * both count as no link.
 */
const online = (place: Place) => {
  const site = (path: string) => mobileSite(place.citycode, path)
  return [
    {
      title: `“健康${place.cityname}”公众号`,
      tiaojian: '年满3周岁，用本人的身份证件登记',
      minge: '每天18:00放出次日的号',
      url: site('/shenghuo/yimiao/'),
      jc_url: site('/news/xinguanyimiao/'),
      arr: epidemicArticle(place, '新冠疫苗预约'),
    },
    { title: `${place.cityname}疾控中心网站`, tiaojian: '单位集体预约，10人以上', minge: '', url: site('/shenghuo/yimiao/'), jc_url: '' },
    { title: '社区居民群接龙', tiaojian: '住在本社区的60岁以上老人，可以由家人代约', minge: '每个社区每周两场' },
  ]
}

/**
 * Takes up to four districts. Only the first has a condition, and the second and fourth have a
 * quota. The last entry has the address of a page in `tel`, so the field isn't always a number.
 */
const byTelephone = (place: Place) => [
  ...place.districts.slice(0, 4).map((district, at) => ({
    title: `${district}疾控中心`,
    tiaojian: at ? '' : '行动不便的老人，可以约医生上门',
    minge: at % 2 ? '当天有苗就能约' : '',
    tel: phoneOf(place, `${district}疾控中心`),
  })),
  {
    title: '其他门诊',
    tiaojian: '上班时间有人接听',
    minge: '',
    tel: mobileSite(place.citycode, '/news/xinguanyimiao/resource/pages/jiezhongdian.php'),
  },
]

const onSite = (place: Place) => {
  const list = mobileSite(place.citycode, '/news/xinguanyimiao/resource/pages/jiezhongdian.php')
  // Sites without days or without a telephone are left out, which drops the vaccination bus of
  // sitesOf, for instance. In the entry added at the end, the address of the list page stands for
  // both place and time.
  return [
    ...sitesOf(place)
      .filter(({ outpDay, outpPhone }) => outpDay && outpPhone)
      .slice(0, 4)
      .map(({ outpName, outpDay, outpAddress, outpPhone }, at) => ({
        title: outpName,
        addr: outpAddress,
        time: outpDay,
        tiaojian: at ? '' : '带身份证，60岁以上的老人走绿色通道',
        minge: at % 2 ? '每天200人，打完为止' : '',
        tel: outpPhone,
      })),
    { title: '社区临时接种点', addr: list, time: list, tiaojian: '不用预约，带身份证直接去', minge: '', tel: '' },
  ]
}

export const vaccinationGuide: Answers = {
  'zhuanti.php xinguanxuzhi': ({ citycode }) => {
    const place = placeOf(citycode)
    // A title counts as a question if it has the full-width ？ or the word 怎么.
    return ok({
      question: epidemicNews(place, '新冠疫苗')
        .filter(({ title }) => /[？]|怎么/.test(title))
        .map(vaccineItem),
      yuyue_online: online(place),
      ...(!WITHOUT_TELEPHONE.includes(place.citycode) && { yuyue_tel: TELEPHONE_SOON.includes(place.citycode) ? [] : byTelephone(place) }),
      yuyue_xianchang: onSite(place),
    })
  },
}
