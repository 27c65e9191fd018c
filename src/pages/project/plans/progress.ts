import type { FamilyName } from './families'

/** How much of a line is built, in percent. `undefined` if the service describes it in words. */
export function percentOf(progress: string) {
  const [, number] = /^(\d+(?:\.\d+)?)\s*%?$/.exec(progress.trim()) ?? []
  return number === undefined ? undefined : Math.min(Number(number), 100)
}

/** The opening of a line, as the page shows it: "2028年", "2028-06-30", or an empty text. */
export function openingOf(moment: string) {
  if (!moment.includes('-')) return moment && `${moment}年`
  return moment.startsWith('0000-') ? '' : moment
}

/** Railway lines show their progress if there is any. Metro lines show it only together with their opening. */
export const showsProgress = (family: FamilyName, progress: string, opening: string) =>
  family === 'rail' ? progress !== '' && Number(progress) !== 0 : Boolean(progress && opening)
