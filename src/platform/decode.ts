/** Like `decodeURIComponent`, but leaves a wrong code as it is, such as the "%" in "100%", instead of throwing an error. */
export const decode = (text: string) =>
  text.replace(/(?:%[0-9a-f]{2})+/gi, run => {
    try {
      return decodeURIComponent(run)
    } catch {
      return run
    }
  })
