/** In cents. */
export const defaultFees = [100, 500, 1000, 2000];

export const isFeeList = (value: unknown) =>
  Array.isArray(value) && value.length > 0 && value.every(fee => typeof fee === 'number');

export const getAllowedFees = (configuredFees: number[], maxEntryFee: number) =>
  configuredFees.filter(fee => fee <= maxEntryFee);
