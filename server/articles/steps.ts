import { banner } from '../drawing/pictures.ts'
import type { Draft } from './drafts.ts'

/** The numbered lines of a text. */
export const stepsIn = (text: string) => [...text.matchAll(/^\d+\. (.+)$/gm)].map(([, step]) => step!.replace(/[；。]$/, ''))

/** Draws a picture for each step. */
export const pictured = (steps: string[], { theme, column = '' }: Draft) =>
  steps.map((details, index) => ({ image: banner(theme, `第${index + 1}步`, column), details }))
