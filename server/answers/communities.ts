import type { CommunityPhone } from '../../src/api/communities.ts'
import { ok, type Answers } from '../answer.ts'
import { referenceTo } from '../articles/shelf.ts'
import { streetsOf } from '../content/streets.ts'
import { dice } from '../dice.ts'
import { epidemicNews } from '../epidemic/news.ts'
import { riskAreasOf } from '../epidemic/riskAreas.ts'
import { placeOf, type Place } from '../places/cities.ts'
import { phoneOf } from '../places/phones.ts'
import { says } from '../says.ts'

/** Cities with articles instead of a directory. Cities without districts have neither. */
const ARTICLES_ONLY = ['zh', 'huizhou']

/** The streets of a district, first those with areas at risk. */
function streetsIn(place: Place, district: string) {
  const quiet = dice(`streets ${place.citycode} ${district}`).shuffle(streetsOf(place, district)).slice(0, 3)
  return [...new Set([...riskAreasOf(place, district).map(({ street }) => street), ...quiet.map(name => `${name}街道`)])]
}

const directoryOf = (place: Place) =>
  ARTICLES_ONLY.includes(place.citycode) ? [] : place.districts.map(name => ({ name, streets: streetsIn(place, name) }))

interface Office extends CommunityPhone {
  district: string
  street: string
  type: '报备电话' | '其他电话'
}

const officesOf = (place: Place): Office[] =>
  directoryOf(place).flatMap(({ name: district, streets }) => {
    // Streets in different districts can have the same name, so the name of an office begins with its district.
    const office = (type: Office['type'], street: string, name: string, notes = ''): Office => ({
      district,
      street,
      type,
      name: district + name,
      notes,
      telephone: phoneOf(place, name, district),
    })
    return [
      office('报备电话', '', '疫情防控热线', '24小时有人接听'),
      ...streets.flatMap(street => {
        const short = street.replace(/街道|社区/, '')
        return [
          office('报备电话', street, `${street}办事处`, '返乡、来访请提前一天报备'),
          office('报备电话', street, `${short}第一社区居委会`),
          office('其他电话', street, `${short}社区卫生服务中心`, '核酸采样、疫苗接种'),
        ]
      }),
    ]
  })

function info({ city }: Record<string, string>) {
  const place = placeOf(city)
  const districts = directoryOf(place)
  if (districts.length)
    return ok({
      zxxx: {
        news: `来${place.cityname}、回${place.cityname}之前，请给目的地的社区打个电话。说清楚从哪里来、哪天到、住在哪里，社区会告诉您要不要做核酸检测。电话占线时，请过十分钟再试。`,
      },
      list: Object.fromEntries(districts.map(({ name, streets }) => [name, streets])),
    })
  if (!ARTICLES_ONLY.includes(place.citycode)) return ok({ zxxx: '' })
  const articles = ['隔离', '社区'].flatMap(keyword => epidemicNews(place, keyword))
  return ok({
    zxxx: '',
    list_wz: [...new Set(articles)].map(article => ({ title: article.title, arr: referenceTo(article) })),
  })
}

/** The pickers also send their first entry, "全部…", which means: no filter. */
const fits = (wanted: string, value: string) => !wanted || wanted.startsWith('全部') || wanted === value

function phones({ city, qu = '', street = '', keywords = '', tel_type = '' }: Record<string, string>) {
  const found = officesOf(placeOf(city)).filter(
    office => fits(qu, office.district) && fits(street, office.street) && fits(tel_type, office.type) && says(keywords, office.name),
  )
  return ok(found.length ? found.map(({ name, telephone, notes }): CommunityPhone => ({ name, telephone, notes })) : '')
}

export const communities: Answers = { 'zhuanti.php shequ_info': info, 'zhuanti.php shequ_tel': phones }
