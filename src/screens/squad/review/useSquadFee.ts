import {useState} from 'react';

import {isAnyFeeAllowed, isFeeAllowed, MIN_FEE} from '@/screens/shared/review/feeLimits';
import {useConfigService} from '@/services';
import {selectSquadActiveStatisticProperties, useReduxSelector} from '@/store';
import {Decimal} from '@/utils';

import {isFeeList, getAllowedFees, defaultFees} from './fees';
import {useGetSquadMaxEntryFee} from './useGetSquadMaxEntryFee';

/** If there are fewer fee chips, the custom fee input opens automatically. */
const minChipCount = 3;

/** Manages the selected entry fee. All amounts are in cents. */
export function useSquadFee({contestId}: {contestId: string}) {
  const configService = useConfigService();
  const statistic = useReduxSelector(selectSquadActiveStatisticProperties({contestId}));
  const minEntryFee = statistic.minEntryFee || MIN_FEE;
  const {maxEntryFee, isLoaded, isLoading, getMaxEntryFee} = useGetSquadMaxEntryFee({contestId});
  const limits = {minEntryFee, maxEntryFee};
  const hasAllowedFee = isAnyFeeAllowed(limits);
  const hasNoAllowedFee = isLoaded && !hasAllowedFee;
  const [fee, setFee] = useState<Decimal>();
  const [isTyping, setIsTyping] = useState(false);

  const configuredFees = configService.getAndValidateValue({
    key: 'squad.entryFeeValues',
    defaultValue: defaultFees,
    validator: isFeeList,
  });
  const chips = getAllowedFees(configuredFees, maxEntryFee);

  // Only run this when the options change. Otherwise, the input would reopen as soon as the player closes it.
  const feeOptionsKey = [minEntryFee, maxEntryFee, ...chips].join();
  const [lastFeeOptionsKey, setLastFeeOptionsKey] = useState('');
  if (feeOptionsKey !== lastFeeOptionsKey) {
    setLastFeeOptionsKey(feeOptionsKey);
    if (minEntryFee === maxEntryFee) setFee(new Decimal(maxEntryFee));
    else if (hasAllowedFee && chips.length < minChipCount) setIsTyping(true);
  }

  return {
    fee,
    setFee,
    minEntryFee,
    maxEntryFee,
    chips,
    isCustomFee: Boolean(fee && !configuredFees.some(amount => fee.eq(amount))),
    isAllowed: isFeeAllowed(fee, limits),
    hasNoAllowedFee,
    isLoading,
    refetchMaxEntryFee: () => getMaxEntryFee(),
    isTyping: isTyping && !hasNoAllowedFee,
    setIsTyping,
  };
}
