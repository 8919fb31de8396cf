/*
 * Renders the amount field, its error area and the preset buttons of a deposit. The parent owns
 * the amount as a Decimal in cents, while the field works in dollars, so values are converted in
 * both directions. The selected button is derived from the amount, which means that typing a
 * preset value also selects its button.
 */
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

/**
 * Measures the text after masking, so any characters that the mask adds count on both sides of the
 * comparison.
 */
const getMaskedLength = (dollars: string) => applyMask(dollars, Masks.CURRENCY_DOLLARS).masked.length;

type Props = Pick<DepositOptions, 'limits' | 'presetAmounts'> & {
  /** In cents. NaN while the field is empty. */
  amount: Decimal;
  onChange: (amount: Decimal) => void;
  validation: ReturnType<typeof validateDeposits>;
};

/** Lets the player type an amount in whole dollars, or select a preset amount. */
export function DepositAmount({amount, onChange, limits, presetAmounts, validation}: Props) {
  const {logDepositPillButton, logDepositKeyboardInput} = useLogDepositEvent();
  const inputRef = useRef<TextInput>(null);
  // NaN equals nothing, so this is false while the field is empty, and the custom button is
  // selected.
  const isPresetAmount = presetAmounts.some(cents => amount.eq(cents));

  const handleTextChange = (dollars: string) => {
    // Allow one digit more than the maximum, so the player can see the error about the limit.
    const maxLength = getMaskedLength(toDollars(limits.max)) + 1;
    // Longer input is dropped and the amount keeps its last value. If the masked maximum has 5
    // characters, input with 6 is passed on and input with 7 is ignored.
    if (getMaskedLength(dollars) > maxLength) return;
    // Converts dollars to cents, so "25" becomes 2500. Empty text becomes NaN instead of 0, which
    // lets the field stay empty during typing.
    onChange(toDecimal(dollars || NaN).times(100));
  };

  const handleBlur = () => {
    // Waits until the player leaves the field, because a 0 during typing would get in the way of a
    // new amount.
    if (amount.isNaN()) onChange(new Decimal(0));
  };

  return (
    <View style={styles.amount}>
      <OnboardingInputHeader text={t('wallet.paymentMethod.amount')} />
      <AmountInput
        inputRef={inputRef}
        accessibilityLabel={t('wallet.paymentMethod.amount')}
        amount={amount.isNaN() ? '' : toDollars(amount)}
        onChangeAmount={handleTextChange}
        allowsCents={false}
        hasError={!validation.isValid}
        // Adds a Done button on iOS, where the number pad has no return key.
        returnKeyType="done"
        onPressIn={logDepositKeyboardInput}
        onBlur={handleBlur}
        style={styles.amountInput}
      />
      <View style={styles.errorArea}>
        <DepositAmountErrorMessages limits={limits} validation={validation} />
      </View>
      <View style={styles.pills}>
        {presetAmounts.map(cents => (
          <PillButton
            key={cents}
            title={t('wallet.deposit.depositAmount', {amount: cents})}
            isSelected={amount.eq(cents)}
            onPress={() => {
              // Presets are already in cents, so they aren't multiplied by 100 as typed text is.
              onChange(new Decimal(cents));
              logDepositPillButton({amount: cents});
            }}
            style={styles.pill}
          />
        ))}
        <PillButton
          title={t('wallet.deposit.customDepositAmount')}
          isSelected={!isPresetAmount}
          onPress={() => {
            // Only moves the focus. The amount stays, so a preset remains selected until the
            // amount no longer equals it.
            focusInput(inputRef.current);
            logDepositPillButton({custom: true});
          }}
          style={styles.pill}
        />
      </View>
    </View>
  );
}
