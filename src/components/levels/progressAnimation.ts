/** Returns the duration in milliseconds for a distance from 0 to 1. Longer distances animate faster. */
const getFillDuration = (distance: number) => 350 + 900 * distance ** 0.75;

export type LevelProgress = {level: number; progress: number};

/** Returns the duration of each animation step. A level-up first fills the bar to the end. */
export function planProgressAnimation(previous: LevelProgress, {level, progress}: LevelProgress) {
  const isLevelUp = level > previous.level;
  return {
    isLevelUp,
    toEndDuration: isLevelUp ? getFillDuration(1 - previous.progress) : 0,
    toProgressDuration: getFillDuration(isLevelUp ? progress : Math.abs(progress - previous.progress)),
  };
}
