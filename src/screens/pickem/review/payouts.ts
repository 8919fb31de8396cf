import {ErrorCodesEnum} from '@/constants/errorCodes';
import type {PickEmPrizeTypes} from '@/constants/schema';
import type {TranslationKey} from '@/i18n';
import type {PaytableRow} from '@/services/records';
import type {PrizeData} from '@/store/pickEm';

const errors = 'pickSelection.multiLineReviewEntry.errors';

/** The prize types that players can choose for a pick'em entry. */
export const offeredPrizeTypes: PickEmPrizeTypes[] = ['default', 'flex'];

/** Returns the payouts of a prize type, sorted by the number of correct picks in descending order. */
export const getPayoutRows = (prize: PrizeData | null | undefined): PaytableRow[] =>
  (prize?.payouts ?? [])
    .filter(({correctAnswers}) => correctAnswers > 0)
    .sort((a, b) => b.correctAnswers - a.correctAnswers);

/** Explains why the picks have no payout with a prize type. */
export function getNoPayoutReason({
  prizeType,
  pickCount,
  minLegs = Infinity,
  hasReward,
  errorCode,
}: {
  prizeType: PickEmPrizeTypes;
  pickCount: number;
  minLegs?: number;
  hasReward: boolean;
  errorCode?: string | number;
}): TranslationKey {
  if (pickCount < minLegs) return `${errors}.${prizeType}Legs`;
  if (hasReward) return `${errors}.${prizeType}Reward`;
  if (errorCode === ErrorCodesEnum.INVALID_PICK_SELECTIONS_SEASON_LONG) return `${errors}.invalidSeasonLong`;
  return `${errors}.${prizeType}Payout`;
}

/**
 * Returns the configured fees, in cents, that are within the limits. Returns none if only one of them is, because a
 * single fee is no choice.
 */
export function getPresetFees(configuredFees: number[], min = Infinity, max = 0) {
  const allowedFees = configuredFees.filter(fee => Number.isSafeInteger(fee) && min <= fee && fee <= max);
  return allowedFees.length > 1 ? allowedFees : [];
}
