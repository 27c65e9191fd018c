import type { FamilyName } from './families'

/** How much of a line is built, in percent; nothing where its state is told in words. */
export function percentOf(progress: string) {
  const [, number] = /^(\d+(?:\.\d+)?)\s*%?$/.exec(progress.trim()) ?? []
  return number === undefined ? undefined : Math.min(Number(number), 100)
}

/** When a line opens, as it is read: "2028年", "2028-06-30", or nothing. */
export function openingOf(moment: string) {
  if (!moment.includes('-')) return moment && `${moment}年`
  return moment.startsWith('0000-') ? '' : moment
}

/** Railways tell their progress unless there is none; metro lines only together with their opening. */
export const showsProgress = (family: FamilyName, progress: string, opening: string) =>
  family === 'rail' ? progress !== '' && Number(progress) !== 0 : Boolean(progress && opening)
