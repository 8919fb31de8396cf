import type {PickEmPrizeTypes} from '@/constants/schema';
import type {GroupPrizes, PaytableRow, WheelTier} from '@/services/records';
import type {PrizeData} from '@/store/pickEm';

const multipliersOf = (rows: PaytableRow[]) => rows.map(({multiplier}) => multiplier);
const isAllCorrect = ({correctAnswers, eligibleAnswers}: PaytableRow) =>
  Number(correctAnswers) === Number(eligibleAnswers);

/** A table must pay something, and most when every pick is right. */
export function isValidMultiplier(rows: PaytableRow[]) {
  const forAllCorrect = rows.filter(isAllCorrect).at(-1)?.multiplier ?? -Infinity;
  const others = multipliersOf(rows.filter(row => !isAllCorrect(row)));
  return multipliersOf(rows).some(multiplier => multiplier > 1) && forAllCorrect > Math.max(...others);
}

function summarise(payouts: PaytableRow[], payoutBoost = payouts[0]?.payoutBoost): PrizeData | null {
  if (!isValidMultiplier(payouts)) return null;
  return {
    payouts,
    maxMultiple: Math.max(...multipliersOf(payouts)),
    exceededMaxMultiplier: payouts.some(row => row.exceededMaxMultiplier),
    payoutBoost,
  };
}

/** The luckiest spin says what can be won, the least lucky one what is left of it. */
function summariseWheel(tiers: WheelTier[], payoutBoost: number | undefined): PrizeData | null {
  const byBoost = [...tiers].sort((a, b) => b.boost - a.boost);
  const [best = [], worst = []] = [byBoost.at(0), byBoost.at(-1)].map(tier =>
    Object.values(tier?.prizes ?? {}),
  );
  const prize = summarise(best);
  return (
    prize && {...prize, payoutBoost, minMultiple: Math.min(...multipliersOf(worst.filter(isAllCorrect)))}
  );
}

/** What the picks would pay by prize type; null where there is no table or a senseless one. */
export function summarizePrizes({default: standard = {}, flex = {}, wheels}: GroupPrizes) {
  const rows = Object.values(standard);
  return {
    default: summarise(rows),
    flex: summarise(Object.values(flex)),
    wheels: wheels ? summariseWheel(wheels, rows[0]?.payoutBoost) : null,
  } satisfies Record<PickEmPrizeTypes, PrizeData | null>;
}
