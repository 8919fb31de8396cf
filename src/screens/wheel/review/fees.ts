/** Amounts are in cents. */
type FeeOptions = {
  /** Amounts that the player can choose with one tap. Without chips, the player enters the amount in a text field. */
  chips: number[];
  /** Preselected amount. */
  initialFee?: number;
};

/** Drops values that aren't whole cents. */
export const parseConfiguredFees = (value: unknown): number[] =>
  (Array.isArray(value) ? value : []).filter(Number.isSafeInteger);

/** Returns the fees to offer within the limits. `maxFee` is 0 if no fee is allowed or the limits aren't loaded. */
export function getFeeOptions(configuredFees: number[], minFee: number, maxFee: number): FeeOptions {
  const chips = configuredFees.filter(fee => minFee <= fee && fee <= maxFee);
  const isOnlyFee = minFee === maxFee;
  if (!isOnlyFee && chips.length > 1) return {chips};

  const secondFee = configuredFees[1] ?? configuredFees[0] ?? 0;
  const isMaxPreselected = maxFee > 0 && (isOnlyFee || maxFee < secondFee);
  return {chips: [], initialFee: isMaxPreselected ? maxFee : undefined};
}
