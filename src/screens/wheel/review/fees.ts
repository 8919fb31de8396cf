/** In cents. */
export type FeeOptions = {
  /** The amounts of one tap each. */
  chips: number[];
  /** What is left to pay when there is no choice. */
  preset?: number;
  /** The chips are no choice, so that the amount is typed, or the only one that there is. */
  isFixed: boolean;
};

/** The amounts that the configuration proposes, without what makes no sense. */
export const parseProposedFees = (proposed: unknown): number[] =>
  (Array.isArray(proposed) ? proposed : []).filter(Number.isSafeInteger);

/** What may be paid between the limits, with these amounts proposed. */
export function getFeeOptions(fees: number[], min: number, max: number): FeeOptions {
  const chips = fees.filter(fee => min <= fee && fee <= max);
  const isOnlyOne = min === max;
  if (!isOnlyOne && chips.length > 1) return {chips, isFixed: false};
  const isSmall = max < (fees[1] ?? fees[0] ?? 0);
  return {chips: [], preset: max && (isOnlyOne || isSmall) ? max : undefined, isFixed: true};
}
