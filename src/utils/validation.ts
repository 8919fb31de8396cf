/*
 * Checks form fields as text, without changing them. The validators return a boolean, except
 * `validatePassword`, which reports each requirement separately. `validateMonth` and `validateDay`
 * judge a field alone, while `validateDate` checks whether the three parts form a real date.
 */
import dayjs from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';

import {US_STATES} from '@/constants/usStates';

// Without this plugin, dayjs ignores the format and the strict flag that `validateDate` passes.
dayjs.extend(customParseFormat);

export const validateEmail = (text: string) =>
  text.length <= 256 && /^[A-Z0-9._%+-]+@[A-Z0-9.-]+\.[A-Z]{2,}$/i.test(text);

export function validatePassword(text: string) {
  const passwordLength = text.length >= 6;
  // Matches only A to Z in either case, so a password whose only letters are accented doesn't meet
  // this requirement.
  const passwordLetter = /[A-Z]/i.test(text);
  const passwordNumber = /\d/.test(text);
  return {
    passwordLength,
    passwordLetter,
    passwordNumber,
    valid: passwordLength && passwordLetter && passwordNumber,
  };
}

/**
 * `\w` covers ASCII letters, digits and the underscore.
 */
export const validateUsername = (text: string) => /^\w{4,15}$/.test(text);

/** Territories that aren't in `US_STATES`, but are valid in addresses and identity documents. */
const territories = ['FM', 'GU', 'MH', 'MP', 'PR', 'PW', 'VI'];

/**
 * Case and outer spaces don't matter here, so a text that passes, such as " nj ", may still need
 * normalizing before use.
 */
export const validateState = (text: string) =>
  [...US_STATES, ...territories].includes(text.trim().toUpperCase());

/**
 * The length check demands a leading zero: "05" passes, "5" doesn't. Text such as "ab" gives NaN,
 * which fails both comparisons.
 */
const isTwoDigitNumber = (text: string, max: number) => {
  const number = Number.parseInt(text, 10);
  return text.length === 2 && number >= 1 && number <= max;
};

export const validateMonth = (text: string) => isTwoDigitNumber(text, 12);
export const validateDay = (text: string) => isTwoDigitNumber(text, 31);

export const validateYear = (text: string) =>
  text.length === 4 && Number.parseInt(text, 10) <= new Date().getFullYear();

/**
 * Strict parsing rejects February 30 instead of rolling it over into March.
 */
export const validateDate = ({year, month, day}: {year: string; month: string; day: string}) =>
  dayjs(`${year}-${month}-${day}`, 'YYYY-MM-DD', true).isValid();

export const validatePhoneNumber = (text: string) => text.length === 10;

export const validateZip = (text: string) => /^\d{5}$/.test(text);
