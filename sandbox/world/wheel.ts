import type {I18NType} from '@/utils/texts';
import type {WheelLayout, WheelsData} from '@/services/records';

/** Each spin draws a number from 0 to `wheelNumberCount - 1`. */
export const wheelNumberCount = 1000;

/** Combined multiplier of two picks that each have a 50% chance. The payouts on the rules page are based on it. */
const evenPicksMultiplier = 3.24;
/** Combined multiplier of the two least likely picks that the wheel game allows. */
const maxPicksMultiplier = 3.98;

/** `boost` multiplies the payout. `count` is how many of the wheel's numbers belong to the slice. */
type Slice = {boost: number; count: number; weight: number; color: string; textColor?: string};

const standardSlices: Slice[] = [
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

/** The "Golden Wheel" reward doubles the lowest slices. */
const liftedSlices = standardSlices.map(slice =>
  slice.boost === 0.5 ? {...slice, boost: 1, color: '#15803D'} : slice,
);

export type WheelKind = 'standard' | 'lifted';

export const wheels: Record<WheelKind, WheelLayout> = {
  standard: createLayout(standardSlices),
  lifted: createLayout(liftedSlices),
};

function createLayout(slices: Slice[]): WheelLayout {
  let start = 0;
  return slices.map(({count, boost, weight, color, textColor = '#FFFFFF'}) => {
    const segment = {start, end: start + count - 1, boost, weight, color, textColor};
    start += count;
    return {...segment, value: Math.floor(boost * evenPicksMultiplier * 100) / 100};
  });
}

export const getBoost = (layout: WheelLayout, drawnNumber: number) =>
  layout.find(({start, end}) => start <= drawnNumber && drawnNumber <= end)?.boost;

const createPayoutTableText = (
  i18nKey: string,
  additionalOptions?: I18NType['additionalOptions'],
): I18NType => ({
  i18nKey: `wheels.payoutTable.${i18nKey}`,
  additionalOptions,
});

/** The community tab shows only spins with a big win. */
export const isBigWin = ({boost}: {boost: number}) => boost >= 3;

export function serializeWheel(): WheelsData {
  const layout = wheels.standard;
  const frequencies = new Map<number, number>();
  for (const {value = 0, start, end} of layout) {
    frequencies.set(value, (frequencies.get(value) ?? 0) + end - start + 1);
  }
  const maxBoost = Math.max(...layout.map(({boost}) => boost));
  return {
    layout,
    // Round down to a multiple of 50 for labels such as "up to 500x".
    maxMultiplier: Math.floor((maxBoost * maxPicksMultiplier) / 50) * 50,
    payoutTable: {
      header: [createPayoutTableText('twoOfTwoCorrect'), createPayoutTableText('frequencyHeader')],
      rows: [...frequencies]
        .sort(([a], [b]) => b - a)
        .map(([multiplier, prizeFrequency]) => [
          createPayoutTableText('multiplier', {multiplier}),
          createPayoutTableText('frequency', {prizeFrequency, totalOutcomes: wheelNumberCount}),
        ]),
    },
  };
}
