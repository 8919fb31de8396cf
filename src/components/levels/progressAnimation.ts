/** Longer ways take longer, but not in proportion. */
const duration = (share: number) => 350 + 900 * share ** 0.75;

export type LevelProgress = {level: number; progress: number};

/** How long the fill takes for each step towards the new progress; a new level fills the bar to its end first. */
export function planProgressAnimation(shown: LevelProgress, {level, progress}: LevelProgress) {
  const isLevelUp = level > shown.level;
  return {
    isLevelUp,
    toEnd: isLevelUp ? duration(1 - shown.progress) : 0,
    toProgress: duration(isLevelUp ? progress : Math.abs(progress - shown.progress)),
  };
}
