import type {AnswerRange} from '@/services/records';

type Read = {number: string} | {error: 'notANumber' | 'maxValue'; max: number};

/** Takes the whole number that a text begins with, if it may be answered. */
export function readNumber(text: string, {start, end}: AnswerRange = {}): Read {
  const max = end || 999;
  const number = Number.parseInt(text, 10);
  if (Number.isNaN(number)) return {error: 'notANumber', max};
  if (number > max || number < (start || 0)) return {error: 'maxValue', max};
  return {number: String(number)};
}
