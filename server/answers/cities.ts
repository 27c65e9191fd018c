import type { City, CityConfig } from '../../src/api/cities.ts'
import { same } from '../../src/util/records.ts'
import { ok, refused, type Answers } from '../answer.ts'
import { qrPicture } from '../drawing/pictures.ts'
import { areasOf, mobileSite, NEIGHBOURS, placeOf, places, recruiting } from '../places/cities.ts'
import { provinceTree } from '../places/provinces.ts'

const CAPITALS = 'bj cc cd cq cs fz gy gz hf hz jn km lz nj sh sy tj ty wh xa zz'.split(' ')
const OLDER_LAYOUT = ['cc', 'fs', 'gy', 'huizhou', 'lz', 'ty', 'zs']
const WITH_ASSISTANT = ['bj', 'cd', 'cq', 'fs', 'gz', 'hz', 'nj', 'sh', 'suzhou', 'sz', 'tj', 'wh', 'xa', 'zz']
const HOT = ['sz', 'gz', 'bj', 'sh', 'cd', 'hz', 'wh', 'fs', 'dg']

/** The API sends flags sometimes as numbers, sometimes as texts. */
const flag = (on: boolean, index: number) => (index % 2 ? Number(on) : String(Number(on)))

export const cityList: City[] = places.map(({ cityname, citycode }, index) => ({
  cityname,
  citycode,
  letter: citycode[0]!.toUpperCase(),
  upgrade: flag(!OLDER_LAYOUT.includes(citycode), index),
  kf: flag(WITH_ASSISTANT.includes(citycode), index),
}))

const recruits = ({ citycode }: { citycode: string }) => recruiting.some(place => place.citycode === citycode)
const choice = (codes: string[]) => codes.map(placeOf).map(({ cityname, citycode }) => ({ cityname, citycode }))

/** Example questions for the assistant, and texts of the search box. For all other cities the app uses its own. */
const WORDS: Record<string, [question: string, search: string]> = {
  bj: ['居住证怎么续签？', '居住证'],
  gz: ['入户需要什么条件？', '公租房'],
  sh: ['社保断缴了怎么办？', ''],
  sz: ['港澳通行证怎么续签？', '入户'],
  fs: ['公积金怎么提取？', ''],
}

const config = (citycode: string): CityConfig => {
  const [robot_words, search_words] = WORDS[citycode] ?? ['', '']
  return {
    robot: mobileSite(citycode, '/robot/'),
    robot_words,
    search_words,
    qrcode: qrPicture(mobileSite(citycode, '/')),
  }
}

export const cities: Answers = {
  'city.php list': ({ filter }) => ok(filter ? cityList.filter(recruits) : cityList),
  'city.php hot': ({ filter }) =>
    ok(
      same(filter, 2)
        ? choice([...new Set([...recruiting.map(({ citycode }) => citycode), ...OLDER_LAYOUT])])
        : filter
          ? choice(HOT).filter(recruits)
          : choice(HOT),
    ),
  'city.php config': ({ citycode }) => ok(config(citycode)),
  'city.php capital': ({ pname }) => ok(choice(CAPITALS.filter(code => placeOf(code).province === pname))[0] ?? []),
  'city.php city_area': ({ citycode }) => {
    const areas = areasOf(placeOf(citycode))
    return areas.length ? ok(areas) : refused('该城市暂无区县')
  },
  'citycode.php city': ({ city }) =>
    ok(
      [...places, ...NEIGHBOURS]
        .filter(({ cityname }) => city === cityname || city === `${cityname}市`)
        .map(({ citycode }) => ({ citycode })),
    ),
  'zhuanti.php get_city': () => ok(provinceTree()),
}
