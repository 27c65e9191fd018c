/*
 * Makes two pages about schools: a list by district and a calculator of points for admission. The
 * list is put together on the server from fixed name endings, the districts of the city and drawn
 * class numbers. The calculator is sent as a form with a script, and the sum is done in the
 * browser, so the names of the inputs and the id of the result box must agree between the HTML and
 * `POINTS`.
 */
import { namesOf } from '../articles/fill.ts'
import { dice } from '../dice.ts'
import { addressOf } from '../places/addresses.ts'
import type { Place } from '../places/cities.ts'
import { titled, type Site } from './page.ts'

/**
 * The names are endings that get the district in front. Ten of them make ten rows per district.
 */
const KINDS = [
  ['幼儿园', ['第一幼儿园', '实验幼儿园', '机关幼儿园']],
  ['小学', ['实验小学', '中心小学', '第二小学', '附属小学']],
  ['初中', ['实验中学', '第一初级中学', '外国语学校初中部']],
] as const

/** The public kindergartens and schools of each district, with their addresses and the number of new classes. */
export function schoolList(place: Place): Site {
  const rows = (area: string) => {
    // The dice are keyed by city and district, and the number of new classes is drawn from them.
    const { between } = dice(`schools/${place.citycode}/${area}`)
    return KINDS.flatMap(([kind, names]) =>
      names.map(
        name =>
          `<div class="row">${titled(area + name, `${addressOf(place, area, name)} · 今年招${between(4, 10)}个班`)}<em>${kind}</em></div>`,
      ),
    ).join('')
  }
  // The first district starts unfolded, as its index 0 is falsy. The city's names must include a
  // list of districts.
  return {
    title: '学校名录',
    body: `<h1>${place.cityname}公办学校名录</h1><p class="faint">点开一个区，看看有哪些学校。对口的小区以报名时公布的范围为准。</p>
<section class="card">${namesOf(place)
      .district!.map((area, at) => `<details${at ? '' : ' open'}><summary>${area}</summary>${rows(area)}</details>`)
      .join('')}</section>`,
    css: 'em{flex:none;padding:2px 10px;border-radius:12px;font:13px/1.6 sans-serif;color:#c24600;background:var(--soft)}',
  }
}

/**
 * Years count 6 points and months 0.5, each capped at 30, which 5 years or 60 months reach. A
 * rented home (20), 3 years (18), 38 months (19) and no award make 57, the middle answer; 70
 * starts the best one. The plus before form.home.value is needed because values are strings and
 * would be joined, while the multiplied ones turn into numbers anyway. The script takes the first
 * form of the page.
 */
const POINTS = `
document.forms[0].onsubmit=event=>{event.preventDefault()
const form=event.target,home=+form.home.value,total=home+Math.min(30,form.stay.value*6)+Math.min(30,form.months.value*.5)+form.extra.value*5
const box=document.getElementById('points')
box.textContent='合计 '+total+' 分。'+(total>=70?'往年这个分数多数能进住处附近的公办学校。':total>=50?'往年这个分数有公办学位，可能会安排到稍远的学校。':'分数偏低，先把居住登记和社保接续好，也可以同时报名民办学校。')
box.scrollIntoView({behavior:'smooth',block:'center'})}`

/** Calculates the points of a child from elsewhere who needs a place at a school. */
export const schoolPoints = ({ cityname }: Place): Site => ({
  title: '积分入学',
  body: `<h1>${cityname}积分入学估算</h1><p class="faint">非本地户籍的孩子按积分安排学位。填一填，心里有数。</p>
<form><fieldset class="card"><legend>现在的住处</legend>${[
    ['自有住房', 30],
    ['备案的租房', 20],
    ['单位宿舍', 10],
  ]
    .map(
      ([name, points], at) =>
        `<label class="choice"><input type="radio" name="home" value="${points}"${at === 1 ? ' checked' : ''}>${name}</label>`,
    )
    .join('')}</fieldset>
<label class="card"><h2>在${cityname}连续居住了几年？</h2><input type="number" name="stay" min="0" max="40" required placeholder="例如 3"></label>
<label class="card"><h2>在${cityname}缴了多少个月社保？</h2><input type="number" name="months" min="0" max="480" required placeholder="例如 38"></label>
<fieldset class="card"><legend>父母有表彰或志愿服务记录吗？</legend>${['没有', '有'].map((name, at) => `<label class="choice"><input type="radio" name="extra" value="${at}"${at ? '' : ' checked'}>${name}</label>`).join('')}</fieldset>
<button class="button">算一算</button></form>
<p class="card" id="points" role="status">这里会显示估算的分数。</p>
<p class="faint">各区的算法略有不同，正式的分数以教育局核验的为准。</p>`,
  css: 'fieldset.card{padding:18px}',
  script: POINTS,
})
