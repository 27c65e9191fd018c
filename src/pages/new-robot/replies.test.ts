// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { readAnswer, type RobotAnswer, type RobotReply, type TravelAnswer } from '@/api/robot'
import type { ChatItem } from './items'
import { cardsOf, olderCard } from './replies'
import { policyEntries } from './travel'

const pro_info = { id: 1, title: '居住证', answer: '<p>网上申请</p>' } as RobotAnswer
const art_info = { id: 2, citycode: 'sz', type: 'news', title: '好消息', guide: '', publictime: '' }
const geli_data: TravelAnswer = {
  leavecity: [{ leavecity: '深圳', cityname: '武汉' }],
  chu_leave: { daoyu: '' },
  chufa_citycode: 'sz',
  arrive_citycode: 'wh',
}
const list = [{ id: 1, title: '问题' }]
/**
 * Items without a `type` field are shown by their target instead.
 */
const types = (items: ChatItem[]) => items.map(item => ('type' in item ? item.type : item.target))

// A row holds a name, a reply, and the card types expected for a typed and for a suggested
// question. The first row tells the two orders apart: pro_info wins when typed, art_info when
// suggested. Travel rules and lists of questions are not in the suggested order, so they give [].
// An empty problem_tj is still an array, hence 'answer1'.
it.each<[string, RobotReply, string[], string[]]>([
  ['an answer and an article', { pro_info, art_info }, ['answer'], ['article']],
  ['an answer with closer questions', { pro_info: { ...pro_info, problem_tj: ['首次申领'] } }, ['answer1'], ['answer1']],
  ['an answer with an empty list of closer questions', { pro_info: { ...pro_info, problem_tj: [] } }, ['answer1'], ['answer1']],
  ['an answer about travel', { pro_info, is_geli: 1 }, ['answer', 'standartip3'], ['answer']],
  ['travel rules', { geli_data, geli_special: null }, ['standardgoout', 'standartip1', 'standartip2'], []],
  ['places with their own travel rules', { geli_data, geli_special: [{ area: '机场', addr: '' }] }, ['special'], []],
  ['a list of questions', { pro_list: list }, ['relevantQ'], []],
  ['a question that the service has only stored', { unknown_id: 7 }, [], []],
])('gives the cards for %s', (_, reply, typed, suggested) => {
  expect(types(cardsOf(reply, '居住证'))).toEqual(typed)
  expect(types(cardsOf(reply, '居住证', { suggested: true }))).toEqual(suggested)
})

it('adds the travel hint only if the question "出行政策" gets a list of questions', () => {
  expect(types(cardsOf({ pro_list: list }, '出行政策'))).toEqual(['relevantQ', 'tipinputplace'])
  // art_list gives the same kind of card as pro_list, but the hint depends on the part as well as
  // on the question.
  expect(types(cardsOf({ art_list: list }, '出行政策'))).toEqual(['relevantQ'])
})

it('leaves out the buttons of an answer if none of them has a name', () => {
  const buttons = (...names: string[]) => cardsOf({ pro_info: { ...pro_info, supplement: names.map(name => ({ name, path: '' })) } }, '')[0]
  expect(buttons('', '')).toMatchObject({ pro_info: { supplement: null } })
  // One name among the first two buttons keeps the whole list, including the nameless one. The {}
  // matches that second button whatever its fields are.
  expect(buttons('马上办理', '')).toMatchObject({ pro_info: { supplement: [{ name: '马上办理' }, {}] } })
})

it('reads groups and texts of the keyword robot, and gives no card if it has found nothing', () => {
  const groups = [{ id: 5, group_name: '居住证' }]
  // The numeric id comes back as a string, and the text after the JSON is dropped.
  expect(readAnswer(`${JSON.stringify(groups)}\r\n\r\n点一下看答案`)).toEqual({ groups: [{ id: '5', group_name: '居住证' }] })
  // JSON that is cut off is kept as ordinary text.
  expect(readAnswer('[{"group_name":')).toEqual({ html: '[{"group_name":' })
  expect(readAnswer('第一段\r\n\r\n第二段')).toEqual({ html: '第一段<br>第二段' })
  expect([{ groups: [] }, { html: '' }, { html: '没有找到' }, undefined].map(olderCard)).toEqual([
    undefined,
    undefined,
    undefined,
    undefined,
  ])
})

it('lists travel rules in order: by risk, for some people only, then about registration', () => {
  // Takes pairs of class and title. Without pairs, dengji is empty too, so rules() has nothing to
  // list.
  const rules = (...gov: [string, string][]) =>
    policyEntries({
      ...geli_data,
      leavecity: [
        {
          ...geli_data.leavecity[0]!,
          gov: gov.map(([name, title]) => ({ class: name, title, content: title })),
          wremark: ['一', '', '三'],
          dengji: gov.length ? '<p>登记</p>' : '',
        },
      ],
    })
  expect(rules()).toEqual([])
  // The first three entries get their titles by position, so 'a', 'b' and 'c' do not appear. Their
  // class '' has no key points, which keeps them from being listed twice. The fourth is past the
  // risk levels and comes in through 'other-btn2', which brings wremark with its empty string
  // intact. dengji is last, with an empty orderInfo.
  expect(rules(['', 'a'], ['', 'b'], ['', 'c'], ['other-btn2', '返乡']).map(({ title, orderInfo }) => [title, orderInfo])).toEqual([
    ['低风险地区政策', undefined],
    ['中风险地区政策', undefined],
    ['高风险地区政策', undefined],
    ['返乡', ['一', '', '三']],
    ['登记/报备规定', []],
  ])
})
