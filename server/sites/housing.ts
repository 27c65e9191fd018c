import type { Place } from '../places/cities.ts'
import type { Site } from './page.ts'

/**
 * How many homes a household may own in the centre of a city: `local` is for registered residents, `others` for people from elsewhere, by
 * their years of social insurance. `wait` is the text for people who can't buy yet, `more` is about exceptions. The other cities have no
 * limit.
 */
const LIMITS: Record<string, { local: number; others: number[]; wait: string; more?: string }> = {
  bj: { local: 2, others: [0, 1, 1], wait: '外地户籍要先连续缴纳社保或个税满1年。', more: '有两个以上孩子的，可以再多1套。' },
  sh: { local: 2, others: [0, 1, 2], wait: '外地户籍要先连续缴纳社保或个税满1年。居住证满5年的，现在就能买1套。' },
  sz: { local: 3, others: [0, 2, 2], wait: '外地户籍在核心城区买房，要先连续缴纳社保或个税满1年，有居住证的现在就能买1套。其他区不用等。' },
}

const QUESTIONS = {
  户籍: ['本市户籍', '外地户籍'],
  已有住房: ['没有', '1套', '2套', '3套或更多'],
  社保: ['不满1年', '1年以上', '3年以上'],
}

const TEST = `
document.forms[0].onsubmit=event=>{event.preventDefault()
const answers=new FormData(event.target),at=name=>+answers.get(name),box=document.getElementById('result')
const most=limit&&(at('户籍')===0?limit.local:limit.others[at('社保')])
const [title,text]=!limit?['可以购买',city+'目前不限制购房套数，贷款的首付比例请咨询银行。']
:!most?['还差一个条件',limit.wait]
:at('已有住房')>=most?['核心城区暂时不能再买','您家在核心城区最多可以有'+most+'套住房，其他区不受套数限制。'+(limit.more||'')]
:['可以购买','您家在核心城区还可以购买'+(most-at('已有住房'))+'套住房。']
box.innerHTML='<h2></h2><p></p>';box.children[0].textContent=title;box.children[1].textContent=text
box.hidden=false;box.scrollIntoView({behavior:'smooth'})}`

export const homeTest = ({ cityname, citycode }: Place): Site => ({
  title: `${cityname}购房资格测试`,
  body: `<h1>${cityname}购房资格测试</h1><p class="faint">回答3个问题，马上知道结果。不需要填写姓名和证件号。</p>
<form>${Object.entries(QUESTIONS)
    .map(
      ([name, answers]) =>
        `<fieldset class="card"><legend>${name === '社保' ? `在${cityname}连续缴纳社保` : name === '已有住房' ? `在${cityname}的核心城区已有住房` : name}</legend>${answers.map((answer, at) => `<label class="choice"><input type="radio" name="${name}" value="${at}" required>${answer}</label>`).join('')}</fieldset>`,
    )
    .join('')}<button class="button">查看结果</button></form>
<section class="card" id="result" role="status" hidden></section>
<p class="faint">测试只作参考，购房前请向${cityname}住房和建设部门核实最新的政策。</p>`,
  css: 'fieldset.card{padding:18px}',
  script: `const city=${JSON.stringify(cityname)},limit=${JSON.stringify(LIMITS[citycode] ?? null)}${TEST}`,
})
