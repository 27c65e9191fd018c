import type { Dice } from '../dice.ts'
import type { Light } from './light.ts'

/** What every part of a picture is drawn with. All pictures are 300 high. */
export interface Stage {
  width: number
  dice: Dice
  light: Light
}
