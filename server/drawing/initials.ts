/** For each initial letter its first character in the order of pinyin. */
const BORDERS = [...'阿八嚓哒妸发旮哈讥咔垃妈拏噢妑七呥仨他屲夕丫帀']
const LETTERS = 'ABCDEFGHJKLMNOPQRSTWXYZ'
const order = new Intl.Collator('zh-CN-u-co-pinyin')

/** Characters with another reading in names of places, and numbers. */
const READ: Record<string, string> = { 长: 'C', 重庆: 'CQ', 番禺: 'PY', 厦滘: 'SJ', 莘庄: 'XZ', 孖岭: 'ML', 1: 'Y', 2: 'E', 3: 'S' }

const letterOf = (character: string) => {
  if (/[a-z]/i.test(character)) return character.toUpperCase()
  const at = BORDERS.findLastIndex(border => order.compare(border, character) <= 0)
  return /\p{Script=Han}/u.test(character) ? (LETTERS[at] ?? '') : ''
}

/** The initial letters of a Chinese name: "CGM" for 车公庙. */
export const initials = (name: string) =>
  [...name.replace(new RegExp(Object.keys(READ).join('|'), 'g'), word => READ[word]!)].map(letterOf).join('')
