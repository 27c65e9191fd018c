/** The city in the text of a place: "深圳" for "广东省 深圳市南山区" or "深圳市南山区". Empty if the text has no "市". */
export function cityOfPlace(text = '') {
  const start = text.indexOf(' ') + 1
  return text.slice(start, Math.max(start, text.indexOf('市')))
}
