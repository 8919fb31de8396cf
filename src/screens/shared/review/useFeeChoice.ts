import {useState} from 'react';

import {Decimal} from '@/utils';

type Choice = {
  /** In cents. */
  fee?: Decimal;
  /** In a field, in place of a tap on a proposed amount. */
  isTyping: boolean;
  exceededMax: boolean;
  belowMin: boolean;
};

type Offer = {
  /** Tells this offer from others. */
  offer: string;
  /** Chosen from the start, in cents. */
  preset?: number;
  isTyping?: boolean;
};

/** The fee that is being chosen. It was chosen for what was offered: another offer begins anew. */
export function useFeeChoice({offer, preset, isTyping = true}: Offer) {
  const initial: Choice & {offer: string} = {
    offer,
    fee: preset ? new Decimal(preset) : undefined,
    isTyping,
    exceededMax: false,
    belowMin: false,
  };
  const [choice, setChoice] = useState(initial);
  // At once, so that nothing comes back with an offer that was there before.
  if (choice.offer !== offer) setChoice(initial);
  const choose = (change: Partial<Choice>) =>
    setChoice(latest => (latest.offer === offer ? {...latest, ...change} : latest));

  return {
    ...choice,
    setTyping: (isTyping: boolean) => choose({isTyping}),
    /** By one tap, in cents. */
    chooseFee: (cents: number) =>
      choose({fee: new Decimal(cents), isTyping: false, exceededMax: false, belowMin: false}),
    inputProps: {
      entryFee: choice.fee,
      setEntryFee: (fee?: Decimal) => choose({fee}),
      setExceededMax: (exceededMax: boolean) => choose({exceededMax}),
      setBelowMin: (belowMin: boolean) => choose({belowMin}),
    },
  };
}
