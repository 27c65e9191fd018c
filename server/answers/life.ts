import type { ConsultExpert, ConsultGroup, LifeEntry } from '../../src/api/life.ts'
import { ok, type Answers } from '../answer.ts'
import { icon } from '../drawing/icons.ts'
import { avatar, banner, qrPicture } from '../drawing/pictures.ts'
import { localise, mobileSite, placeOf, type Place } from '../places/cities.ts'

const banners = ({ citycode }: Place): LifeEntry[] => [
  {
    title: '周末去哪儿',
    url: `pages/topicality2/tour/index/index?city=${citycode}`,
    image: banner('family', '周末去哪儿', '展览、市集、亲子活动'),
  },
  { title: '街坊美食节', url: ` ${mobileSite(citycode, '/shenghuo/meishijie/')} `, image: banner('food', '街坊美食节', '逛吃三天不重样') },
  { title: '公众号好文', url: 'https://mp.weixin.qq.com/s/korvena-life', image: banner('culture', '本周好去处', '编辑部亲自跑过') },
]

const entries = ({ citycode }: Place): LifeEntry[] => [
  { title: '周末活动', url: `pages/topicality2/tour/index/index?city=${citycode}`, image: icon('ferris-wheel') },
  { title: '探店', url: mobileSite(citycode, '/shenghuo/tandian/'), image: icon('steaming-bowl') },
  { title: '优惠券', url: mobileSite(citycode, '/shenghuo/youhui/'), image: icon('admission-tickets') },
  { title: '家政保洁', url: mobileSite(citycode, '/shenghuo/jiazheng/'), image: icon('broom') },
  { title: '搬家', url: mobileSite(citycode, '/shenghuo/banjia/'), image: icon('delivery-truck') },
  { title: '宠物', url: mobileSite(citycode, '/shenghuo/chongwu/'), image: icon('dog') },
  { title: '看天气', url: `pages/tools/weather/index/index?city=${citycode}`, image: icon('sun-behind-cloud') },
  { title: '问社群', url: `pages/life/messagess/messagess?city=${citycode}`, image: icon('speech-balloon') },
]

const groups: [name: string, abstract: string][] = [
  ['{city}吃喝玩乐群', '新店、市集、折扣，第一时间知道'],
  ['{city}亲子遛娃群', '周末带娃去哪儿，一起拼团更划算'],
  ['{city}办事互助群', '社保、入户、证件，有人办过就有答案'],
  ['{city}租房找室友群', '房东直租，拒绝中介刷屏'],
]

const experts: [nickname: string, description: string][] = [
  ['阿珍', '住了二十年的老街坊，哪家早茶好吃问她'],
  ['办事小林', '跑过上百次政务大厅，材料清单张口就来'],
  ['升学姐姐小雨', '两个孩子的妈妈，熟悉各区学位政策'],
  ['吃货老周', '专挑巷子里的小店，人均不过五十'],
]

const code = (place: Place, path: string) => qrPicture(mobileSite(place.citycode, path))

export const life: Answers = {
  'qywx/information_platform.php banner_info': ({ city, type }) => ok({ info: (Number(type) ? entries : banners)(placeOf(city)) }),
  'qywx/information_platform.php channel_group': ({ city }) => {
    const place = placeOf(city)
    // The first group is full, so it also has the code of the next group.
    const codes = (index: number) => [`/qun/${index}/`, ...(index ? [] : ['/qun/0/2/'])].map(path => code(place, path)).join()
    return ok({
      info: groups.map(([name, abstract], index): ConsultGroup => ({ name: localise(name, place), abstract, qr_code_url: codes(index) })),
    })
  },
  'qywx/information_platform.php channel_list': ({ city }) => {
    const place = placeOf(city)
    // 珠海 has groups, but no experts yet.
    if (place.citycode === 'zh') return ok({})
    return ok({
      list: experts.map(([nickname, description], index): ConsultExpert => ({
        avatar: avatar(nickname),
        nickname,
        description,
        qr_code_url: code(place, `/daren/${index}/`),
      })),
    })
  },
}
