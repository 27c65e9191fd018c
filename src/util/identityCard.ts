const FORM = /^[1-9]\d{5}(19\d{2}|20[01]\d)(0[1-9]|1[0-2])(0[1-9]|[12]\d|3[01])\d{3}[\dX]$/
const WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2]

/** Whether a text is the number of an identity card: its form and, at the end, the check character of GB 11643. */
export function isIdentityCard(text: string) {
  const sum = WEIGHTS.reduce((sum, weight, at) => sum + weight * Number(text[at]), 0)
  return FORM.test(text) && '10X98765432'[sum % 11] === text[17]
}
