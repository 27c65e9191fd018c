/*
 * Acknowledges feedback that has a remark or a type, without storing it.
 */
import { ok, refused, type Answers } from '../answer.ts'

export const feedback: Answers = {
  'wenti.php add': ({ remark, type }) => (remark || type ? ok([], '提交成功') : refused('请填写具体问题')),
}
