import { SITE_DOMAIN } from '../../src/app/settings.ts'
import type { RiskAreaStandard } from '../../src/api/epidemic.ts'

const usual = '在高、中、低风险区以外的地方生活和工作的人，外出戴好口罩，进公共场所扫码测温，有发热、咳嗽等症状及时就医，不要自行服药。'
const high = '病例和无症状感染者居住的小区，以及活动频繁、传播风险较高的工作地和活动地。足不出户，生活物资送到门口。连续7天没有新增感染者，降为中风险区。'
const middle = '病例和无症状感染者停留和活动过一段时间，可能有传播风险的地方。足不出区，错峰取物。连续7天没有新增感染者，降为低风险区。'
const low = '中、高风险区所在县区的其他地方。做好个人防护，少聚集；离开所在城市要有48小时内的核酸检测阴性证明。'
const together = '有感染者居住或者停留过的小区和场所，按传播风险划定等级。连续7天没有新增感染者的，由专家评估后降低等级或者解除。'

/** The definition of the levels, by city. Cities that aren't listed have that of 广州, and 昆明 has none. */
export const STANDARDS: Record<string, RiskAreaStandard | undefined> = {
  sz: { content: '深圳市风险区划定与管控工作指引', high, middle, low, url: `https://www.${SITE_DOMAIN}/files/风险区划定与管控工作指引.pdf`, usual },
  gz: { content: '{city}市风险区域划分办法', high, middle: low, low, url: '/news/yqdengji/', usual },
  bj: { content: '', high, middle, low, url: `https://www.${SITE_DOMAIN}/files/北京市风险区划定标准.pdf`, usual },
  sh: { content: '上海市风险区域管理要求', high: together, middle: together, low: together, url: '', usual: '' },
  km: undefined,
}
