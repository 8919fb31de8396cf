import {useContext} from 'react';
import {View} from 'react-native';

import {FieldsLockedContext, PressableOpacity, getRewardConfig, TextWrapper} from '@/components';
import type {TranslationKey} from '@/i18n';
import {clearPageFailure} from '@/navigation';
import {selectMultiLineWheelsPayoutBoost, selectPickEmReward, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import {multiplyPayout} from '@/utils';

import {styles} from './review.styles';
import type {useWheelFee} from './useWheelFee';

const texts = 'wheels.reviewEntry';

type Props = {scope: ContestScope; fee: ReturnType<typeof useWheelFee>; maxMultiplier: number};

/** One tap chooses the amount, and says what it could become. */
export function FeeChips({scope, fee: entryFee, maxMultiplier}: Props) {
  const {chips, fee, isCustomFee, chooseFee, setTyping} = entryFee;
  const isLocked = useContext(FieldsLockedContext);
  const prize = {...scope, prizeType: 'wheels'} as const;
  const payoutBoost = useReduxSelector(selectMultiLineWheelsPayoutBoost(prize));
  const reward = useReduxSelector(selectPickEmReward(prize));
  const isBoosted = payoutBoost !== 0 || getRewardConfig(reward?.type).boostedPayout === 'wheel';

  const amountsOf = (amount: number) => ({
    entryFee: amount,
    maxPayout: multiplyPayout(maxMultiplier, amount).toNumber(),
  });
  const choices: {
    key: string;
    text: TranslationKey;
    amount?: number;
    isChosen: boolean;
    choose: () => void;
  }[] = [
    ...chips.map(amount => ({
      key: String(amount),
      text: `${texts}.defaultEntryFee` as const,
      amount,
      isChosen: Boolean(fee?.eq(amount)),
      choose: () => chooseFee(amount),
    })),
    {
      key: 'other',
      text: isCustomFee ? `${texts}.customEntryFeeAmount` : `${texts}.customEntryFee`,
      amount: isCustomFee ? fee?.toNumber() : undefined,
      isChosen: isCustomFee,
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
