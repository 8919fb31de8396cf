import {useEffect, useEffectEvent, useRef} from 'react';
import type {TextInput} from 'react-native';

import {toDollars, type EntryFeeHandle} from '@/components';
import {focusInput} from '@/platform/keyboard';
import {MIN_FEE} from '@/screens/shared/review/feeLimits';
import {useFeeChoice} from '@/screens/shared/review/useFeeChoice';
import {selectMultiLinePrizeProperties, selectPickEmPrizeData, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';

/** Manages the entry fee on the review screen. Preselects the fee if only one is allowed. */
export function useEntryFee(scope: ContestScope) {
  const {prizeType, maxEntryFee, ...contest} = useReduxSelector(selectMultiLinePrizeProperties(scope));
  const minEntryFee = contest.minEntryFee || MIN_FEE;
  const prizeData = useReduxSelector(selectPickEmPrizeData(scope));
  const offerKey = JSON.stringify([prizeType, prizeData, minEntryFee, maxEntryFee]);
  const onlyAllowedFee = minEntryFee === maxEntryFee ? minEntryFee : undefined;

  const {resetCount, chooseFee, inputProps, ...choice} = useFeeChoice({
    scope,
    offerKey,
    minEntryFee,
    maxEntryFee,
    initialFee: onlyAllowedFee,
  });

  const textInput = useRef<TextInput>(null);
  const feeInput = useRef<EntryFeeHandle>(null);
  const resetInputText = useEffectEvent(() =>
    feeInput.current?.updateEntryFeeRaw(onlyAllowedFee ? toDollars(onlyAllowedFee) : ''),
  );
  useEffect(() => resetInputText(), [resetCount]);

  return {
    ...choice,
    minEntryFee,
    maxEntryFee,
    /** Changes whenever the prize type, the payouts, or the fee limits change. */
    offerKey,
    /** Sets the fee, in cents, and shows it in the text field. */
    chooseFee: (cents: number) => {
      chooseFee(cents);
      feeInput.current?.updateEntryFeeRaw(toDollars(cents));
    },
    focus: () => focusInput(textInput.current),
    inputProps: {
      ref: feeInput,
      entryFeeRef: textInput,
      ...inputProps,
    },
  };
}
