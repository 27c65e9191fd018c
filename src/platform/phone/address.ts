/** An address with everything encoded that an iPhone doesn't take as it stands, such as a space or a Chinese name. */
export function encoded(address: string) {
  try {
    return new URL(address).href.replace(/[ "<>\\^`{|}]/g, encodeURIComponent)
  } catch {
    return address
  }
}
