/*
 * Draws forms as Word or PDF files, writing the markup of both formats by hand. A request path
 * gives the name and the format; the name selects a form or becomes the title of an empty one, and
 * `formats` selects the function that draws it. The PDF half works in two layers: `pdf` and
 * `pdfText` turn text into drawing commands, and `pdfOf` wraps these as pages and counts the byte
 * offsets that the format needs.
 */
import { strToU8, zipSync } from 'fflate'
import type { Answers } from '../answer.ts'
import { documents, emptyRows, type Form } from '../content/documents.ts'

/**
 * One pass replaces all four marks, so the & of a new reference isn't escaped again: < becomes
 * &#60;.
 */
const escapeXml = (text: string) => text.replace(/[&<>"]/g, mark => `&#${mark.charCodeAt(0)};`)

const ROOT = 'http://schemas.openxmlformats.org'
/**
 * The XML declaration has to be the very first thing in a part, so the content follows it
 * directly.
 */
const part = (name: string, content: string) =>
  [name, strToU8(`<?xml version="1.0" encoding="UTF-8" standalone="yes"?>${content}`)] as const

/** A text document with the title and a table to fill in. */
function docx({ title, rows, note }: Form) {
  // Word counts `size` in half points, so 22 means 11 points. `xml:space` keeps spaces at the ends
  // of the text.
  const paragraph = (text: string, size: number, align = 'left') =>
    `<w:p><w:pPr><w:jc w:val="${align}"/><w:spacing w:before="100" w:after="100"/></w:pPr><w:r><w:rPr><w:sz w:val="${size}"/></w:rPr><w:t xml:space="preserve">${escapeXml(text)}</w:t></w:r></w:p>`
  // Word requires a paragraph in each cell, so an empty value gets one too. The widths 3000 and
  // 6000 must agree with the grid and add up to the 9000 of the table.
  const cell = (text: string, width: number) => `<w:tc><w:tcPr><w:tcW w:w="${width}" w:type="dxa"/></w:tcPr>${paragraph(text, 22)}</w:tc>`
  const borders = ['top', 'left', 'bottom', 'right', 'insideH', 'insideV']
    .map(side => `<w:${side} w:val="single" w:sz="4" w:color="888888"/>`)
    .join('')
  const table = `<w:tbl><w:tblPr><w:tblW w:w="9000" w:type="dxa"/><w:tblBorders>${borders}</w:tblBorders></w:tblPr><w:tblGrid><w:gridCol w:w="3000"/><w:gridCol w:w="6000"/></w:tblGrid>${rows
    .map(([name, value]) => `<w:tr>${cell(name, 3000)}${cell(value, 6000)}</w:tr>`)
    .join('')}</w:tbl>`
  // The parts form a chain: the first declares the content types, the second points to the main
  // document, the third is that document. Word can't open the file if a path in one differs from
  // the name of another.
  return zipSync(
    Object.fromEntries([
      part(
        '[Content_Types].xml',
        `<Types xmlns="${ROOT}/package/2006/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/><Override PartName="/word/document.xml" ContentType="application/vnd.openxmlformats-officedocument.wordprocessingml.document.main+xml"/></Types>`,
      ),
      part(
        '_rels/.rels',
        `<Relationships xmlns="${ROOT}/package/2006/relationships"><Relationship Id="rId1" Type="${ROOT}/officeDocument/2006/relationships/officeDocument" Target="word/document.xml"/></Relationships>`,
      ),
      part(
        'word/document.xml',
        `<w:document xmlns:w="${ROOT}/wordprocessingml/2006/main"><w:body>${paragraph(title, 36, 'center')}${table}${paragraph(note, 20)}</w:body></w:document>`,
      ),
    ]),
  )
}

/** Text as UTF-16 in hexadecimal digits. */
const hex = (text: string) => Array.from({ length: text.length }, (_, i) => text.charCodeAt(i).toString(16).padStart(4, '0')).join('')

/**
 * `x` and `y` count from the lower left corner of the page. The digits match the UCS2 encoding of
 * the font in `pdfOf`, and they keep the drawing pure ASCII, on which the offsets there depend.
 */
const write = (text: string, x: number, y: number, size: number) => `BT /F1 ${size} Tf ${x} ${y} Td <${hex(text)}> Tj ET`

/** One page with the title and a table. */
function pdf({ title, rows, note }: Form) {
  // Each row is 32 points high and the table hangs from y = 730, so three rows end at 634.
  const bottom = 730 - rows.length * 32
  const lines = rows.flatMap(([name, value], i) => {
    const y = 730 - i * 32
    // A line along the top of the row, then both texts 21 points below it: the second row has its
    // line at 698 and its text at 677.
    return [`60 ${y} m 535 ${y} l S`, write(name, 72, y - 21, 12), write(value, 232, y - 21, 12)]
  })
  // The line width of 0.6 stays in force for the row lines, so the frame has to come before them.
  const frame = `0.6 w 60 ${bottom} 475 ${730 - bottom} re S 220 730 m 220 ${bottom} l S`
  // Half of the page width is 298, and a full-width character of size 20 takes 10 on each side of
  // the middle. A title of 8 characters starts at 218.
  return pdfOf([[write(title, 298 - title.length * 10, 770, 20), frame, ...lines, write(note, 60, bottom - 30, 10)].join('\n')])
}

/** A PDF file with lines of text, on as many pages as they need. */
export function pdfText(lines: { text: string; size: number }[]) {
  const pages: string[][] = [[]]
  let y = 790
  for (const { text, size } of lines) {
    // The check comes before writing, so no empty page follows the last line. At size 12 a line
    // takes 20.4 points: the 36th line stands at 76, and the next would be at 55.6 and moves to a
    // new page.
    if (y < 60) {
      pages.push([])
      y = 790
    }
    pages.at(-1)!.push(write(text, 56, y, size))
    y -= size * 1.7
  }
  return pdfOf(pages.map(page => page.join('\n')))
}

/** A PDF file with these drawings as its pages. It contains no font: the program that shows it uses its own Chinese one. */
function pdfOf(drawings: string[]) {
  // Objects 1 to 5 are the catalogue, the page list and the font. Each page then takes two
  // numbers, itself and its drawing: 6 and 7, then 8 and 9.
  const first = 6
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    `<</Type/Pages/Kids[${drawings.map((_, i) => `${first + 2 * i} 0 R`).join(' ')}]/Count ${drawings.length}>>`,
    '<</Type/Font/Subtype/Type0/BaseFont/STSong-Light/Encoding/UniGB-UCS2-H/DescendantFonts[4 0 R]>>',
    '<</Type/Font/Subtype/CIDFontType0/BaseFont/STSong-Light/CIDSystemInfo<</Registry(Adobe)/Ordering(GB1)/Supplement 2>>/DW 1000/FontDescriptor 5 0 R>>',
    '<</Type/FontDescriptor/FontName/STSong-Light/Flags 6/FontBBox[-25 -254 1000 880]/ItalicAngle 0/Ascent 880/Descent -120/CapHeight 880/StemV 93>>',
    ...drawings.flatMap((drawing, i) => [
      `<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents ${first + 2 * i + 1} 0 R/Resources<</Font<</F1 3 0 R>>>>>>`,
      `<</Length ${drawing.length}>>stream\n${drawing}\nendstream`,
    ]),
  ]
  let file = '%PDF-1.4\n'
  // The callback notes the offset before it appends the object, so the order matters.
  // `file.length` equals the number of bytes only while all the text is ASCII.
  const starts = objects.map((object, i) => {
    const start = file.length
    file += `${i + 1} 0 obj\n${object}\nendobj\n`
    return `${String(start).padStart(10, '0')} 00000 n \n`
  })
  // The table of offsets also counts the free entry 0.
  const size = objects.length + 1
  return strToU8(
    `${file}xref\n0 ${size}\n0000000000 65535 f \n${starts.join('')}trailer\n<</Size ${size}/Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF\n`,
  )
}

/**
 * The keys must be the same as the extensions in the pattern of `answerFile`, whose cast relies on
 * it.
 */
const formats = {
  docx: { draw: docx, type: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document' },
  pdf: { draw: pdf, type: 'application/pdf' },
}

/** A Word file with its title as its name. */
export const asDocx = (form: Form) =>
  new Response(docx(form), {
    headers: {
      'content-type': formats.docx.type,
      'content-disposition': `attachment; filename*=UTF-8''${encodeURIComponent(form.title)}.docx`,
    },
  })

/** Every name gives a file. If `documents` has no form of this name, the file is an empty form. */
function answerFile({ pathname }: URL) {
  // The first group is greedy, so a name may contain dots: `a.b.pdf` gives `a.b`. Without a match
  // `format` is undefined, which leads to the 404.
  const [, name = '', format] = decodeURIComponent(pathname).match(/^\/files\/(.+)\.(docx|pdf)$/) ?? []
  if (!format) return new Response('', { status: 404 })
  const form = documents.find(({ title }) => title === name) ?? { title: name, rows: emptyRows, note: '' }
  const { draw, type } = formats[format as keyof typeof formats]
  return new Response(draw(form), { headers: { 'content-type': type, 'access-control-allow-origin': '*' } })
}

export const files: Answers = {
  '/files/': (_, { url }) => answerFile(url),
}
