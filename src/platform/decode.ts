/** Decodes what is well formed and leaves the rest as it stands. */
export const decode = (text: string) =>
  text.replace(/(?:%[0-9a-f]{2})+/gi, run => {
    try {
      return decodeURIComponent(run)
    } catch {
      return run
    }
  })
