import {useContext} from 'react';
import {View} from 'react-native';

import {FieldLock, PressableOpacity, rewardKindOf, TextWrapper} from '@/components';
import type {TextKey} from '@/i18n';
import {clearPageFailure} from '@/navigation';
import {selectMultiLineWheelsPayoutBoost, selectPickEmReward, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import {multiplyPayout} from '@/utils';

import {styles} from './review.styles';
import type {useWheelFee} from './useWheelFee';

const texts = 'wheels.reviewEntry';

type Props = {scope: ContestScope; fee: ReturnType<typeof useWheelFee>; bestMultiplier: number};

/** One tap chooses the amount, and says what it could become. */
export function FeeChips({scope, fee: entryFee, bestMultiplier}: Props) {
  const {chips, fee, isCustom, chooseFee, setTyping} = entryFee;
  const isLocked = useContext(FieldLock);
  const prize = {...scope, prizeType: 'wheels'} as const;
  const payoutBoost = useReduxSelector(selectMultiLineWheelsPayoutBoost(prize));
  const reward = useReduxSelector(selectPickEmReward(prize));
  const isBoosted = payoutBoost !== 0 || rewardKindOf(reward?.type).raises === 'wheel';

  const amountsOf = (amount: number) => ({
    entryFee: amount,
    maxPayout: multiplyPayout(bestMultiplier, amount).toNumber(),
  });
  const choices: {key: string; text: TextKey; amount?: number; isChosen: boolean; choose: () => void}[] = [
    ...chips.map(amount => ({
      key: String(amount),
      text: `${texts}.defaultEntryFee` as const,
      amount,
      isChosen: Boolean(fee?.eq(amount)),
      choose: () => chooseFee(amount),
    })),
    {
      key: 'other',
      text: isCustom ? `${texts}.customEntryFeeAmount` : `${texts}.customEntryFee`,
      amount: isCustom ? fee?.toNumber() : undefined,
      isChosen: isCustom,
      choose: () => {
        clearPageFailure();
        setTyping(true);
      },
    },
  ];

  return (
    <View style={styles.chips}>
      {choices.map(({key, text, amount, isChosen, choose}, index) => (
        <PressableOpacity
          key={key}
          aria-selected={isChosen}
          disabled={isLocked}
          visualDisable={false}
          onPress={choose}
          style={[
            styles.chip,
            isChosen && styles.chosenChip,
            choices.length % 2 === 1 && index === choices.length - 1 && styles.wideChip,
          ]}
        >
          <TextWrapper
            i18nKey={text}
            additionalOptions={amount === undefined ? undefined : amountsOf(amount)}
            style={styles.chipText}
            alternateStyle={[styles.chipPayout, isBoosted && styles.boosted]}
            interceptTouch
          />
        </PressableOpacity>
      ))}
    </View>
  );
}
