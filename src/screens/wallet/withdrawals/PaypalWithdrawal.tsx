/*
 * Collects an email address and submits it as the payout account of a withdrawal that already has
 * a request ID. The typed text is the only form state, and its validity controls both the button
 * and `submit`. A failed submission is passed to the `onError` handler, and the email stays in the
 * field for another try. Canceling closes the screen without waiting for the server.
 */
import {useState} from 'react';
import {View} from 'react-native';

import {OnboardingInputHeader, PrimaryButton, SecondaryButton, Text} from '@/components';
import {PaymentMethodType} from '@/constants/schema';
import {t} from '@/i18n';
import {createTitledTopBar, useNavigation} from '@/navigation';
import {EmailInput} from '@/screens/shared/EmailInput';
import {FormFields} from '@/screens/shared/FormFields';
import {FormPage} from '@/screens/shared/FormPage';
import {validateEmail} from '@/utils';

import {AmountLine} from './AmountLine';
import type {WithdrawalInputs} from './types';
import {useSetWithdrawalAccount} from './useSetWithdrawalAccount';
import {styles} from './withdrawals.styles';

/** Asks for the email address of the player's PayPal account. */
export function PaypalWithdrawal(withdrawal: WithdrawalInputs) {
  const {submitAccount, cancelWithdrawal, isLoading} = useSetWithdrawalAccount(withdrawal);
  const {pop} = useNavigation();
  const [email, setEmail] = useState('');
  // Derived on each render instead of being stored, so it can't get out of step with `email`.
  const isEmailValid = validateEmail(email);

  const submit = async () => {
    // The keyboard's done key calls `submit` directly and bypasses the disabled button, so invalid
    // input and repeated submissions have to be stopped here too.
    if (!isEmailValid || isLoading) return;
    const error = await submitAccount({
      withdrawalEmailAddress: email,
      paymentMethodType: PaymentMethodType.PAYPAL,
    });
    if (error) withdrawal.onError(error);
  };

  const cancel = () => {
    // The result is ignored and the screen closes at once, unlike in `PaysafeWithdrawal`, which
    // waits and reports a failed cancellation.
    void cancelWithdrawal(withdrawal.withdrawalRequestId);
    void pop();
  };

  // The button is disabled for an invalid email and during loading, but `visualDisable` follows
  // only the email. The field shows no error while it is empty, so the player doesn't start with a
  // warning.
  return (
    <View style={styles.screen}>
      <FormPage
        footer={
          <View style={styles.bottomBar}>
            <PrimaryButton
              text={t(
                isLoading ? 'wallet.withdrawals.transfers.reviewing' : 'wallet.withdrawals.paypal.review',
              )}
              disabled={!isEmailValid || isLoading}
              visualDisable={!isEmailValid}
              onPress={() => void submit()}
            />
            <SecondaryButton
              text={t('wallet.withdrawals.paypal.cancel')}
              disabled={isLoading}
              onPress={cancel}
            />
          </View>
        }
      >
        <Text accessibilityRole="header" style={styles.title}>
          {t('wallet.withdrawals.paypal.header')}
        </Text>
        <AmountLine i18nKey="wallet.withdrawals.paypal.amount" amount={withdrawal.totalAmount} />
        <FormFields isLocked={isLoading}>
          <OnboardingInputHeader text={t('wallet.withdrawals.paypal.input.header')} />
          <EmailInput
            accessibilityLabel={t('wallet.withdrawals.paypal.input.header')}
            value={email}
            onChangeText={setEmail}
            error={email !== '' && !isEmailValid}
            returnKeyType="done"
            onSubmitEditing={() => void submit()}
          />
        </FormFields>
      </FormPage>
    </View>
  );
}
PaypalWithdrawal.options = {
  topBar: createTitledTopBar({text: 'wallet.withdrawals.title'}),
  bottomTabs: {visible: false},
};
