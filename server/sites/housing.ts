import type { Place } from '../places/cities.ts'
import type { Site } from './page.ts'

/** Homes that a family may own by city: registered there, or from elsewhere after some years of social insurance. The other cities set no limit. */
const LIMITS: Record<string, { local: number; others: number; years: number }> = {
  bj: { local: 2, others: 1, years: 2 },
  sh: { local: 2, others: 1, years: 1 },
  sz: { local: 2, others: 1, years: 1 },
}

const QUESTIONS = {
  户籍: ['本市户籍', '外地户籍'],
  家庭: ['单身', '已婚'],
  已有住房: ['没有', '1套', '2套或更多'],
  社保: ['不满1年', '1年以上', '2年以上'],
}

const TEST = `
document.forms[0].onsubmit=event=>{event.preventDefault()
const answers=new FormData(event.target),at=name=>+answers.get(name),box=document.getElementById('result')
const local=at('户籍')===0,most=limit&&(local?limit.local-(at('家庭')===0?1:0):limit.others)
const waits=limit&&!local&&at('社保')<limit.years
const [title,text]=!limit?['可以购买',city+'目前不限制购房套数，贷款的首付比例请咨询银行。']
:waits?['暂时还不能购买','外地户籍家庭需要在'+city+'连续缴纳社保或个税满'+limit.years+'年。']
:at('已有住房')>=most?['核心城区暂时不能再买','您的家庭在核心城区最多可以有'+most+'套住房，其他区不受套数限制。']
:['可以购买','您的家庭在核心城区还可以购买'+(most-at('已有住房'))+'套住房。']
box.innerHTML='<h2></h2><p></p>';box.children[0].textContent=title;box.children[1].textContent=text
box.hidden=false;box.scrollIntoView({behavior:'smooth'})}`

export const homeTest = ({ cityname, citycode }: Place): Site => ({
  title: `${cityname}购房资格测试`,
  body: `<h1>${cityname}购房资格测试</h1><p class="faint">回答4个问题，马上知道结果。不需要填写姓名和证件号。</p>
<form>${Object.entries(QUESTIONS)
    .map(
      ([name, answers]) =>
        `<fieldset class="card"><legend>${name === '社保' ? `在${cityname}连续缴纳社保` : name === '已有住房' ? `在${cityname}已有住房` : name}</legend>${answers.map((answer, at) => `<label class="choice"><input type="radio" name="${name}" value="${at}" required>${answer}</label>`).join('')}</fieldset>`,
    )
    .join('')}<button class="button">查看结果</button></form>
<section class="card" id="result" role="status" hidden></section>
<p class="faint">测试只作参考，购房前请向${cityname}住房和建设部门核实最新的政策。</p>`,
  css: 'fieldset.card{padding:18px}',
  script: `const city=${JSON.stringify(cityname)},limit=${JSON.stringify(LIMITS[citycode] ?? null)}${TEST}`,
})
