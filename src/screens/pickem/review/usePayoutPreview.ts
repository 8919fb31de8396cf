import {prizeConfigs} from '@/components';
import {t} from '@/i18n';
import {
  selectMultiLinePrizeProperties,
  selectPickEmPrizeData,
  selectQuoteState,
  useReduxSelector,
} from '@/store';
import type {ContestScope} from '@/store/contests';
import {multiplyPayout, type Decimal} from '@/utils';

const texts = 'pickSelection.multiLineReviewEntry';

type Options = {scope: ContestScope; fee?: Decimal; areLegsValid: boolean};

/** Returns the maximum payout for the entry fee, with a label. Returns undefined if the payout isn't known yet. */
export function usePayoutPreview({scope, fee, areLegsValid}: Options) {
  const {prizeType} = useReduxSelector(selectMultiLinePrizeProperties(scope));
  const prize = useReduxSelector(selectPickEmPrizeData(scope))?.[prizeType];
  const arePricesOutdated = useReduxSelector(selectQuoteState(scope)) === 'outdated';
  if (!fee || !prize || !areLegsValid || arePricesOutdated) return undefined;

  const labelKey = prizeConfigs[prizeType].isCoverage ? 'flex' : 'default';
  const potentialPayout = multiplyPayout(prize.maxMultiple, fee).toNumber();
  return {
    label: t(`${texts}.payout.${labelKey}`),
    payout: t(`${texts}.buttons.potentialPayout`, {potentialPayout}),
  };
}
