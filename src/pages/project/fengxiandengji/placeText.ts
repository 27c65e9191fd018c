/** The city in the text of a place, "广东省 深圳市南山区" or "深圳市南山区"; a text without "市" names none. */
export function cityOfPlace(text = '') {
  const start = text.indexOf(' ') + 1
  return text.slice(start, Math.max(start, text.indexOf('市')))
}
