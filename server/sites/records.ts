import type { Place } from '../places/cities.ts'
import { escapeHtml, type Site } from './page.ts'

/** A platform where users look up their vaccinations. The local back end has no such data, so it never finds any. */
export const recordQuery = ({ cityname }: Place, { plat = `${cityname}接种记录查询`, number }: Record<string, string>): Site => ({
  title: plat,
  body: number
    ? `<section class="card"><h1>没有查到接种记录</h1><p class="faint">请核对证件号码。刚打完的针，一般三天之内出现在这里；少了一针的，请接种门诊补录。</p></section>`
    : `<h1>${escapeHtml(plat)}</h1><form method="post"><label class="card"><h2>证件号码</h2><input type="text" name="number" maxlength="18" placeholder="接种当天登记的证件号码" required></label><button class="button">查询接种记录</button></form>`,
})
