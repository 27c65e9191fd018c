import type { Warning } from '../../src/api/policy.ts'
import { travel } from './assistant.ts'

/**
 * The rules for travellers, the same for all cities. `{city}` is where they arrive. In `LEAVING` and `STAYING` it is the city that they
 * leave.
 */

const html = (...paragraphs: string[]) => paragraphs.map(text => `<p>${text}</p>`).join('')
const into = (text: string) => text.replaceAll('{to}', '{city}')

export const LEAVING = {
  points: ['外出戴好口罩，带上身份证件', '有发热、咳嗽等症状的，先就医，暂缓出行', '返回{city}后，三天内少聚餐、少聚会'],
  text: html(
    travel.leaving.replaceAll('{from}', '{city}'),
    '乘坐飞机、火车和长途客车的，建议提前一小时到站，按现场提示测温、扫码。自驾出行的，走高速前看一看沿途服务区是否开放。',
    '到过中、高风险区的居民，请先向所在社区说明情况，等社区答复后再安排行程。隔离或者健康监测还没有期满的，请不要离开住处。',
    '学校、养老院和医院的工作人员离开{city}，按本单位的规定办理请假手续。',
  ),
}

/** For cities where residents of some districts may not leave. */
export const EXCEPT = html('{districts}有高风险区，住在那里的居民暂时禁止出城。其他各区按下面的规定。')

/** For cities that people should not leave. */
export const STAYING = {
  points: ['非必要不离开{city}', '确需离开的，先向社区报备，凭48小时内核酸阴性证明出行'],
  text: html(
    '就医、奔丧、赶考等急事需要离开{city}的，请带上相关材料到社区开出行证明，当天就能办好。',
    '火车站、机场和高速路口查验证明和核酸结果。车票已经买好、走不了的，可以免费退票。',
  ),
}

export const BY_RISK = [
  { points: ['自由通行，不查验核酸证明', '乘车时戴好口罩'], text: html(into(travel.risks[0]!)) },
  {
    points: ['到达后24小时内向社区报告', '三天内做两次核酸检测，间隔24小时'],
    text: html(
      into(travel.risks[1]!),
      '报告可以打社区电话，也可以请酒店前台代办，需要说明姓名、手机号、从哪里来和住在哪里。',
      '第一次核酸检测请在到达当天完成，车站和机场出口都有免费采样点。结果出来之前，请留在住处，不去餐馆、影院、商场和健身房。',
      '两次结果都是阴性的，可以正常工作和生活，继续做好七天的自我健康观察。',
    ),
  },
  { points: ['请暂缓出行', '已经到达的，马上联系社区'], text: html(into(travel.risks[2]!), '健康监测期间，第一、三、五、七天上门采样，生活物资由社区送到门口。需要看病的，由社区联系车辆，不要自己乘坐公共交通。') },
]

/** For people from areas of low risk, if the city asks them for a certificate. */
export const ON_CONDITION = html('请在出发前准备好证明，进站和出站时各查验一次。证明过期的，可以在到达站的采样点补做，结果出来之前请在住处等候。')

/** Rules for some travellers only. */
export const FOR_SOME = [
  { title: '到{city}以后', points: travel.onArrival, text: html('住酒店的，入住时出示身份证件。住亲友家的，请亲友提前向小区说一声。') },
  { title: '返乡人员', points: ['提前三天向老家的村或社区报备'], text: html('从外地返回{city}过节、探亲的，请提前三天联系要去的村或者社区，说明到达的日期和乘坐的车次。村里有专人登记，不收任何费用。') },
  { title: '带孩子出行', points: ['三岁以下的孩子不用做核酸'], text: html('同行的大人按各自的出发地执行规定。') },
  { title: '货车司机', points: ['凭通行证走专用通道'], text: html('装卸货时不下车，在指定的停靠点休息。') },
]

export const REGISTERING = html(into(travel.registering))

export const SPECIAL = {
  points: ['非必要不离开，确需离开的凭48小时内核酸阴性证明', '', '到达后马上向社区报告，三天内做两次核酸检测'],
  text: html('从{area}出发的，上车前先联系目的地的社区，得到答复后再出发。', '到达后在住处健康监测三天，期间不去人多的地方。监测期满、两次核酸检测都是阴性的，恢复正常出行。'),
}

export const NOTICE = '即日起，来{city}的旅客请提前看一看出发地的风险等级；从中、高风险区来的，到达后24小时内向社区或者酒店报告。咨询电话：12345，全天有人接听。'

export const ABROAD = {
  title: '从国外和港澳台来{city}，到达后怎么安排？',
  text: '入境人员由专车送到指定酒店，按规定完成健康监测。期满后凭酒店开的证明，回家或者去下一个城市。行李多、带老人和孩子的，可以提前向酒店说明，安排相邻的房间。',
}

/** The current weather warnings by city. */
export const WARNINGS: Record<string, Pick<Warning, 'severity' | 'eventType_CN' | 'headline' | 'description'>> = {
  sz: { severity: 'yellow', eventType_CN: '大风', headline: '深圳市气象台发布大风黄色预警', description: '受冷空气影响，沿海和高地最大阵风可达8级。请远离广告牌和临时搭建物，海上作业的船只回港避风，乘船出行前先向码头确认班次。' },
  gz: { severity: 'blue', eventType_CN: '大雾', headline: '广州市气象台发布大雾蓝色预警', description: '今天夜间到明天早晨，部分路段能见度低于1000米。开车请减速，打开雾灯，保持车距；乘飞机的旅客请留意航班变动。' },
  bj: { severity: 'orange', eventType_CN: '道路结冰', headline: '北京市气象台发布道路结冰橙色预警', description: '山区和桥面路段容易结冰。开车慢行，不要急刹车；步行请穿防滑的鞋，尽量乘坐地铁。' },
  lz: { severity: 'red', eventType_CN: '沙尘暴', headline: '兰州市气象台发布沙尘暴红色预警', description: '未来6小时能见度低于50米。请留在室内，关好门窗；高速公路可能临时封闭，航班和列车以车站通知为准。' },
}
