/**
 * Holds the texts of the licences and sets them into one common SVG layout. `drawLicence` picks an
 * entry by its key, turns its rows into lines of text and puts them between the heading and the
 * office with its seal. A row with an empty name continues the value of the row above, because SVG
 * text doesn't wrap.
 */
const licences: Record<string, { title: string; code: string; rows: [string, string][]; office: string }> = {
  service: {
    title: '人力资源服务许可证',
    code: '编号：440300-2022-0817',
    rows: [
      ['机构名称', 'Korvena网络科技有限公司'],
      ['法定代表人', '陈南'],
      ['地　　址', '深圳市南山区科技园中路18号'],
      ['服务范围', '为求职者介绍用人单位；收集和发布'],
      ['', '职业供求信息；网络招聘服务'],
      ['有效期限', '2022年8月17日至2027年8月16日'],
    ],
    office: '深圳市人力资源和社会保障局',
  },
  business: {
    title: '营业执照',
    code: '统一社会信用代码：91440300MAKRVN2817',
    rows: [
      ['名　　称', 'Korvena网络科技有限公司'],
      ['类　　型', '有限责任公司'],
      ['法定代表人', '陈南'],
      ['经营范围', '软件开发；信息技术咨询服务；'],
      ['', '人力资源服务；广告发布'],
      ['成立日期', '2016年3月28日'],
    ],
    office: '深圳市市场监督管理局',
  },
}

/** Draws a sample of one of our company's licences. */
export function drawLicence(kind: string) {
  // `hasOwn` keeps out keys that every object inherits, such as "toString", which would otherwise
  // pass as a licence without rows.
  const licence = Object.hasOwn(licences, kind) && licences[kind]
  if (!licence) return
  // Six rows end at y = 370 + 5 × 62 = 680, well above the office at 850. Values start at a fixed
  // x of 240, so a name must fit into the 150 units before it.
  const rows = licence.rows.map(
    ([name, value], at) =>
      `<text x="90" y="${370 + at * 62}" fill="#8a6d3b">${name}</text><text x="240" y="${370 + at * 62}">${value}</text>`,
  )
  // The texts of the table go into the markup unescaped, so they must be written as valid SVG
  // text.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 1000" width="1500" height="2000" font-family="PingFang SC, HarmonyOS Sans SC, Noto Sans CJK SC, Noto Sans SC, sans-serif" font-size="26" fill="#2c2a26">
<path fill="#fdfaf1" d="M0 0h750v1000H0z"/>
<g fill="none" stroke="#c9a557"><rect x="28" y="28" width="694" height="944" stroke-width="8"/><rect x="44" y="44" width="662" height="912" stroke-width="2"/></g>
<circle cx="375" cy="132" r="42" fill="#d8432f"/><path fill="#ffd75e" d="m375 104 8 18 20 2-15 13 5 20-18-11-18 11 5-20-15-13 20-2Z"/>
<g text-anchor="middle"><text x="375" y="240" font-size="52" font-weight="700" letter-spacing="6">${licence.title}</text><text x="375" y="290" font-size="22" fill="#77705f">${licence.code}</text></g>
${rows.join('')}
<g text-anchor="middle"><text x="500" y="850">${licence.office}</text><circle cx="500" cy="842" r="78" fill="none" stroke="#d8432f" stroke-width="5" opacity=".55"/><text x="375" y="930" font-size="20" fill="#a79b80">样本</text></g>
</svg>`
}
