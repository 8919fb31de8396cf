import {ErrorCodesEnum} from '@/constants/errorCodes';
import type {PickEmPrizeTypes} from '@/constants/schema';
import type {TranslationKey} from '@/i18n';
import type {PaytableRow} from '@/services/records';
import type {PrizeData} from '@/store/pickEm';

/** The prize types that a pick'em entry is offered. */
export const offeredPrizeTypes: PickEmPrizeTypes[] = ['default', 'flex'];

/** What a prize type pays, the most correct picks first. */
export const getPayoutRows = (prize: PrizeData | null | undefined): PaytableRow[] =>
  (prize?.payouts ?? [])
    .filter(({correctAnswers}) => correctAnswers > 0)
    .sort((a, b) => b.correctAnswers - a.correctAnswers);

/** What to change when a prize type pays nothing. */
export function getNoPayoutReason({
  prizeType,
  picks,
  minLegs = Infinity,
  hasReward,
  errorCode,
}: {
  prizeType: PickEmPrizeTypes;
  picks: number;
  minLegs?: number;
  hasReward: boolean;
  errorCode?: string | number;
}): TranslationKey {
  const reason = () => {
    if (picks < minLegs) return `${prizeType}Legs` as const;
    if (hasReward) return `${prizeType}Reward` as const;
    return errorCode === ErrorCodesEnum.INVALID_PICK_SELECTIONS_SEASON_LONG
      ? 'invalidSeasonLong'
      : (`${prizeType}Payout` as const);
  };
  return `pickSelection.multiLineReviewEntry.errors.${reason()}`;
}

/** The amounts that one tap chooses; a single one is no choice. */
export function getPresetFees(configured: number[], min = Infinity, max = 0) {
  const fitting = configured.filter(fee => Number.isSafeInteger(fee) && min <= fee && fee <= max);
  return fitting.length > 1 ? fitting : [];
}
