import {useEffect, useEffectEvent, useRef} from 'react';
import type {TextInput} from 'react-native';

import {toDollars, type EntryFeeHandle} from '@/components';
import {focusInput} from '@/platform/keyboard';
import {MIN_FEE} from '@/screens/shared/review/feeLimits';
import {useFeeChoice} from '@/screens/shared/review/useFeeChoice';
import {selectMultiLinePrizeProperties, selectPickEmPrizeData, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';

/**
 * The fee that is being chosen. It was chosen for what the entry pays: when that changes it is empty again, unless
 * there is only one that is allowed.
 */
export function useEntryFee(scope: ContestScope) {
  const {prizeType, maxEntryFee, ...contest} = useReduxSelector(selectMultiLinePrizeProperties(scope));
  const minEntryFee = contest.minEntryFee || MIN_FEE;
  const prizeData = useReduxSelector(selectPickEmPrizeData(scope));
  const offerKey = JSON.stringify([prizeType, prizeData, minEntryFee, maxEntryFee]);
  const fixedFee = minEntryFee === maxEntryFee ? minEntryFee : undefined;

  const {resetCount, chooseFee, inputProps, ...choice} = useFeeChoice({
    scope,
    offerKey,
    minEntryFee,
    maxEntryFee,
    initialFee: fixedFee,
  });

  const field = useRef<TextInput>(null);
  const input = useRef<EntryFeeHandle>(null);
  const beginAnew = useEffectEvent(() =>
    input.current?.updateEntryFeeRaw(fixedFee ? toDollars(fixedFee) : ''),
  );
  useEffect(() => beginAnew(), [resetCount]);

  return {
    ...choice,
    minEntryFee,
    maxEntryFee,
    /** Differs with the prices. */
    offer: offerKey,
    /** For quick choices, in cents. */
    chooseFee: (cents: number) => {
      chooseFee(cents);
      input.current?.updateEntryFeeRaw(toDollars(cents));
    },
    focus: () => focusInput(field.current),
    inputProps: {
      ref: input,
      entryFeeRef: field,
      ...inputProps,
    },
  };
}
