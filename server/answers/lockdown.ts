/*
 * Answers the questions about closed zones in a city: the streets in each kind of zone, the rules
 * that hold there, the latest notice and the hotlines. Streets, rules and hotlines all start from
 * riskAreasOf for the city and district, so they agree on where there is a risk. KINDS ties each
 * kind of zone to one risk level, and its keys become the names of the answer's fields.
 */
import type { ZoneStreet } from '../../src/api/lockdown.ts'
import { timestamp } from '../../src/util/time.ts'
import { ok, type Answers } from '../answer.ts'
import { referenceTo } from '../articles/shelf.ts'
import { dice } from '../dice.ts'
import { scene } from '../drawing/pictures.ts'
import { epidemicNews, updated } from '../epidemic/news.ts'
import { riskAreasOf, type RiskArea, type RiskLevel } from '../epidemic/riskAreas.ts'
import { placeOf } from '../places/cities.ts'
import { phoneOf } from '../places/phones.ts'

/** The three kinds of closed zones. The risk level of an area decides which kind it is. */
const KINDS: Record<'fk' | 'gk' | 'ff', { level: RiskLevel; title: string; text: string }> = {
  fk: {
    level: '高风险',
    title: '封控区：区域封闭、足不出户、服务上门',
    text: '一、请待在家里，不要出门，也不要串门。\n二、买菜、买药请联系楼栋志愿者，物资每天上午和下午各送一次，放在门口，等人走了再取。\n三、第1、2、3、5、7天上门做核酸检测，开门前戴好口罩。\n四、有发热、咳嗽的，马上告诉社区。孕产妇、透析病人和急症病人有专车送医。\n五、连续7天没有新增感染者，解除封控。',
  },
  gk: {
    level: '中风险',
    title: '管控区：人不出区、错峰取物',
    text: '一、可以在小区里活动，不要离开小区，不要聚集。\n二、每户每天可以有一个人到小区门口取一次物资，请按楼栋的时段去，排队时隔开一米。\n三、第1、4、7天到小区的采样点做核酸检测。\n四、需要看病的，先联系社区，由社区安排车辆。\n五、连续7天没有新增感染者，解除管控。',
  },
  ff: {
    level: '低风险',
    title: '防范区：强化社会面管控、严禁人员聚集',
    text: '一、可以正常上班、上学，外出戴好口罩。\n二、三天内做两次核酸检测；离开所在城市要有48小时内的阴性证明。\n三、少去人多的地方，聚餐、聚会先放一放。\n四、进公共场所请扫场所码。',
  },
}
type Fields = Record<string, string>

/** Some places have a note about their position, and some have a picture. */
function streetOf({ street, district, spots, place }: RiskArea): ZoneStreet {
  // The dice are seeded with city and street, so a street does not change from one request to the
  // next. Notes and pictures are drawn from one sequence, spot by spot: another draw in between
  // would change those that follow.
  const { chance, pick } = dice(`zone ${place.citycode} ${street}`)
  return {
    name: street,
    data: spots.map(xq => ({
      qu: district,
      xq,
      dwms: chance(0.35) ? pick(['含地下车库', '东门进出', '临街商铺除外', '物资从南门送达']) : '',
      images: chance(0.3) ? scene('housing', `${street}${xq}`, true) : '',
    })),
  }
}

function zones({ citycode, qu, keywords = '' }: Fields) {
  const areas = riskAreasOf(placeOf(citycode), qu)
  const found = (wanted: RiskLevel) =>
    areas
      .filter(({ level }) => level === wanted)
      .map(streetOf)
      .flatMap(({ name, data }) => {
        // A keyword in the street's name keeps all its spots; otherwise only the spots that
        // contain it stay. The empty default is part of every name and so keeps everything.
        const hits = name.includes(keywords) ? data : data.filter(({ xq }) => xq.includes(keywords))
        // A street without hits is dropped, so it does not add to the count.
        return hits.length ? [{ name, data: hits }] : []
      })
  // Gives fk_data, gk_data and ff_data, also when a list is empty. The count is of streets, not
  // spots: two streets with three spots each count as 2.
  return ok(
    Object.fromEntries(
      Object.entries(KINDS).map(([kind, { level }]) => [`${kind}_data`, { count: found(level).length, list: found(level) }]),
    ),
  )
}

/** Only districts with areas at risk have their own hotlines. */
function telephones({ citycode, qu }: Fields) {
  const place = placeOf(citycode)
  // A district can have several areas at risk, but gets its three lines once.
  const districts = [...new Set(riskAreasOf(place, qu).map(({ district }) => district))]
  const line = (office: string) => phoneOf(place, office)
  return ok(
    districts.flatMap(district => [
      { name: `${district}疫情防控指挥部`, fk: `24小时热线：${line(`${district}疫情防控热线`)}、${line(`${district}二线`)}` },
      { name: `${district}物资保障`, fk: `买菜送药：${line(`${district}物资`)}` },
      { name: `${district}就医绿色通道`, fk: line(`${district}就医`) },
    ]),
  )
}

function notice({ citycode }: Fields) {
  const place = placeOf(citycode)
  // Only the first news item about closures is used. If there is none, the answer holds just the
  // time of the update.
  const found = epidemicNews(place, '封控')[0]
  return ok({
    updated_at: timestamp(updated(), 'Y-M-D h:m'),
    ...(found && {
      notice: { msg: found.title, arr: { ...referenceTo(found), url: '' } },
    }),
  })
}

/** The measures in each kind of zone. A city without areas at risk has none. */
const measures = ({ citycode, qu }: Fields) =>
  ok(
    riskAreasOf(placeOf(citycode), qu).length
      ? Object.fromEntries(Object.entries(KINDS).map(([kind, { title, text }]) => [`${kind}cs_data`, [{ title, daoyu: text }]]))
      : {},
  )

export const lockdown: Answers = {
  'zhuanti.php fgk_list': zones,
  'zhuanti.php fgk_text': measures,
  'zhuanti.php fgk_notice': notice,
  'zhuanti.php fgk_tel': telephones,
}
