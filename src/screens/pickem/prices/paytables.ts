import type {PickEmPrizeTypes} from '@/constants/schema';
import type {GroupPrizes, PaytableRow, WheelTier} from '@/services/records';
import type {PrizeData} from '@/store/pickEm';

const getMultipliers = (rows: PaytableRow[]) => rows.map(({multiplier}) => multiplier);
const isAllCorrect = ({correctAnswers, eligibleAnswers}: PaytableRow) =>
  Number(correctAnswers) === Number(eligibleAnswers);

/** A valid paytable can pay more than the entry fee and pays the most when every pick is correct. */
export function isValidMultiplier(rows: PaytableRow[]) {
  const paysMoreThanFee = getMultipliers(rows).some(multiplier => multiplier > 1);
  const allCorrectMultiplier = rows.filter(isAllCorrect).at(-1)?.multiplier ?? -Infinity;
  const otherMultipliers = getMultipliers(rows.filter(row => !isAllCorrect(row)));
  return paysMoreThanFee && allCorrectMultiplier > Math.max(...otherMultipliers);
}

/** Returns null if the table is missing or invalid. */
function summarizePayouts(payouts: PaytableRow[]): PrizeData | null {
  if (!isValidMultiplier(payouts)) return null;
  return {
    payouts,
    maxMultiple: Math.max(...getMultipliers(payouts)),
    exceededMaxMultiplier: payouts.some(row => row.exceededMaxMultiplier),
    payoutBoost: payouts[0]?.payoutBoost,
  };
}

/** Summarizes the tier with the highest boost. `minMultiple` comes from the tier with the lowest boost. */
function summarizeWheelTiers(tiers: WheelTier[], payoutBoost: number | undefined): PrizeData | null {
  const tiersByBoost = [...tiers].sort((a, b) => b.boost - a.boost);
  const bestPayouts = Object.values(tiersByBoost.at(0)?.prizes ?? {});
  const worstPayouts = Object.values(tiersByBoost.at(-1)?.prizes ?? {});
  const prize = summarizePayouts(bestPayouts);
  if (!prize) return null;
  const minMultiple = Math.min(...getMultipliers(worstPayouts.filter(isAllCorrect)));
  return {...prize, payoutBoost, minMultiple};
}

/** Returns null for prize types without a valid paytable. */
export function summarizePrizes({default: standard = {}, flex = {}, wheels}: GroupPrizes) {
  const standardPayouts = Object.values(standard);
  return {
    default: summarizePayouts(standardPayouts),
    flex: summarizePayouts(Object.values(flex)),
    wheels: wheels ? summarizeWheelTiers(wheels, standardPayouts[0]?.payoutBoost) : null,
  } satisfies Record<PickEmPrizeTypes, PrizeData | null>;
}
