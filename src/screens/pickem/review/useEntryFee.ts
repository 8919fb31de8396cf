import {useEffect, useRef, useState} from 'react';
import type {TextInput} from 'react-native';

import {dollarsOf, type EntryFeeHandle} from '@/components';
import {selectMultiLinePrizeProperties, selectPickEmPrizeData, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import {Decimal} from '@/utils';

/**
 * The fee that is being chosen. It was chosen for what the entry pays: when that changes it is empty again, unless
 * there is only one that is allowed.
 */
export function useEntryFee(scope: ContestScope) {
  const {prizeType, minEntryFee, maxEntryFee} = useReduxSelector(selectMultiLinePrizeProperties(scope));
  const prizeData = useReduxSelector(selectPickEmPrizeData(scope));
  const offer = JSON.stringify([prizeType, prizeData, minEntryFee, maxEntryFee]);
  const fixedFee = minEntryFee && minEntryFee === maxEntryFee ? minEntryFee : undefined;

  type Chosen = {offer: string; fee?: Decimal; exceededMax: boolean; belowMin: boolean};
  const [held, setHeld] = useState<Chosen>();
  const initial: Chosen = {
    offer,
    fee: fixedFee ? new Decimal(fixedFee) : undefined,
    exceededMax: false,
    belowMin: false,
  };
  const chosen = held?.offer === offer ? held : initial;
  const choose = (change: Partial<Chosen>) =>
    setHeld(latest => ({...(latest?.offer === offer ? latest : initial), ...change}));

  const field = useRef<TextInput>(null);
  const input = useRef<EntryFeeHandle>(null);
  useEffect(() => {
    input.current?.updateEntryFeeRaw(fixedFee ? dollarsOf(fixedFee) : '');
  }, [offer, fixedFee]);

  const {fee, exceededMax, belowMin} = chosen;
  return {
    fee,
    exceededMax,
    belowMin,
    isValid: Boolean(fee && minEntryFee !== undefined && fee.gte(minEntryFee) && fee.lte(maxEntryFee)),
    /** For quick choices, in cents. */
    chooseFee: (cents: number) => {
      choose({fee: new Decimal(cents), exceededMax: false, belowMin: false});
      input.current?.updateEntryFeeRaw(dollarsOf(cents));
    },
    focus: () => field.current?.focus(),
    inputProps: {
      ref: input,
      entryFeeRef: field,
      entryFee: fee,
      minEntryFee,
      maxEntryFee,
      setEntryFee: (fee?: Decimal) => choose({fee}),
      setExceededMax: (exceededMax: boolean) => choose({exceededMax}),
      setBelowMin: (belowMin: boolean) => choose({belowMin}),
    },
  };
}
