/*
 * Describes the health codes of a city and how to transfer a code from elsewhere. Both answers
 * start from `placeOf`, fill the city into shared texts from `CODES` and `TRANSFER`, and link to
 * articles that `epidemicArticle` finds by a few words. The lists of city codes above the
 * functions decide which cities get a third code and which get no transfer information.
 */
import type { CodeTransferInfo, HealthCodePlatform, LinkTarget } from '../../src/api/healthCodes.ts'
import { ok, type Answers } from '../answer.ts'
import { CODES, TRANSFER } from '../content/healthCodes.ts'
import { banner } from '../drawing/pictures.ts'
import { epidemicArticle } from '../epidemic/news.ts'
import { localise, mobileSite, placeOf, type Place } from '../places/cities.ts'
import { phoneOf } from '../places/phones.ts'
import { provinceName } from '../places/provinces.ts'

/** Cities with a separate health code for people with a passport. */
const WITH_VISITORS = ['bj', 'gz', 'sh', 'sz']
/** Cities that accept the codes of all other cities, so nobody has to transfer a code. */
const WITHOUT_TRANSFER = ['zh']

const toArticle = (place: Place, words: string): LinkTarget => {
  const { id, type } = epidemicArticle(place, words)
  return { id, type, url: '' }
}

/** A code as the API sends it: fields without a value are missing or null. */
type Written = { [key in keyof HealthCodePlatform]?: HealthCodePlatform[key] | null }

/**
 * The resident code comes first and the national one second, in each city. Many links exist twice,
 * as the address of a page and as an article in a field ending in `_arr`; both use the same words,
 * so they must be changed together.
 */
function codesOf(place: Place): Written[] {
  // `{province}` is filled in here, before `localise` gets the text.
  const write = (text: string) => localise(text.replaceAll('{province}', provinceName(place)), place)
  const about = (words: string) => toArticle(place, words)
  // The texts for the three colours are passed on unchanged, so a placeholder in them would reach
  // the user.
  const written = ({ name, pingtai, yongtu, red, yellow, green }: (typeof CODES)[keyof typeof CODES]) => ({
    name: write(name),
    pingtai: write(pingtai),
    yongtu: write(yongtu),
    red,
    yellow,
    green,
    wenti_arr: about('问题解答'),
    url_arr: about('申领攻略'),
  })
  const site = mobileSite(place.citycode, '/news/jiankangma/shenling/')
  const guide = (words: string) => mobileSite(place.citycode, `/news/${about(words).id}.shtm`)
  // The page of the app is the one under `sz` for all cities.
  const app = { app_url: mobileSite('sz', '/app/m.html'), app_gl_arr: about('APP申领') }
  const resident: Written = {
    ...written(CODES.resident),
    site_url: site,
    site_gl: guide('网页申领'),
    site_gl_arr: about('网页申领'),
    xcx_url: `${site}?from=xcx`,
    xcx_gl: guide('小程序申领'),
    xcx_gl_arr: about('小程序申领'),
    ...app,
    yongtu_arr: about('健康码有哪些用途'),
    laoren_url: guide('老人小孩'),
    laoren_arr: about('老人小孩'),
    result_url: guide('申领结果'),
    result_arr: about('申领结果'),
  }
  // This code has no web page, so the address is empty and its guide null. `xcx_url` holds an
  // instruction to search for the mini program instead of an address.
  const national: Written = {
    ...written(CODES.national),
    site_url: '',
    site_gl: null,
    xcx_url: '搜索小程序“国家政务服务平台”',
    xcx_gl: guide('小程序申领'),
    xcx_gl_arr: about('小程序申领'),
    ...app,
    laoren_url: guide('老人小孩'),
    laoren_arr: about('老人小孩'),
  }
  const visitor: Written = { ...written(CODES.visitor), site_url: site, site_gl: guide('网页申领'), site_gl_arr: about('网页申领') }
  // Spreading an empty list leaves no gap where a city has no visitor code.
  return [resident, national, ...(WITH_VISITORS.includes(place.citycode) ? [visitor] : [])]
}

/**
 * Null tells that nobody needs a transfer here, as in `zh`. The banners of the answer are sent all
 * the same.
 */
const transferOf = (place: Place): CodeTransferInfo | null =>
  WITHOUT_TRANSFER.includes(place.citycode)
    ? null
    : {
        addr: localise(TRANSFER, place),
        tel: `12345，或${place.cityname}疾控中心 ${phoneOf(place, '疾控中心')}`,
        zc_url: toArticle(place, '转码政策'),
        lc_url: toArticle(place, '转码流程'),
        question: toArticle(place, '核酸报告'),
      }

export const healthCodes: Answers = {
  'zhuanti.php jiankangma': ({ citycode }) => ok({ list: codesOf(placeOf(citycode)) }),
  'zhuanti.php zhuanma': ({ citycode }) => {
    const place = placeOf(citycode)
    // The picture contains the title and text, so the slide itself sends only the picture and a
    // link.
    const slide = (title: string, text: string, path: string) => ({
      pic: banner('medical', title, text),
      url: mobileSite(place.citycode, path),
    })
    return ok({
      jkm_info: transferOf(place),
      jkm_lunbo: [
        slide(`${place.cityname}核酸检测`, '附近的采样点和开放时间', '/news/hesuanjiance/all.php'),
        slide('出行隔离政策', '去哪里要隔离，带什么证明', '/news/gelizhengce/'),
      ],
    })
  },
}
