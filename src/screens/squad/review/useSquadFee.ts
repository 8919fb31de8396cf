import {useState} from 'react';

import {isFeeAllowed, MIN_FEE} from '@/screens/shared/review/feeLimits';
import {useConfigService} from '@/services';
import {selectSquadActiveStatisticProperties, useReduxSelector} from '@/store';
import {Decimal} from '@/utils';

import {isFeeList, getAllowedFees, defaultFees} from './fees';
import {useGetSquadMaxEntryFee} from './useGetSquadMaxEntryFee';

/** So few amounts are hardly a choice. */
const fewChips = 2;

/** The fee that is being chosen, by a chip or by typing. */
export function useSquadFee({contestId}: {contestId: string}) {
  const configService = useConfigService();
  const statistic = useReduxSelector(selectSquadActiveStatisticProperties({contestId}));
  const minEntryFee = statistic.minEntryFee || MIN_FEE;
  const {
    maxEntryFee,
    isNothingAllowed: isNoFeeAllowed,
    isLoading,
    getMaxEntryFee,
  } = useGetSquadMaxEntryFee({contestId});
  const [fee, setFee] = useState<Decimal>();
  const [isTyping, setIsTyping] = useState(false);

  const configured = configService.getAndValidateValue({
    key: 'squad.entryFeeValues',
    defaultValue: defaultFees,
    validator: isFeeList,
  });
  const chips = getAllowedFees(configured, maxEntryFee);
  // Only another offer begins anew: who has left the field would be sent back to it forever.
  const offer = [minEntryFee, maxEntryFee, ...chips].join();
  const [latestOffer, setLatestOffer] = useState('');
  if (offer !== latestOffer) {
    setLatestOffer(offer);
    if (minEntryFee && minEntryFee === maxEntryFee) setFee(new Decimal(maxEntryFee));
    else if (minEntryFee && maxEntryFee && chips.length <= fewChips) setIsTyping(true);
  }

  return {
    fee,
    setFee,
    minEntryFee,
    maxEntryFee,
    chips,
    isCustomFee: Boolean(fee && !configured.some(amount => fee.eq(amount))),
    isAllowed: isFeeAllowed(fee, {minEntryFee, maxEntryFee}),
    isNoFeeAllowed,
    isLoading,
    refetchMaxEntryFee: () => getMaxEntryFee(),
    isTyping,
    setIsTyping,
  };
}
