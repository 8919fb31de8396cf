import {ThresholdDirection} from '@/constants/presentation';
import type {SquadThreshold} from '@/services/records';

/** Sets `directionMoved` by comparing each threshold with the old one at the same index. */
export const addMoveDirections = (
  oldThresholds: SquadThreshold[],
  newThresholds: SquadThreshold[],
): SquadThreshold[] =>
  newThresholds.map((threshold, index) => {
    const {start} = threshold;
    const oldStart = oldThresholds[index]?.start ?? start;
    if (start > oldStart) return {...threshold, directionMoved: ThresholdDirection.UP};
    if (start < oldStart) return {...threshold, directionMoved: ThresholdDirection.DOWN};
    return {...threshold, directionMoved: ThresholdDirection.NEUTRAL};
  });

export const hasMoved = ({directionMoved}: SquadThreshold) =>
  directionMoved === ThresholdDirection.UP || directionMoved === ThresholdDirection.DOWN;

/**
 * Returns whether both lists have the same ranges. There's no need to compare their lengths, because adding a threshold
 * also changes the `end` of the previous one.
 */
export const haveSameRanges = (oldThresholds: SquadThreshold[], newThresholds: SquadThreshold[]) =>
  oldThresholds.every(({start, end}, index) => {
    const newThreshold = newThresholds[index];
    if (!newThreshold) return false;
    return newThreshold.start === start && (newThreshold.end || 0) === (end || 0);
  });
