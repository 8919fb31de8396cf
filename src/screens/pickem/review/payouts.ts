import {ErrorCodesEnum} from '@/constants/errorCodes';
import type {PickEmPrizeTypes} from '@/constants/schema';
import type {TranslationKey} from '@/i18n';
import type {PaytableRow} from '@/services/records';
import type {PrizeData} from '@/store/pickEm';

const errors = 'pickSelection.multiLineReviewEntry.errors';

export const offeredPrizeTypes: PickEmPrizeTypes[] = ['default', 'flex'];

/** Returns the payouts of a prize type, sorted from most to fewest correct picks. */
export const getPayoutRows = (prize: PrizeData | null | undefined): PaytableRow[] =>
  (prize?.payouts ?? [])
    .filter(({correctAnswers}) => correctAnswers > 0)
    .sort((a, b) => b.correctAnswers - a.correctAnswers);

/** Returns the translation key of a message that explains why the picks have no payout. */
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

/** Returns the configured fees within the limits, in cents. If there is only one, returns an empty list. */
export function getPresetFees(configuredFees: number[], min = Infinity, max = 0) {
  const allowedFees = configuredFees.filter(fee => Number.isSafeInteger(fee) && min <= fee && fee <= max);
  return allowedFees.length > 1 ? allowedFees : [];
}
