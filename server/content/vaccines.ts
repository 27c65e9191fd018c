/** The number of residents, in units of 10,000. */
export const PEOPLE: Record<string, number> = {
  bj: 2189, cc: 907, cd: 2094, cq: 3205, cs: 1005, dg: 1047, fs: 950, fz: 829, gy: 599, gz: 1868, hf: 937, huizhou: 604, hz: 1194, jn: 920, km: 846, lz: 436,
  nb: 940, nj: 931, qd: 1007, sh: 2487, suzhou: 1275, sy: 907, sz: 1756, tj: 1387, ty: 530, wh: 1233, wx: 746, xa: 1295, xm: 516, zh: 244, zs: 442, zz: 1260,
}

export const REMARKS = {
  nation: '每人按三针计算：长条是已经打完的针数，右边是全国人口全部打完三针需要的针数。',
  city: '数字由{city}各区的接种门诊每天上报，包括在{city}接种的外地居民。常住人口按三针计算，临时接种点的数字晚一天计入。',
}

/** The kinds of vaccines, with the time between their shots. */
export const KINDS = {
  一针剂: '腺病毒载体疫苗，打一针就完成。适合马上要出远门、不方便再跑一趟的人。满6个月后可以打加强针。',
  两针剂: '灭活疫苗，两针之间间隔3至8周。{city}各区的社区健康服务中心都有，3岁以上就能打。',
  三针剂: '重组蛋白疫苗，每两针间隔4周以上，三针在6个月内打完。18岁以上的人可以打。',
}

/** The news at the top of the topic. The app also shows the title of the first one as the people who have to be isolated. */
export const NEWS = [
  { title: '近7天到过高风险区的来{city}人员', text: '近7天到过高风险区的人，到{city}后先联系社区，居家健康监测7天。监测期间不能打疫苗，期满后凭两次核酸阴性结果预约。', words: '隔离' },
  { title: '60岁以上的居民', text: '{city}60岁以上的老人打新冠疫苗不用预约，各区门诊都开了绿色通道。行动不便的，给社区打个电话，医生上门接种。', words: '新冠疫苗老人' },
]

export const ISOLATION = {
  shijian: '高风险区来的7天，中风险区来的3天内做两次核酸检测',
  tiaojian: '低风险区来的，没有发热、咳嗽等症状的，到{city}后不用隔离',
  laiyuan: '{city}市疫情防控办《来返人员健康管理指引》',
}

/** Texts for the main page about the epidemic: new vaccines, where to book, and where users find their own vaccinations. */
export const ARRIVED = { desc: '{district}、{district2}等地的门诊刚到一批灭活疫苗，第一针、第二针都可以打，今天起接受预约。', type: '灭活疫苗' }
export const CHANNEL = { name: '{city}疫苗预约平台', tiaojian: '3岁以上，有手机号就能约。每晚8点放出第二天的名额，60岁以上的老人不用预约。' }
export const PLATFORMS = ['国家预防接种平台', '{province}预防接种平台', '{city}卫生健康委员会']
