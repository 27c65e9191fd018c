/** The rules for a mode of transport. `{city}` is the city. */
export interface ModeRule {
  title: string
  text: string[]
  /** Words that find an article about it. */
  about?: string
}

/** The rules between cities. */
export const FAR: Record<string, ModeRule> = {
  飞机: {
    title: '在{city}乘飞机',
    text: [
      '进航站楼测量体温，请全程戴好口罩。国内航班不查验核酸证明，目的地另有规定的，以目的地为准。',
      '建议提前两小时到达机场。托运行李和安检时保持一米距离，能在网上办的值机手续，请先在手机上办好。',
      '航班取消或者改期的，可以在购票的地方免费退票，也可以改到七天之内的同一航线。',
    ],
    about: '飞机',
  },
  火车: {
    title: '在{city}坐高铁、火车',
    text: [
      '凭身份证刷证进站，进站口测量体温。体温超过37.3℃的旅客，由车站工作人员带到留观区复测。',
      '列车上请按票面座位就座，不要换座。从中、高风险区来的旅客，出站时走专用通道，现场登记并做一次核酸检测。',
    ],
    about: '火车',
  },
  长途客车: { title: '{city}长途客运', text: ['实名购票，凭身份证上车。', '开往中、高风险区的班次暂停，已经买好的票全额退款，不收手续费。其他班次照常发车。'] },
  自驾: {
    title: '自驾往返{city}',
    text: ['高速公路照常通行。', '从中、高风险区开车来{city}的，下高速后在收费站旁的服务点登记，免费做一次核酸检测，大约需要十分钟。', '服务区的餐厅和加油站正常营业，进店请戴口罩。'],
    about: '自驾',
  },
}

/** The rules within a city. */
export const AROUND: Record<string, ModeRule> = {
  公交地铁: { title: '{city}公交、地铁', text: ['戴好口罩即可乘车，运营时间不变。', '风险区里的公交站暂时不停车，附近的地铁口可能关闭，以车站公告为准。早晚高峰人多，尽量错开出行。'] },
  出租车: { title: '{city}出租车、网约车', text: ['乘客请戴口罩，坐后排，开窗通风。', '司机每天出车前测量体温，车内每天消毒两次。暂不接送去中、高风险区的乘客。'] },
  市内开车: { title: '在{city}市内开车', text: ['市内道路照常通行，不设检查点。', '风险区里的路口只让送物资、送病人的车进出。'] },
}
