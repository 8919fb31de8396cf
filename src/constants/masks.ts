/** Fixed text, or a slot for one typed character. Hidden slots show "*" instead of the character. */
export type MaskElement = string | {readonly slot: 'digit' | 'decimalPoint'; readonly isHidden?: boolean};

/** Masks for amounts are functions, because the number of slots depends on the input. */
export type Mask = readonly MaskElement[] | ((text: string) => readonly MaskElement[]);

const digitSlot: MaskElement = {slot: 'digit'};
const createDigitSlots = (count: number) => Array.from({length: count}, () => digitSlot);

/** Creates a mask for amounts such as "$ 1,234.56". */
const createDollarMask = (maxDecimals: number) => (text?: string) => {
  if (!text) return [''];

  const [whole = '', decimals] = text.replace(/[^\d.]/g, '').split('.');
  const dollars = createDigitSlots(whole.length).flatMap((slot, index) => {
    const startsGroup = index > 0 && (whole.length - index) % 3 === 0;
    return startsGroup ? [',', slot] : [slot];
  });
  const hasDecimals = maxDecimals > 0 && decimals !== undefined;
  const cents: MaskElement[] = hasDecimals
    ? [{slot: 'decimalPoint'}, ...createDigitSlots(Math.min(decimals.length, maxDecimals))]
    : [];

  return ['$', ' ', ...dollars, ...cents];
};

export const Masks = {
  PHONE: ['(', ...createDigitSlots(3), ')', ' ', ...createDigitSlots(3), '-', ...createDigitSlots(4)],
  CURRENCY_DOLLARS: createDollarMask(0),
  CURRENCY_CENTS: createDollarMask(2),
} satisfies Record<string, Mask>;
