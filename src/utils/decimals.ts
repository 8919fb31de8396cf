import {Decimal as DecimalLibrary} from 'decimal.js';

/** Money's arithmetic: a number enters by its shortest decimal text, and halves are rounded away from zero. */
export const Decimal = DecimalLibrary.clone({
  precision: 100,
  rounding: DecimalLibrary.ROUND_HALF_UP,
  toExpNeg: -9e15,
  toExpPos: 9e15,
});
export type Decimal = DecimalLibrary;

export type DecimalInput = Decimal | number | string | null | undefined;

/** The value as a decimal; one that is not a number when nothing, a blank or another text is given. */
export function toDecimal(value: DecimalInput): Decimal {
  try {
    const decimal = new Decimal(typeof value === 'string' ? value.trim() : (value ?? NaN));
    return decimal.isFinite() ? decimal : new Decimal(NaN);
  } catch {
    return new Decimal(NaN);
  }
}
