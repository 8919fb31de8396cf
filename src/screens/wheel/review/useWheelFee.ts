import {useState} from 'react';

import {useConfigService} from '@/services';
import {selectMultiLinePrizeProperties, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import {Decimal} from '@/utils';

import {isAllowed, offerFees} from './fees';

const usualFees = [100, 500, 1000, 2000, 5000];

type Chosen = {limits: string; fee?: Decimal; isTyping: boolean; exceededMax: boolean; belowMin: boolean};

/** The fee that is being chosen. Other limits make another offer, of which nothing is chosen yet. */
export function useWheelFee(scope: ContestScope) {
  const configService = useConfigService();
  const {minEntryFee = 0, maxEntryFee} = useReduxSelector(selectMultiLinePrizeProperties(scope));
  const proposed = configService.getValue('defaults.wheels.defaultEntryFees', usualFees);
  const {chips, preset, isFixed} = offerFees(proposed, minEntryFee, maxEntryFee);

  const limits = [minEntryFee, maxEntryFee].join();
  const initial: Chosen = {
    limits,
    fee: preset ? new Decimal(preset) : undefined,
    isTyping: isFixed,
    exceededMax: false,
    belowMin: false,
  };
  const [held, setHeld] = useState(initial);
  const {fee, isTyping, exceededMax, belowMin} = held.limits === limits ? held : initial;
  const choose = (change: Partial<Chosen>) =>
    setHeld(latest => ({...(latest.limits === limits ? latest : initial), ...change}));

  return {
    limits,
    minEntryFee,
    maxEntryFee,
    chips,
    isFixed,
    fee,
    isTyping,
    exceededMax,
    belowMin,
    isValid: isAllowed(fee, minEntryFee, maxEntryFee),
    /** Typed, and none of the amounts that are proposed. */
    isCustom: Boolean(fee) && !proposed.some(amount => fee?.eq(amount)),
    chooseChip: (amount: number) =>
      choose({fee: new Decimal(amount), isTyping: false, exceededMax: false, belowMin: false}),
    setTyping: (isTyping: boolean) => choose({isTyping}),
    inputProps: {
      entryFee: fee,
      minEntryFee,
      maxEntryFee,
      setEntryFee: (fee?: Decimal) => choose({fee}),
      setExceededMax: (exceededMax: boolean) => choose({exceededMax}),
      setBelowMin: (belowMin: boolean) => choose({belowMin}),
    },
  };
}
