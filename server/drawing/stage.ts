import type { Dice } from '../dice.ts'
import type { Light } from './light.ts'

/** The settings for all parts of a picture. All pictures are 300 high. */
export interface Stage {
  width: number
  dice: Dice
  light: Light
}
