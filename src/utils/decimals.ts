import {Decimal as DecimalLibrary} from 'decimal.js';

/** Exact decimals for amounts of money. Rounds halves away from zero, and never uses exponential notation. */
export const Decimal = DecimalLibrary.clone({
  precision: 100,
  rounding: DecimalLibrary.ROUND_HALF_UP,
  toExpNeg: -9e15,
  toExpPos: 9e15,
});
export type Decimal = DecimalLibrary;

export type DecimalInput = Decimal | number | string | null | undefined;

/** Returns a NaN `Decimal` for anything that isn't a finite number. */
export function toDecimal(value: DecimalInput): Decimal {
  try {
    const decimal = new Decimal(typeof value === 'string' ? value.trim() : (value ?? NaN));
    return decimal.isFinite() ? decimal : new Decimal(NaN);
  } catch {
    return new Decimal(NaN);
  }
}
