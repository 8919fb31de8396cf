/** A fixed text, shown as it stands, or a slot for one typed character. A hidden slot shows "*" in its place. */
export type MaskElement = string | {readonly slot: 'digit' | 'decimalPoint'; readonly isHidden?: boolean};

/** An amount's mask grows with its text. */
export type Mask = readonly MaskElement[] | ((text: string) => readonly MaskElement[]);

const digit: MaskElement = {slot: 'digit'};
const digits = (count: number) => Array.from({length: count}, () => digit);

/** A dollar amount in groups of three digits, with at most so many decimals. */
const dollarAmount = (maxDecimals: number) => (text?: string) => {
  if (!text) return [''];

  const [whole = '', decimals] = text.replace(/[^\d.]/g, '').split('.');
  const grouped = digits(whole.length).flatMap((slot, index) =>
    index > 0 && (whole.length - index) % 3 === 0 ? [',', slot] : [slot],
  );
  const hasDecimals = maxDecimals > 0 && decimals !== undefined;
  const fraction: MaskElement[] = hasDecimals
    ? [{slot: 'decimalPoint'}, ...digits(Math.min(decimals.length, maxDecimals))]
    : [];

  return ['$', ' ', ...grouped, ...fraction];
};

export const Masks = {
  PHONE: ['(', ...digits(3), ')', ' ', ...digits(3), '-', ...digits(4)],
  CURRENCY_DOLLARS: dollarAmount(0),
  CURRENCY_CENTS: dollarAmount(2),
} satisfies Record<string, Mask>;
