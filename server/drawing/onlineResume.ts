/** The content of a resume, in the order in which employers read it. */
export interface Sheet {
  name: string
  /** Age, education, place, telephone and the like. */
  facts: string[]
  /** An SVG drawing, 80 x 80, or an empty text. */
  portrait: string
  sections: { title: string; entries: { title?: string; time?: string; about?: string; text?: string }[] }[]
}

interface Look {
  accent: string
  /** The background at the top. */
  ground: string
  ink: string
  heading: (title: string, y: number) => string
}

/** Phones show the picture 280 to 340 px wide. With `LETTERS`, a text is then at least 11 px high. */
const [WIDTH, HEIGHT, MARGIN, LETTERS] = [656, 928, 44, 26]
const ROOM = WIDTH - 2 * MARGIN
const FONT = `font-family="PingFang SC, HarmonyOS Sans SC, Noto Sans CJK SC, Noto Sans SC, sans-serif"`
const escape = (text: string) => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`)
const write = (text: string, x: number, y: number, size: number, fill: string, more = '') =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${fill}" ${more}>${escape(text)}</text>`

/** Breaks a text into lines. `width` is the number of Chinese characters that fit into a line. */
export function wrap(text: string, width: number) {
  return text.split('\n').flatMap(paragraph => {
    const lines = ['']
    let used = 0
    for (const letter of paragraph) {
      const wide = letter.charCodeAt(0) > 255 ? 1 : 0.56
      // A line must not begin with a punctuation mark.
      if (used + wide > width && !'，。；、！？）'.includes(letter)) {
        lines.push('')
        used = 0
      }
      lines[lines.length - 1] += letter
      used += wide
    }
    return lines
  })
}

const looks: Record<string, Look> = {
  1: {
    accent: '#b0500d',
    ground: '#fff4ea',
    ink: '#3a2a1e',
    heading: (title, y) =>
      `<rect x="${MARGIN}" y="${y - 26}" width="7" height="30" rx="3" fill="#ff7f2a"/>${write(title, MARGIN + 20, y, 30, '#23242a', 'font-weight="700"')}<path stroke="#f3dccb" stroke-width="2" d="M${MARGIN} ${y + 18}h${ROOM}"/>`,
  },
  2: {
    accent: '#2b6cb8',
    ground: '#1f4e88',
    ink: '#ffffff',
    heading: (title, y) =>
      `${write(title, MARGIN, y, 30, '#1f4e88', 'font-weight="700"')}<path stroke="#2b6cb8" stroke-width="3" d="M${MARGIN} ${y + 16}h${ROOM}"/>`,
  },
  3: {
    accent: '#0e7a50',
    ground: '#0e5f46',
    ink: '#ffffff',
    heading: (title, y) =>
      `<rect x="${MARGIN}" y="${y - 33}" width="${ROOM}" height="46" rx="6" fill="#e4f5ec"/>${write(title, MARGIN + 18, y, 29, '#0e5f46', 'font-weight="700"')}`,
  },
}
export const lookIds = Object.keys(looks)

/** Joins the facts to rows, as many as fit into each. */
function rowsOf(facts: string[], width: number) {
  const rows: string[] = []
  for (const fact of facts.flatMap(fact => wrap(fact, width))) {
    const longer = `${rows.at(-1)} | ${fact}`
    if (rows.length && wrap(longer, width).length === 1) rows[rows.length - 1] = longer
    else rows.push(fact)
  }
  return rows
}

/** Draws a resume in one of the looks. The picture is as high as its text needs. */
export function drawResume(id: string, { name, facts, portrait, sections }: Sheet) {
  const { accent, ground, ink, heading } = looks[id] ?? looks[1]!
  const face = 136
  const rows = rowsOf(facts, (ROOM - (portrait ? face + 16 : 0)) / LETTERS)
  const head = Math.max(220, 132 + rows.length * 38)
  const parts = [
    `<rect width="${WIDTH}" height="${head}" fill="${ground}"/>`,
    portrait.replace('<svg ', `<svg x="${WIDTH - MARGIN - face}" y="42" width="${face}" height="${face}" `),
    write(name, MARGIN, 88, 46, ink, 'font-weight="700"'),
    ...rows.map((row, at) => write(row, MARGIN, 142 + at * 38, LETTERS, ink)),
  ]
  let y = head + 64
  const add = (text: string, size: number, fill: string, more?: string) => {
    for (const line of wrap(text, ROOM / size).filter(Boolean)) {
      parts.push(write(line, MARGIN, y, size, fill, more))
      y += size + 12
    }
  }
  for (const { title, entries } of sections.filter(({ entries }) => entries.length)) {
    parts.push(heading(title, y))
    y += 60
    for (const { title = '', time, about, text = '' } of entries) {
      add(title, 28, '#23242a', 'font-weight="600"')
      add([time, about].filter(Boolean).join('　'), LETTERS, accent)
      add(text, LETTERS, '#4b4d57')
      y += 14
    }
    y += 30
  }
  const height = Math.max(HEIGHT, y)
  // Larger than phones show it, so that users can zoom in.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${WIDTH} ${height}" width="${WIDTH * 2}" height="${height * 2}" ${FONT}><rect width="${WIDTH}" height="${height}" fill="#fff"/>${parts.join('')}</svg>`
}
