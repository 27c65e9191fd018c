import type { Theme } from '../drawing/themes.ts'

/** A text with placeholders for the names of a city. */
export interface Draft {
  /** Each article has one of them. */
  titles: string[]
  source: string
  theme: Theme
  tags: string[]
  lead: string
  /** Empty for an article that has been deleted. */
  text: string
  /** The column to which its articles belong. */
  column?: string
  /** The code of a city, if the text is only about that one. */
  only?: string
  /** For a guide: the case that the text explains. */
  case?: string
}

/** Divides a text into parts that begin with a mark such as "#". Each part has its first line, and the lines that follow. */
export const parts = (text: string, mark: string) =>
  `\n${text}`
    .split(`\n${mark} `)
    .slice(1)
    .map(part => {
      const [head = '', ...rest] = part.split('\n')
      return [head.trim(), rest.join('\n').trim()] as const
    })

/** Reads the drafts of each class. A line with "===" begins a class. */
const classes = (text: string, read: (text: string) => Draft[]) => parts(text, '===').map(([name, drafts]) => [name, read(drafts)] as const)

/** A line that begins with "> " is the lead. */
const withLead = (text: string) => {
  const [, lead = '', rest = text] = text.match(/^> (.*)\n?([\s\S]*)$/) ?? []
  return { lead, text: rest }
}

/** Reads articles: titles, a line with source, picture, tags and perhaps the only city, the lead and the text. */
export const newsIn = (text: string) =>
  classes(text, drafts => {
    const found: Draft[] = []
    let titles: string[] = []
    for (const [title, rest] of parts(drafts, '#')) {
      titles.push(title)
      if (!rest) continue
      const [about = '', ...body] = rest.split('\n')
      const [source = '', theme, tags = '', only] = about.split(' | ')
      found.push({ titles, source, theme: theme as Theme, tags: tags.split(','), only, ...withLead(body.join('\n')) })
      titles = []
    }
    return found
  })

/** Reads guides: a line with name, picture and office, the text for all cases, and the cases. */
export const guidesIn = (text: string) =>
  classes(text, guides =>
    parts(guides, '##').flatMap(([head, rest]) => {
      const [name = '', theme, source = ''] = head.split(' | ')
      const [forAll = '', ...cases] = rest.split('\n\n# ')
      return parts(`# ${cases.join('\n# ')}`, '#').map(([title, body]): Draft => {
        const { lead, text } = withLead(body)
        return {
          titles: [`{city}${name}指南｜${title}`],
          source,
          theme: theme as Theme,
          tags: [name],
          lead,
          text: `${text}\n## 办理信息\n${forAll}`,
          column: name,
          case: title,
        }
      })
    }),
  )

/** Reads questions, perhaps with tags, and their answers. */
export const questionsIn = (text: string, theme: Theme) =>
  classes(text, questions =>
    parts(questions, '#').map(([head, text]): Draft => {
      const [title = '', tags] = head.split(' | ')
      return { titles: [title], source: 'Korvena问答', theme, tags: tags?.split(',') ?? [], lead: '', text }
    }),
  )
