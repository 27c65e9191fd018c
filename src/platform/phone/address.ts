/** Encodes the characters of an address that an iPhone doesn't accept, such as a space or a Chinese name. */
export function encoded(address: string) {
  try {
    return new URL(address).href.replace(/[ "<>\\^`{|}]/g, encodeURIComponent)
  } catch {
    return address
  }
}
