import type {AnswerRange} from '@/services/records';

type Read =
  | {number: string}
  | {error: 'notANumber' | 'maxValue'; max: number; /** Of a number below it. */ min?: number};

/** Takes the whole number that a text begins with, if it may be answered. */
export function parseNumberAnswer(text: string, {start, end}: AnswerRange = {}): Read {
  const min = start || 0;
  const max = end || 999;
  // "1,000" isn't 1.
  const number = Number.parseInt(text.replace(/(?<=\d)[,\s](?=\d{3}(?!\d))/g, ''), 10);
  if (Number.isNaN(number)) return {error: 'notANumber', max};
  if (number < min) return {error: 'maxValue', max, min};
  return number > max ? {error: 'maxValue', max} : {number: String(number)};
}
