/*
 * Heading above the fee controls, with a back action while an amount is being typed. The message
 * key comes from `getHeadingKey`, which the fee panel also uses for its error text, so the two
 * agree.
 */
import type {ComponentProps} from 'react';

import {TextWrapper} from '@/components';
import {FeeHeading} from '@/screens/shared/review/FeeHeading';

import {styles} from './review.styles';
import type {useWheelFee} from './useWheelFee';

const texts = 'wheels.reviewEntry';

type FeeChoice = ReturnType<typeof useWheelFee>;

/**
 * The order matters: the limits count only while typing, and the maximum is checked before the
 * minimum. An empty field has no `fee`, so it gets the neutral prompt instead of an error.
 */
export function getHeadingKey({fee, isTyping, exceededMax, belowMin}: FeeChoice) {
  if (!isTyping) return `${texts}.chooseAmount`;
  if (fee && exceededMax) return `${texts}.chooseCustomAmountExceeded`;
  if (fee && belowMin) return `${texts}.chooseCustomAmountMin`;
  return `${texts}.chooseCustomAmount`;
}

type Props = Pick<ComponentProps<typeof FeeHeading>, 'isHintOpen' | 'toggleHint'> & {
  feeChoice: FeeChoice;
  isLoading: boolean;
};

/** Heading of the fee panel. Render it outside of the panel's scroll view, which would clip the hint. */
export function FeeHeader({feeChoice, isLoading, ...hintProps}: Props) {
  const {isTyping, chips, minEntryFee, maxEntryFee, setTyping} = feeChoice;
  // Without chips, typing is the only way to set a fee, so no back action is offered.
  const canReturnToChips = isTyping && chips.length > 0;
  return (
    <FeeHeading {...hintProps} onBack={canReturnToChips ? () => setTyping(false) : undefined}>
      <TextWrapper
        i18nKey={isLoading ? `${texts}.chooseAmount` : getHeadingKey(feeChoice)}
        additionalOptions={{minEntryFee, maxEntryFee}}
        style={styles.heading}
        alternateStyle={styles.invalidFee}
        interceptTouch
      />
    </FeeHeading>
  );
}
