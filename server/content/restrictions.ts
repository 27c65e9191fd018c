/** A rule for drivers. Each line of a text is shown as a line; "{road}" and "{district}" are names of the city. */
export interface Limit {
  time: string
  area: string
  rules: string[]
}

export interface Limits {
  /** The last digits of number plates that may not drive, from Monday to Friday. */
  tails?: string[]
  /** They move on by one day every thirteen weeks. Those above are for the weeks from 29 June 2026 on. */
  turning?: true
  /** What counts if a number plate ends in a letter. */
  letters?: string
  local?: Limit
  others?: Limit
  /** The times without a rule. */
  free?: string
  /** The old rules have ended, and there are no new ones yet. */
  ended?: boolean
}

const PAIRS = ['1和6', '2和7', '3和8', '4和9', '5和0']
const MIRRORED = ['1和9', '2和8', '3和7', '4和6', '5和0']

const FINE = ['【处罚】', '会罚款，还可能记分。罚多少，打12123问。']
const AS_ZERO = '最后是字母的算0'
const LAST_DIGIT = '最后是字母的，看最后一个数字'
const byTail = (time: string, area: string, letters = LAST_DIGIT, others = '外地号牌与本地号牌执行同样的尾号限行规定。'): Limits => ({
  letters,
  local: { time, area, rules: ['【谁要限行】', `1.按车牌最后一位数字限行，${letters}。`, '2.周末和放假的日子不限行，补班的周末也不限。', '3.公交车、出租车、校车和执行任务的特种车辆不受限制。', ...FINE] },
  others: { time, area, rules: ['【外地车注意】', `1.${others}`, '2.周末和法定节假日不限行。', ...FINE] },
})
const FREE: Limit = {
  time: '全天不限行',
  area: '全市道路',
  rules: ['1.本地号牌的小客车不受早晚高峰限制。', '2.学校、医院门口的单行和临时管制，请以路口标志为准。', '3.摇号得到的指标要在有效期内上牌，逾期作废。'],
}
const visitors = (time: string, area: string, free = '周末和法定节假日不限行。'): Limits => ({
  others: { time, area, rules: ['【哪些车受限】', '1.非本市核发号牌的载客汽车。', '2.新能源车是否受限，请以路口标志为准。', '【哪些时候不受限】', free, ...FINE] },
  free,
})

/** The rules by city. Cities that aren't listed have none for the whole city. */
export const limits: Record<string, Limits> = {
  bj: { tails: PAIRS, turning: true, ...byTail('工作日 7:00—20:00', '五环路以内道路（不含五环路）', AS_ZERO, '外地车进入六环路以内需要先办理进京证，工作日7:00—9:00、17:00—20:00不能进入五环路以内，其余时间按尾号限行。') },
  tj: { tails: PAIRS, turning: true, ...byTail('工作日 7:00—19:00', '外环线以内道路（不含外环线）', AS_ZERO, '外地车早晚高峰（7:00—9:00、16:00—19:00）不能进入外环线以内。') },
  cd: { tails: PAIRS, ...byTail('工作日 7:30—20:00', '绕城高速以内道路（不含绕城高速）') },
  cq: { tails: PAIRS, ...byTail('工作日 7:00—9:00\n工作日 17:00—19:30', '中心城区的二十多座大桥和隧道，比如渝澳大桥、黄花园大桥、鹅公岩大桥和真武山隧道<br>其他道路不限行') },
  hz: { tails: MIRRORED, ...byTail('工作日 7:00—9:00\n工作日 16:30—18:30', '绕城高速合围区域内的部分道路', LAST_DIGIT, '外地车在早晚高峰时段全部禁止进入限行区域。') },
  lz: { tails: PAIRS, ...byTail('工作日 7:00—20:00', '城关区、七里河区、安宁区和西固区的主城区道路', '最后是字母的，打12123问怎么算') },
  xa: { tails: PAIRS, ...byTail('工作日 7:00—20:00', '绕城高速以内道路（不含绕城高速）') },
  sz: { ...visitors('工作日 7:00—9:00\n工作日 17:30—19:30', '全市道路<br>高速公路和通往口岸、机场的部分道路除外'), local: FREE },
  gz: { ...visitors('“开四停四”：连续行驶不超过四天，再次驶入要间隔四天以上', '越秀、荔湾、海珠、天河、白云和黄埔的管控区域', '法定节假日不限行。周末也算在四天里。'), local: FREE },
  sh: visitors('工作日 7:00—20:00', '内环以内地面道路的早晚高峰时段<br>全市高架道路'),
  wh: { ...visitors('工作日 7:00—22:00', '长江大桥、江汉一桥'), ended: true },
}

/** A rule in one sentence. */
export const sentence = ({ time, area }: Limit) => `${`${time}，${area}`.replace(/\n|<br>/g, '；')}。`

/** The rule for cars from other cities, and a line about the days without it. */
export function visitorsIn(citycode: string) {
  const { tails, others, ended, free } = limits[citycode] ?? {}
  if (!others || ended) return '现在没有针对小汽车的限行规定。外地车早晚高峰过桥、上高架，先看路口标志。'
  if (tails) return `${others.rules[1]!.replace(/^1\.(外地车)?/, '')}\n周末和法定节假日不限尾号。`
  return `${sentence(others)}\n${free}新能源车是否限行，请看路口标志。`
}

/** The rules for other kinds of vehicles. */
export const electric: Limit = { time: '不受尾号限制', area: '全市道路', rules: ['1.悬挂新能源号牌（绿牌）的小客车不受工作日尾号限行。在北京，只有纯电动的不限。', '2.外地的绿牌车在有些城市也受限，请以路口标志为准。', '3.遇到大型活动临时管制，请按现场指挥通行。'] }
export const trucks: Limit = {
  time: '每天 6:00—22:00',
  area: '主城区道路，{road}、{road2}全天禁止通行',
  rules: ['1.核定载质量2吨以上的货车需要办理通行证。', '2.新能源轻型货车只限早晚高峰。', '【处罚】', '违反禁令标志，罚款200元，记1分。'],
}
