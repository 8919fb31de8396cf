import {useRef} from 'react';
import {View, type TextInput} from 'react-native';

import {toDollars, OnboardingInputHeader, PillButton} from '@/components';
import {Masks} from '@/constants/masks';
import {t} from '@/i18n';
import {useLogDepositEvent} from '@/operations';
import {focusInput} from '@/platform/keyboard';
import {applyMask, Decimal, toDecimal, type validateDeposits} from '@/utils';

import {AmountInput} from '../shared/AmountInput';
import {DepositAmountErrorMessages} from './DepositAmountErrorMessages';
import {styles} from './DepositFunds.styles';
import type {DepositOptions} from './depositOptions';

const lengthOf = (dollars: string) => applyMask(dollars, Masks.CURRENCY_DOLLARS).masked.length;

type Props = Pick<DepositOptions, 'limits' | 'pills'> & {
  /** In cents; not a number while the field is empty. */
  amount: Decimal;
  onChange: (amount: Decimal) => void;
  validation: ReturnType<typeof validateDeposits>;
};

/** Takes whole dollars, typed or by one tap. */
export function DepositAmount({amount, onChange, limits, pills, validation}: Props) {
  const {logDepositPillButton, logDepositKeyboardInput} = useLogDepositEvent();
  const field = useRef<TextInput>(null);
  const isOffered = pills.some(cents => amount.eq(cents));

  const change = (dollars: string) => {
    // One digit more than the largest deposit has, so that the player is told of the limit.
    const isTooLong = lengthOf(dollars) > lengthOf(toDollars(limits.max)) + 1;
    if (!isTooLong) onChange(toDecimal(dollars || NaN).times(100));
  };

  return (
    <View style={styles.amount}>
      <OnboardingInputHeader text={t('wallet.paymentMethod.amount')} />
      <AmountInput
        inputRef={field}
        accessibilityLabel={t('wallet.paymentMethod.amount')}
        amount={amount.isNaN() ? '' : toDollars(amount)}
        onChangeAmount={change}
        allowsCents={false}
        hasError={!validation.isValid}
        // Else an iPhone's numbers have no key that closes them, and the ways to pay may lie beneath.
        returnKeyType="done"
        onPressIn={logDepositKeyboardInput}
        onBlur={() => amount.isNaN() && onChange(new Decimal(0))}
        style={styles.field}
      />
      <View style={styles.message}>
        <DepositAmountErrorMessages limits={limits} validation={validation} />
      </View>
      <View style={styles.pills}>
        {pills.map(cents => (
          <PillButton
            key={cents}
            title={t('wallet.deposit.depositAmount', {amount: cents})}
            isSelected={amount.eq(cents)}
            onPress={() => {
              onChange(new Decimal(cents));
              logDepositPillButton({amount: cents});
            }}
            style={styles.pill}
          />
        ))}
        <PillButton
          title={t('wallet.deposit.customDepositAmount')}
          isSelected={!isOffered}
          onPress={() => {
            focusInput(field.current);
            logDepositPillButton({custom: true});
          }}
          style={styles.pill}
        />
      </View>
    </View>
  );
}
