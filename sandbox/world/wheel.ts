import type {I18NType} from '@/utils/texts';
import type {WheelLayout, WheelsData} from '@/services/records';

/** How many numbers the wheel draws from, 0 included. */
export const wheelNumberCount = 1000;

/** What the picks' own multiplier is when both are even; the wheel on the rules page shows these values. */
const usualMultiplier = 3.24;
/** What it is when both are as unlikely as they may be. */
const bestMultiplier = 3.98;

type Slice = {boost: number; count: number; weight: number; color: string; textColor?: string};

const standard: Slice[] = [
  {boost: 0.5, count: 210, weight: 1.4, color: '#26313F'},
  {boost: 1.5, count: 45, weight: 1.2, color: '#0E7490'},
  {boost: 0.8, count: 125, weight: 1.4, color: '#3B4A5E'},
  {boost: 10, count: 9, weight: 0.8, color: '#C026D3'},
  {boost: 0.5, count: 205, weight: 1.4, color: '#26313F'},
  {boost: 3, count: 14, weight: 1, color: '#7C3AED'},
  {boost: 0.8, count: 124, weight: 1.4, color: '#3B4A5E'},
  {boost: 126, count: 1, weight: 0.5, color: '#FACC15', textColor: '#1B1B1E'},
  {boost: 0.5, count: 206, weight: 1.4, color: '#26313F'},
  {boost: 1.5, count: 45, weight: 1.2, color: '#0E7490'},
  {boost: 30, count: 2, weight: 0.7, color: '#F97316'},
  {boost: 3, count: 14, weight: 1, color: '#7C3AED'},
];

/** With a wheel reward the lowest slices are lifted. */
const lifted = standard.map(slice => (slice.boost === 0.5 ? {...slice, boost: 1, color: '#15803D'} : slice));

export type WheelKind = 'standard' | 'lifted';

export const wheels: Record<WheelKind, WheelLayout> = {standard: lay(standard), lifted: lay(lifted)};

function lay(slices: Slice[]): WheelLayout {
  let start = 0;
  return slices.map(({count, boost, weight, color, textColor = '#FFFFFF'}) => {
    const segment = {start, end: start + count - 1, boost, weight, color, textColor};
    start += count;
    return {...segment, value: Math.floor(boost * usualMultiplier * 100) / 100};
  });
}

export const getBoost = (layout: WheelLayout, drawn: number) =>
  layout.find(({start, end}) => start <= drawn && drawn <= end)?.boost;

const text = (i18nKey: string, additionalOptions?: I18NType['additionalOptions']): I18NType => ({
  i18nKey: `wheels.payoutTable.${i18nKey}`,
  additionalOptions,
});

/** Worth telling others about. */
export const isBigWin = ({boost}: {boost: number}) => boost >= 3;

export function describeWheel(): WheelsData {
  const layout = wheels.standard;
  const frequencies = new Map<number, number>();
  layout.forEach(({value = 0, start, end}) =>
    frequencies.set(value, (frequencies.get(value) ?? 0) + end - start + 1),
  );
  return {
    layout,
    // "Up to", in a number that reads well.
    maxMultiplier: Math.floor((Math.max(...layout.map(({boost}) => boost)) * bestMultiplier) / 50) * 50,
    payoutTable: {
      header: [text('twoOfTwoCorrect'), text('frequencyHeader')],
      rows: [...frequencies]
        .sort(([a], [b]) => b - a)
        .map(([multiplier, prizeFrequency]) => [
          text('multiplier', {multiplier}),
          text('frequency', {prizeFrequency, totalOutcomes: wheelNumberCount}),
        ]),
    },
  };
}
