/** What a resume says, in the order in which employers read it. */
export interface Sheet {
  name: string
  /** Age, education, place and how to reach them. */
  facts: string[]
  /** A drawing, 80 x 80, or nothing. */
  portrait: string
  sections: { title: string; entries: { title?: string; time?: string; about?: string; text?: string }[] }[]
}

interface Look {
  accent: string
  /** The ground of the head or of the column beside the text. */
  ground: string
  ink: string
  /** Name and facts stand in a column of this width; without it above the text. */
  side: number
  heading: (title: string, x: number, y: number, width: number) => string
}

const WIDTH = 984
const HEIGHT = 1392
const FONT = `font-family="PingFang SC, HarmonyOS Sans SC, Noto Sans CJK SC, Noto Sans SC, sans-serif"`
const escape = (text: string) => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`)
const write = (text: string, x: number, y: number, size: number, fill: string, more = '') =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${fill}" ${more}>${escape(text)}</text>`

/** A text in lines that fit a width, counted in letters as wide as they are high. */
export function wrap(text: string, width: number) {
  return text.split('\n').flatMap(paragraph => {
    const lines = ['']
    let used = 0
    for (const letter of paragraph) {
      const wide = letter.charCodeAt(0) > 255 ? 1 : 0.56
      // No line begins with a sign that closes a sentence.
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
    accent: '#ff7f2a',
    ground: '#fff4ea',
    ink: '#3a2a1e',
    side: 0,
    heading: (title, x, y, width) =>
      `<rect x="${x}" y="${y - 24}" width="7" height="28" rx="3" fill="#ff7f2a"/>${write(title, x + 20, y, 27, '#23242a', 'font-weight="700"')}<path stroke="#f3dccb" stroke-width="2" d="M${x} ${y + 18}h${width}"/>`,
  },
  2: {
    accent: '#2b6cb8',
    ground: '#1f4e88',
    ink: '#ffffff',
    side: 300,
    heading: (title, x, y, width) =>
      `${write(title, x, y, 27, '#1f4e88', 'font-weight="700"')}<path stroke="#2b6cb8" stroke-width="3" d="M${x} ${y + 16}h${width}"/>`,
  },
  3: {
    accent: '#0e7a50',
    ground: '#0e5f46',
    ink: '#ffffff',
    side: 0,
    heading: (title, x, y, width) =>
      `<rect x="${x}" y="${y - 29}" width="${width}" height="42" rx="6" fill="#e4f5ec"/>${write(title, x + 18, y, 25, '#0e5f46', 'font-weight="700"')}`,
  },
}
export const lookIds = Object.keys(looks)

/** A resume in one of the looks, as long as it takes. */
export function drawResume(id: string, { name, facts, portrait, sections }: Sheet) {
  const { accent, ground, ink, side, heading } = looks[id] ?? looks[1]!
  const x = side ? side + 48 : 64
  const width = WIDTH - x - (side ? 48 : 64)
  const parts: string[] = []
  let y = side ? 96 : 296

  for (const { title, entries } of sections.filter(({ entries }) => entries.length)) {
    parts.push(heading(title, x, y, width))
    y += 58
    for (const { title, time, about, text } of entries) {
      const add = (text = '', size: number, fill: string, room = width, more = '') => {
        for (const line of wrap(text, room / size).filter(Boolean)) {
          parts.push(write(line, x, y, size, fill, more))
          y += size + 12
        }
      }
      if (time) parts.push(write(time, x + width, y, 19, '#6b6d78', 'text-anchor="end"'))
      if (title) add(title, 23, '#23242a', width - (time ? 210 : 0), 'font-weight="600"')
      else if (time) y += 35
      add(about, 20, accent)
      add(text, 20, '#4b4d57')
      y += 14
    }
    y += 34
  }

  const height = Math.max(HEIGHT, y + 40)
  const face = (at: [number, number], size: number) =>
    portrait.replace('<svg ', `<svg x="${at[0]}" y="${at[1]}" width="${size}" height="${size}" `)
  const head = side
    ? `<rect width="${side}" height="${height}" fill="${ground}"/>${face([74, 80], 152)}${write(name, side / 2, 290, 38, ink, 'font-weight="700" text-anchor="middle"')}${facts
        .flatMap(fact => wrap(fact, (side - 64) / 19))
        .map((line, at) => write(line, 36, 352 + at * 40, 19, ink, 'opacity=".9"'))
        .join('')}`
    : `<rect width="${WIDTH}" height="228" fill="${ground}"/>${face([WIDTH - 216, 38], 152)}${write(name, 64, 96, 46, ink, 'font-weight="700"')}${[
        facts.slice(0, 4),
        facts.slice(4),
      ]
        .map((line, at) => write(line.join('  |  '), 64, 144 + at * 38, 21, ink, 'opacity=".88"'))
        .join('')}`
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${WIDTH} ${height}" width="${WIDTH}" height="${height}" ${FONT}><rect width="${WIDTH}" height="${height}" fill="#fff"/>${head}${parts.join('')}</svg>`
}
