import {ThresholdDirection} from '@/constants/presentation';
import type {SquadThreshold} from '@/services/records';

const directionFrom = (before: number, now: number) => {
  if (now === before) return ThresholdDirection.NEUTRAL;
  return now > before ? ThresholdDirection.UP : ThresholdDirection.DOWN;
};

/** Marks each tier by how it has moved. One that is new hasn't. */
export const addMoveDirections = (before: SquadThreshold[], now: SquadThreshold[]): SquadThreshold[] =>
  now.map((tier, position) => ({
    ...tier,
    directionMoved: directionFrom(before[position]?.start ?? tier.start, tier.start),
  }));

export const hasMoved = ({directionMoved}: SquadThreshold) =>
  directionMoved === ThresholdDirection.UP || directionMoved === ThresholdDirection.DOWN;

const rangeOf = ({start, end}: SquadThreshold) => [start, end || 0];

/** Whether players would reach other tiers than they were shown. */
export const haveSameRanges = (shown: SquadThreshold[], now: SquadThreshold[]) =>
  shown.every((tier, position) => {
    const other = now[position];
    return Boolean(other) && String(rangeOf(tier)) === String(rangeOf(other!));
  });
