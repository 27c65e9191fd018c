/** The dark and the light colour of each style. */
export const styles: Record<string, [deep: string, light: string]> = {
  简约: ['#33425e', '#e9edf4'],
  清新: ['#1f8f72', '#e2f5ee'],
  商务: ['#1d5fa8', '#e3eefb'],
  活力: ['#e0662a', '#fff0e4'],
  典雅: ['#7a5aa6', '#f0eaf9'],
}

const BODY = '#8d93a1'
/**
 * Puts `words` into the SVG as they are. The job is the only text from outside, and drawResume
 * escapes it once before a layout gets it, so escaping it here again would show the codes.
 */
const text = (x: number, y: number, words: string, size = 20, fill = '#2b2f3a', weight = 400) =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${fill}" font-weight="${weight}">${words}</text>`
/**
 * Grey bars in place of running text, 22 apart. The last is shorter, like the end of a paragraph:
 * two bars in a width of 504 are 504 and about 312 wide.
 */
const lines = (x: number, y: number, width: number, count: number) =>
  Array.from(
    { length: count },
    (_, at) => `<rect x="${x}" y="${y + at * 22}" width="${at === count - 1 ? width * 0.62 : width}" height="8" rx="4" fill="#dfe2e8"/>`,
  ).join('')

const face = (x: number, y: number, deep: string) =>
  `<g transform="translate(${x} ${y})"><rect width="92" height="112" rx="8" fill="#fff" stroke="${deep}" stroke-width="2"/><circle cx="46" cy="44" r="20" fill="#f6d3b3"/><path fill="${deep}" d="M10 111c2-30 16-40 36-40s34 10 36 40Z"/></g>`

/**
 * `y` is the baseline of the title. The bars begin 56 below it with an entry and 30 without.
 * Positions in the layouts are fixed, so more rows need room below: a section at 220 with an entry
 * and two rows ends at 306, before the next at 360.
 */
const section = (x: number, y: number, width: number, title: string, [deep]: [string, string], entry = '', rows = 3) =>
  `${text(x, y, title, 21, deep, 700)}<path stroke="${deep}" stroke-width="2" d="M${x} ${y + 12}h${width}"/>${entry && text(x, y + 42, entry, 16)}${lines(x, y + (entry ? 56 : 30), width, rows)}`

type Layout = (colours: [string, string], job: string) => string
/**
 * `y` is the baseline of the name, and the last line lies 66 lower. Layouts with a dark band pass
 * white for both colours.
 */
const head = (x: number, y: number, job: string, ink = '#2b2f3a', soft = BODY) =>
  text(x, y, '李小南', 38, ink, 700) + text(x, y + 38, `求职意向：${job}`, 18, soft) + text(x, y + 66, '138****8000　深圳', 16, soft)

/** Draws the parts of a resume on a page of 600 x 848. */
export const layouts: Record<string, Layout> = {
  单页: (colours, job) =>
    head(48, 90, job) +
    face(460, 48, colours[0]) +
    section(48, 220, 504, '教育经历', colours, '2014.09-2018.06　深圳大学　本科', 2) +
    section(48, 360, 504, '工作经历', colours, `2018.07-至今　${job}`, 5) +
    section(48, 570, 504, '专业技能', colours, '', 3) +
    section(48, 710, 504, '自我评价', colours, '', 3),
  // The portrait is 92 wide, so 54 centres it in the column of 200.
  左栏: (colours, job) =>
    `<path fill="${colours[0]}" d="M0 0h200v848H0z"/>${face(54, 56, colours[0])}${text(54, 220, '李小南', 30, '#fff', 700)}${text(30, 256, job, 17, '#fff')}${text(30, 330, '联系方式', 18, '#fff', 700)}${text(30, 362, '138****8000', 15, '#fff')}${text(30, 430, '专业技能', 18, '#fff', 700)}<g opacity=".4">${lines(30, 450, 140, 5)}</g>` +
    section(232, 90, 330, '教育经历', colours, '2014-2018　深圳大学', 3) +
    section(232, 260, 330, '工作经历', colours, `2018-至今　${job}`, 7) +
    section(232, 520, 330, '项目经历', colours, '2022　重点项目', 4) +
    section(232, 710, 330, '自我评价', colours, '', 3),
  横幅: (colours, job) =>
    `<path fill="${colours[0]}" d="M0 0h600v176H0z"/>${head(48, 74, job, '#fff', '#fff')}${face(460, 32, colours[0])}` +
    section(48, 230, 504, '工作经历', colours, `2018.07-至今　${job}`, 6) +
    section(48, 460, 504, '教育经历', colours, '2014.09-2018.06　深圳大学　本科', 2) +
    section(48, 610, 240, '专业技能', colours, '', 5) +
    section(312, 610, 240, '获得证书', colours, '', 5),
  // The dots take their heights from this list, 7 above the baselines of the titles. Moving a
  // section means changing its number here too.
  时间轴: (colours, job) =>
    `<path fill="${colours[1]}" d="M0 0h600v150H0z"/>${head(48, 66, job)}<path stroke="${colours[0]}" stroke-width="3" d="M64 200v590"/>${[214, 414, 614].map(y => `<circle cx="64" cy="${y - 7}" r="9" fill="#fff" stroke="${colours[0]}" stroke-width="4"/>`).join('')}` +
    section(96, 214, 456, '工作经历', colours, `2021-至今　${job}`, 5) +
    section(96, 414, 456, '实习经历', colours, '2018-2021　助理', 5) +
    section(96, 614, 456, '教育经历', colours, '2014-2018　深圳大学', 4),
  // The columns reach from 36 to 286 and from 314 to 564. Each has its own heights, so a section
  // can grow without moving the other side.
  双栏: (colours, job) =>
    `<rect x="24" y="24" width="552" height="150" rx="16" fill="${colours[1]}"/>${head(52, 84, job)}${face(456, 43, colours[0])}` +
    section(36, 230, 250, '教育经历', colours, '深圳大学　本科', 4) +
    section(36, 420, 250, '专业技能', colours, '', 6) +
    section(36, 620, 250, '获得证书', colours, '', 5) +
    section(314, 230, 250, '工作经历', colours, `2018-至今　${job}`, 10) +
    section(314, 560, 250, '自我评价', colours, '', 8),
}

const escape = (text: string) => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`)

export function drawResume(style: string, layout: string, job: string) {
  // Only own keys count, so a word such as `toString` in an address finds no style. Without a
  // result, answerPicture sends a 404.
  if (!Object.hasOwn(styles, style) || !Object.hasOwn(layouts, layout)) return
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 848" width="1200" height="1696" font-family="PingFang SC, HarmonyOS Sans SC, Noto Sans CJK SC, Noto Sans SC, sans-serif"><path fill="#fff" d="M0 0h600v848H0z"/>${layouts[layout]!(styles[style]!, escape(job))}</svg>`
}
