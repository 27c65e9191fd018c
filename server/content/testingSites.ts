export interface SiteKind {
  name: string
  /** Some of these words: 免费, 全天, 六小时 (for the result), 临时. */
  offers: string
  hours: string
  phone: string
  /** The name of the way to book; empty if there is none. */
  booking: string
}

const table: [name: string, offers: string, hours: string, phone: string, booking: string][] = [
  ['{hospital1}', '全天 六小时', '24小时开放\n发热门诊另设通道', '{phone}（检验科）', '微信公众号预约'],
  ['{hospital2}', '全天', '全天24小时', '{phone}', '医院小程序预约'],
  ['{street}社区健康服务中心', '免费', '周一至周五 8:00-12:00\n14:00-17:30', '{phone}', ''],
  ['{district}体育中心便民采样点', '免费 临时', '每天 7:30-11:30\n15:00-21:00', '', ''],
  ['A&B医院', '六小时', '周一至周六 8:00-18:00', '{phone}转2（国际门诊）', '电话或官网预约'],
  ['{city}市疾病预防控制中心', '免费 全天', '全天24小时\n凌晨2:00-3:00消毒，暂停采样', '{phone}（白天） 12320（夜间）', ''],
  ['{hospital3}', '六小时', '周一至周日 8:00-20:00', '{phone}', '微信公众号预约'],
  ['{district}人民公园采样亭', '临时', '每天 9:00-12:00，15:30-20:00', '', ''],
  ['{district}客运站采样点', '全天 临时', '全天24小时，到站旅客优先', '12345', ''],
  ['{street}社区卫生服务站', '免费', '周一至周六 8:30-11:30', '{phone}', ''],
  ['康禾医学检验所', '全天 六小时', '全天24小时', '{phone}（个人） 400-820-0163（团体）', '官网预约'],
  ['{street}街道文化广场采样亭', '免费 临时', '每天 12:00-21:00\n雨天移到文化站一楼', '', ''],
  ['{district}中医院', '', '周一至周五 8:00-17:00', '{phone}', ''],
  ['{district}妇幼保健院', '六小时', '周一至周日 8:00-17:30', '{phone}（孕产妇专线）', '微信公众号预约'],
  ['{district}市民广场采样点', '临时', '每天 6:30-23:00', '', ''],
]

export const SITES = table.map(([name, offers, hours, phone, booking]): SiteKind => ({ name, offers, hours, phone, booking }))
