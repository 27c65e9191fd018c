/** Rules about showing a test. Each city has one of these lists. */
export const REQUIREMENTS = [
  ['坐地铁、公交，进商场、超市和餐馆，查72小时内的核酸阴性证明', '去医院看病、陪护，查48小时内的核酸阴性证明', '去养老院、福利院探望，查48小时内的核酸阴性证明'],
  ['进公共场所查健康码，不查核酸证明', '去医院住院、陪护，查48小时内的核酸阴性证明', '从中、高风险区来{city}，三天内做两次核酸检测'],
  ['坐地铁、公交，进公共场所，查48小时内的核酸阴性证明', '学校师生每周做两次核酸检测', '去医院、养老院探望，查24小时内的核酸阴性证明', '从中、高风险区来{city}，三天内做两次核酸检测'],
]

/** Ways to book a test. `{hospital}` is one of the city's hospitals. An address or an article can be missing. */
export const CHANNELS: { name: string; online: boolean; words: string }[] = [
  { name: '“{city}健康”小程序', online: true, words: '采样点' },
  { name: '{hospital1}公众号', online: true, words: '' },
  { name: '拨打12345，由接线员登记', online: false, words: '核酸' },
]

export const RESULTS = [
  { name: '{city}核酸结果查询', online: true, words: '核酸证明' },
  { name: '打印纸质报告', online: false, words: '核酸证明' },
]

export const ABOUT_RESULTS = {
  title: '查结果之前先看',
  text: '1. 采样后6至24小时出结果，早晚高峰会慢一些。\n2. 用采样时登记的证件号码查询，老人和孩子的结果在家人名下。\n3. 超过24小时还没有结果，带上证件到原采样点免费重做。\n4. 混采结果异常时，工作人员会打电话请您单独复查，接到电话前请先留在家中。',
}

export const NOTES = {
  msg: { block: '去采样之前', daoyu: '带上身份证和登记码，戴好口罩。采样前半小时不要吃东西、喝水、抽烟。上午9点之前和晚上8点之后人最少。', words: '核酸' },
  didian: { block: '{city}在哪里做核酸检测', daoyu: '社区采样点、公园和车站的采样亭、医院都可以做。发热的人请直接去医院的发热门诊，不要去社区采样点排队。', words: '采样点' },
  tiaojian: { block: '谁可以做', daoyu: '所有人都可以做。红码、黄码人员请到指定的采样点，行动不便的老人可以请社区上门。', words: '核酸' },
  feiyong: { block: '要花多少钱', daoyu: '社区采样点免费。医院单人单管每次不超过16元，多人混采每人不超过3.4元，急诊加急另收服务费。', words: '核酸' },
}
