/*
 * Builds two pages about the university entrance exam: a guide for a city's candidates, and a form
 * that estimates a rank from a score. The estimate runs in the browser. The script in `RANKS`
 * finds its inputs by the names in the HTML of `scoreRanks`, so the two must change together.
 */
import { scene } from '../drawing/pictures.ts'
import { mobileSite, type Place } from '../places/cities.ts'
import { hero, link, prose, type Site } from './page.ts'

/**
 * `prose` trims the line break at the start. An empty line further down would become an empty
 * paragraph.
 */
const EXAM = `
# 考试前一周
- 按考试时间作息，上午留给语文和综合科目，下午留给数学和外语；
- 和家长一起走一遍去考点的路，算好堵车的时间；
- 把身份证、准考证、2B铅笔和黑色签字笔放进同一个透明袋。
# 考试当天
- 提前40分钟到达考点，通过安检后不要带入手机和智能手表；
- 先写姓名和准考证号，再通读一遍题目。
# 查询成绩
成绩一般在6月下旬公布，可以在省教育考试院的网站、官方小程序或者通过短信查询。多个渠道的成绩一致，不需要重复查询。
# 填报志愿
- 先用一分一段表找到自己的位次，再对照院校近三年的录取位次；
- 志愿按“冲一冲、稳一稳、保一保”排列，中间的一档要最多；
- 认真阅读招生章程中的体检、单科成绩和学费要求。`

export const examGuide = (city: Place): Site => ({
  title: '高考指南',
  body: `${hero(scene('school', `exam-${city.citycode}`, true), '高考指南', `${city.province}考生和家长的备考清单`)}
<article class="card prose">${prose(EXAM)}</article>${link(mobileSite(city.citycode, '/news/yifenyiduanchaxun/'), '查询一分一段', 'button')}`,
})

/** Estimates the rank for a result. It uses a bell curve with invented numbers, and the page says that it is an estimate. */
const RANKS = `
document.forms[0].onsubmit=event=>{event.preventDefault()
const form=event.target,score=Math.min(750,Math.max(0,+form.score.value)),[count,mean]={物理类:[420000,472],历史类:[260000,448]}[form.kind.value]
const z=(score-mean)/92,share=1/(1+Math.exp(1.702*z))
document.getElementById('rank').textContent=form.kind.value+' '+score+' 分，约排在第 '+Math.max(1,Math.round(count*share)).toLocaleString()+' 名'}`

/**
 * The values of the radio buttons are the keys that `RANKS` looks up, and the first is checked so
 * that a key is there. For 物理类, a score of 472 equals the mean: `z` is 0, the share 1/2 and the
 * rank 210000.
 */
export const scoreRanks = (city: Place): Site => ({
  title: '一分一段查询',
  body: `<h1>一分一段查询</h1><p class="faint">输入分数，估算在全省的位次，填报志愿时心里有数。</p>
<form><fieldset class="card"><legend>科类</legend>${['物理类', '历史类'].map((kind, at) => `<label class="choice"><input type="radio" name="kind" value="${kind}"${at ? '' : ' checked'}>${kind}</label>`).join('')}</fieldset>
<label class="card"><h2>高考总分</h2><input type="number" name="score" min="0" max="750" required placeholder="0 到 750"></label><button class="button">查询位次</button></form>
<p class="card" id="rank" role="status">这里会显示估算的位次。</p>
<p class="faint">结果按历年的分数分布估算，仅供参考。正式的一分一段表以${city.province}教育考试院公布的为准。</p>`,
  script: RANKS,
})
