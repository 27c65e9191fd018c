import type { HubVaccines } from '../../src/api/epidemic.ts'
import { fillerToday } from '../articles/fill.ts'
import { ARRIVED, CHANNEL, PLATFORMS } from '../content/vaccines.ts'
import { localise, mobileSite, type Place } from '../places/cities.ts'
import { nationalDoses } from './doses.ts'
import { epidemicArticle } from './news.ts'

/** Cities without news about vaccines, cities without a place to book them, and cities where users can only book by telephone. */
const WITHOUT_NEWS = ['bj', 'zh']
const WITHOUT_CHANNEL = ['zh']
const BY_TELEPHONE = ['km']

/** The data about the vaccines of a city for the main page about the epidemic. */
export function vaccinesInHub(place: Place): Omit<HubVaccines, 'tongzhi'> & { tongzhi: HubVaccines['tongzhi'] | false } {
  const fill = fillerToday(place, `hub ${place.citycode}`)
  const address = (path: string) => mobileSite(place.citycode, path)
  const guide = (words: string) => ({ ...epidemicArticle(place, words), url: address('/news/xinguanyimiao/') })
  return {
    tongzhi: !WITHOUT_NEWS.includes(place.citycode) && { desc: fill(ARRIVED.desc), type: ARRIVED.type },
    yuyue: WITHOUT_CHANNEL.includes(place.citycode)
      ? []
      : [
          {
            name: fill(CHANNEL.name),
            tiaojian: CHANNEL.tiaojian,
            rukou: BY_TELEPHONE.includes(place.citycode) ? '' : address('/shenghuo/yimiao/'),
            arr: guide('新冠疫苗预约'),
          },
        ],
    // The first platform is the national one. It has no web page, only an app.
    jiezhong: PLATFORMS.map(name => localise(name, place).replace('{province}', place.province)).map((plat, at) => ({
      plat,
      url: at ? address(`/news/jiezhongjilu/chaxun/?plat=${encodeURIComponent(plat)}`) : '',
      arr: guide('接种记录'),
    })),
    jiezhong_all: nationalDoses(),
  }
}
