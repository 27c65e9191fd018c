/** The numbers in the text of a hotline, "热线：0755-1、0755-2"; one without a label is a number itself. */
export const numbersIn = (text: string) => (text.split('：')[1] ?? text).split('、').filter(Boolean)
