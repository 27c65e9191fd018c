import type { SubsidyApplicationInfo } from '../../src/api/childSubsidy.ts'
import { ok, type Answers } from '../answer.ts'

/** The same in all cities. Users apply in a program that has no web address, so `rukou_url` is empty. */
const application: SubsidyApplicationInfo = {
  time: '全年都可以申请',
  rukou_text: '在手机上搜索“育儿补贴”，或者去街道',
  rukou_url: '',
  id: 0,
  type: '',
  text: `1. 宝宝的出生医学证明
2. 户口本：宝宝的那一页和首页
3. 申请人的身份证
4. 申请人或者宝宝的银行卡

手机拍照就行，四个角都要拍进去。`,
}

export const childSubsidy: Answers = { 'zhuanti.php yuerbutie': () => ok(application) }
