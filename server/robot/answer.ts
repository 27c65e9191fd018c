import type { RobotAnswer } from '../../src/api/robot.ts'

export const answer = (title: string, fields: Partial<RobotAnswer> & { answer: string }): RobotAnswer => ({
  id: [...title].reduce((sum, letter) => (sum * 31 + letter.codePointAt(0)!) % 1_000_000, 7),
  title,
  supplement: null,
  problem_cj: null,
  problem_tj: null,
  staff_status: '0',
  tuwen: null,
  ...fields,
})

/** A link that asks a question. */
export const menuLink = (question: string) => `<a href="weixin://bizmsgmenu?msgmenucontent=${question}&amp;msgmenuid=1">${question}</a>`
