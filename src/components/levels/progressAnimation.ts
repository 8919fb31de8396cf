export type LevelProgress = {level: number; progress: number};

/** The share of the bar that is filled and the opacity of the flash at the end of the step, both from 0 to 1. */
type Step = {duration: number; fill: number; flash: number};

/** Time in milliseconds. */
const FLASH_FADE = 250;

/** Returns the duration in milliseconds for a distance from 0 to 1. Longer distances animate faster. */
const getFillDuration = (distance: number) => 350 + 900 * distance ** 0.75;

/** Returns the steps that animate a level bar from its previous to its new progress. */
export function planProgressAnimation(previous: LevelProgress, {level, progress}: LevelProgress): Step[] {
  if (level > previous.level) {
    return [
      {duration: getFillDuration(1 - previous.progress), fill: 1, flash: 0},
      {duration: FLASH_FADE, fill: 1, flash: 1},
      {duration: FLASH_FADE, fill: 1, flash: 0},
      {duration: 0, fill: 0, flash: 0},
      {duration: getFillDuration(progress), fill: progress, flash: 0},
    ];
  }
  return [{duration: getFillDuration(Math.abs(progress - previous.progress)), fill: progress, flash: 0}];
}
