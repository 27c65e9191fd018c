/** The duration of a review, in ms. */
export const REVIEW = 5000

const REFUSED = '驳回'
/** The state of a review of a company or a job. A text with "驳回" is refused. */
export const reviewOf = (submitted: number, content: unknown): 'review' | 'passed' | 'refused' =>
  Date.now() - submitted < REVIEW ? 'review' : JSON.stringify(content).includes(REFUSED) ? 'refused' : 'passed'
