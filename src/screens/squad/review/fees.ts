export const defaultFees = [100, 500, 1000, 2000];

export const isFeeList = (value: unknown) =>
  Array.isArray(value) && value.length > 0 && value.every(fee => typeof fee === 'number');

/** The configured amounts that may be played; none until the limit is known. */
export const getAllowedFees = (configured: number[], maxEntryFee: number) =>
  configured.filter(fee => fee <= maxEntryFee);
