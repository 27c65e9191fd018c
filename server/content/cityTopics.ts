import type { Theme } from '../drawing/themes.ts'

/** Topics of one page. The texts have the placeholders of articles. */
interface CityTopic {
  title: string
  theme: Theme
  keyword: string[]
  points: string[]
  closing: string
}

export const cityTopics: Record<string, CityTopic> = {
  chunyun: {
    title: '{city}春运专题',
    theme: 'metro',
    keyword: ['火车站', '公交', '停车', '绕行'],
    points: [
      '火车票提前15天开售，候补比反复刷新更容易买到',
      '{hub}春运期间请提前一小时到站，自驾送站即停即走',
      '学生和务工人员可以约票，一次提交往返行程',
      '刷身份证进站，不用取纸质票；忘带证件可在手机上开临时证明',
      '末班车随夜间列车延长，到站再晚也有车回家',
    ],
    closing: '<p><b>祝您平安到家</b></p><p>铁路客服：12306　{city}市民热线：12345</p><p>带老人和孩子出行，可以提前一天预约站内的轮椅和绿色通道。</p>',
  },
  chunjie: {
    title: '{city}过年去哪儿',
    theme: 'festival',
    keyword: ['灯光秀', '美食', '展览', '公园'],
    points: [
      '{street}从腊月廿三开始有年货市集，傍晚亮灯',
      '{park}正月初一到初七有游园会，免费入园',
      '{venue}除夕闭馆，初二起照常开放，需要提前预约',
      '主城区全年禁止燃放烟花，看表演请去指定的地点',
    ],
    closing: '<p><b>新春快乐，万事顺意</b></p><p>热门地点人多，请照看好老人和孩子，尽量坐地铁或公交前往。</p>',
  },
}
