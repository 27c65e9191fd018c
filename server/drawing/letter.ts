/**
 * Draws the letter as SVG text, with `city` as the only part from outside. `escape` turns the
 * signs that have a meaning in SVG into character references, such as "&" into "&#38;", so that
 * they can't break the markup.
 */
const escape = (text: string) => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`)

/** Draws a sample of the letter with which a company lets somebody recruit for it. The names are left blank. */
export function drawLetter(city: string) {
  // SVG text doesn't wrap, so the lines are broken by hand to fit the width of 750.
  const lines = [
    'Korvena招聘：',
    '　　兹委托我单位员工 ____________（身份证号：',
    '__________________________），在贵平台为我单位',
    '发布职位、查看简历并联系求职者。委托期限自签发',
    '之日起一年。',
    '　　我单位保证所发布的职位真实有效，并对受托人',
    '在上述范围内的行为负责。',
  ]
  // The seven lines run from y = 260 to 260 + 6 × 62 = 632, which leaves room above the signature
  // at 780.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 1040" width="1500" height="2080" font-family="PingFang SC, HarmonyOS Sans SC, Noto Sans CJK SC, Noto Sans SC, sans-serif" font-size="27" fill="#2b2c33">
<path fill="#fff" d="M0 0h750v1040H0z"/>
<text x="375" y="150" font-size="46" font-weight="700" text-anchor="middle" letter-spacing="8">招聘委托书</text>
${lines.map((line, at) => `<text x="72" y="${260 + at * 62}">${line}</text>`).join('')}
<text x="380" y="780">委托单位（盖章）：</text><text x="380" y="842">${escape(city)}________有限公司</text><text x="380" y="904">____年__月__日</text>
<g fill="none" stroke="#d8432f" opacity=".75"><circle cx="560" cy="830" r="104" stroke-width="7"/></g>
<path fill="#d8432f" opacity=".75" d="m560 790 10 28h30l-24 18 9 29-25-17-25 17 9-29-24-18h30Z"/>
<text x="375" y="1000" font-size="22" text-anchor="middle" fill="#9a9ba5">示例</text>
</svg>`
}
