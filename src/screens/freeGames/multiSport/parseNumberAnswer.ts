import type {AnswerRange} from '@/services/records';

type ParsedAnswer =
  | {number: string}
  | {
      error: 'notANumber' | 'maxValue';
      max: number;
      /** Set if the number is too small. The player then sees both limits. */
      min?: number;
    };

/** Parses the whole number at the start of `text` and checks its range. */
export function parseNumberAnswer(text: string, {start, end}: AnswerRange = {}): ParsedAnswer {
  const min = start || 0;
  const max = end || 999;
  const withoutThousandsSeparators = text.replace(/(?<=\d)[,\s](?=\d{3}(?!\d))/g, '');
  const number = Number.parseInt(withoutThousandsSeparators, 10);
  if (Number.isNaN(number)) return {error: 'notANumber', max};
  if (number < min) return {error: 'maxValue', max, min};
  if (number > max) return {error: 'maxValue', max};
  return {number: String(number)};
}
