/*
 * Runs the first step of a withdrawal and receives its outcome. The screen loads the configuration
 * and balance, turns the configuration into method buttons, and checks the amount when one of them
 * is pressed. A valid amount goes to `startWithdrawal`, together with the handlers for success,
 * error and cancellation. Those handlers refresh the balance, show messages and bring the player
 * back here, so this screen has to stay in the navigation stack during the whole flow.
 */
import {useEffect, useState} from 'react';
import {View} from 'react-native';

import {
  Information,
  LoadingSpinner,
  OnboardingInputHeader,
  SecondaryButton,
  Text,
  TextWrapper,
} from '@/components';
import {NagAlertTypes, Positions} from '@/constants/presentation';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {
  openModalV2,
  showFailure,
  showNagAlert,
  prepareForSubmit,
  createTitledTopBar,
  useNavigation,
} from '@/navigation';
import {FormFields} from '@/screens/shared/FormFields';
import {FormPage} from '@/screens/shared/FormPage';
import {fetchWithRetry} from '@/screens/shared/fetchWithRetry';
import type {AmountLimits} from '@/services/records';
import {selectIdentityVerificationStatus, selectLoadedBalances, useReduxSelector} from '@/store';
import {COLORS, scaledWidth} from '@/theme';
import {currencyStringToCents, UNKNOWN_AMOUNT, withTimeout} from '@/utils';

import {AmountInput} from '../shared/AmountInput';
import {PaymentMethodButton, TagTypes} from '../shared/PaymentMethodButton';
import {useScreenData} from '../shared/useScreenData';
import {useFetchWalletBalance} from '../useFetchWalletBalance';
import {getAmountError, isBelowMinimum} from './amounts';
import {getWithdrawalMethods, type WithdrawalMethodOption} from './methods';
import type {WithdrawalHandlers} from './types';
import {useGetWithdrawalConfiguration} from './useGetWithdrawalConfiguration';
import {useStartWithdrawal} from './useStartWithdrawal';
import {styles} from './withdrawals.styles';

/** How long the confirmation screen waits for the new balance after a withdrawal, in milliseconds. */
const balanceTimeout = 5000;
/**
 * The amount field's resting value. It is compared as text, so an entry such as `0.5` isn't
 * mistaken for it.
 */
const zeroAmount = '0';

/** Lets the player enter an amount and choose a withdrawal method. The player returns here when the withdrawal ends. */
export function WithdrawFunds() {
  const {getWithdrawalConfiguration} = useGetWithdrawalConfiguration();
  const {pop, popToThisScreen, isCurrentPage} = useNavigation();
  // If loading fails after the player has moved on, the error is ignored. Otherwise `pop` could
  // close a different screen.
  const {data: configuration} = useScreenData(getWithdrawalConfiguration, error => {
    if (!isCurrentPage()) return;
    showFailure(error);
    void pop();
  });
  const {fetchWalletBalance} = useFetchWalletBalance();
  // Undefined until the balances have loaded, which is not the same as a balance of 0. `withdraw`
  // handles the two cases differently.
  const withdrawable = useReduxSelector(selectLoadedBalances)?.withdrawableBalance;
  const isVerified = useReduxSelector(selectIdentityVerificationStatus);
  const [amount, setAmount] = useState(zeroAmount);
  // Set when a method is pressed, not while typing, so the player isn't warned about an unfinished
  // amount.
  const [hasAmountError, setHasAmountError] = useState(false);

  // `void` keeps the effect from returning the promise, which React would take for a cleanup
  // function.
  useEffect(() => void fetchWalletBalance(), [fetchWalletBalance]);

  const onSuccess = async () => {
    showNagAlert({
      type: NagAlertTypes.SUCCESS,
      i18nKey: 'wallet.withdrawals.success',
      disableModalDismiss: true,
    });
    // Gives the new balance a chance to arrive before the player sees this screen again. A failed
    // or slow request is swallowed, because the withdrawal has succeeded and the player must still
    // get back.
    await withTimeout(fetchWithRetry(fetchWalletBalance), balanceTimeout).catch(() => {});
    await popToThisScreen();
    // Without the reset, the amount just withdrawn would still be in the field and could be
    // submitted again by accident.
    setAmount(zeroAmount);
  };
  // Doesn't navigate, so the player can correct the account and retry on the current screen. A
  // caller that can't continue closes itself, as `MoneylineWithdrawal` does for its error status.
  const onError: WithdrawalHandlers['onError'] = error => {
    // Refetch the balance, because the player may have spent money on another device.
    void fetchWithRetry(fetchWalletBalance);
    showFailure(error, {defaultKey: 'wallet.withdrawals.errors.contactSupport'});
  };
  // An error here means that the cancellation failed. It is shown, but the player returns to this
  // screen either way.
  const onCancel: WithdrawalHandlers['onCancel'] = async error => {
    if (error) onError(error);
    await popToThisScreen();
  };
  // Called before the configuration is known, hence the empty fallback. React needs the same hooks
  // on every render, so this can't move below the early return.
  const {startWithdrawal, isStarting} = useStartWithdrawal(configuration ?? {}, {
    onSuccess,
    onError,
    onCancel,
  });

  if (!configuration) {
    return (
      <View style={styles.screen}>
        <LoadingSpinner loading />
      </View>
    );
  }

  const limits: Partial<AmountLimits> = configuration.limits ?? {};
  // The full list is kept because the timeframe modal receives it. Only `visibleMethods` become
  // buttons.
  const methods = getWithdrawalMethods(configuration, isVerified);
  const visibleMethods = methods.filter(({isVisible}) => isVisible);

  // Typing can clear the error mark but never sets it. With a minimum of 1000 cents, an entry
  // worth 900 cents keeps the mark and one worth 1000 removes it. The balance and the maximum are
  // checked again on the next press of a method.
  const changeAmount = (newAmount: string) => {
    setAmount(newAmount);
    if (!hasAmountError) return;
    if (!isBelowMinimum(currencyStringToCents(newAmount), limits)) setHasAmountError(false);
  };

  const withdraw = (method: WithdrawalMethodOption) => {
    // Has to come before `getAmountError`, which treats a missing balance as 0 and would tell the
    // player that nothing can be withdrawn. A refetch is started so that a later press can
    // succeed.
    if (withdrawable === undefined) {
      prepareForSubmit();
      void fetchWithRetry(fetchWalletBalance);
      return showFailure(null, {i18nKey: 'wallet.withdrawals.errors.unknownFunds'});
    }
    const amountInCents = currencyStringToCents(amount);
    // With 5000 cents withdrawable and a minimum of 1000, an amount of 6000 fails with `max` 5000,
    // 500 fails with `min` 1000, and 2000 returns undefined and goes on.
    const amountError = getAmountError(amountInCents, {withdrawable, limits});
    // Also clears the mark of an earlier attempt when the amount is now valid.
    setHasAmountError(Boolean(amountError));
    if (amountError) {
      prepareForSubmit();
      return showFailure(null, amountError);
    }
    // Not awaited. `isStarting` locks the amount field and shows the spinner in the meantime.
    void startWithdrawal(amountInCents, method);
  };

  return (
    <View style={styles.screen}>
      <FormPage>
        <TextWrapper
          i18nKey="wallet.withdrawals.funds"
          additionalOptions={{amount: withdrawable ?? UNKNOWN_AMOUNT}}
          style={styles.amountLine}
          alternateStyle={styles.highlightedAmount}
        />
        <FormFields isLocked={isStarting} style={styles.amountField}>
          <OnboardingInputHeader text={t('wallet.paymentMethod.amount')} />
          <AmountInput
            accessibilityLabel={t('wallet.paymentMethod.amount')}
            amount={amount}
            onChangeAmount={changeAmount}
            allowsCents
            hasError={hasAmountError}
            onFocus={() => {
              // Empties the field on focus, so the player doesn't have to delete the 0 before
              // typing.
              if (amount === zeroAmount) setAmount('');
            }}
            onBlur={() => {
              // Puts the 0 back if nothing was entered. Any other text is left as it is.
              if (amount === '') setAmount(zeroAmount);
            }}
          />
        </FormFields>
        <View style={styles.section}>
          <OnboardingInputHeader text={t('wallet.paymentMethod.selectWithdrawalMethod')} />
          <View style={styles.methods}>
            {visibleMethods.map(method => (
              <PaymentMethodButton
                key={`${method.account} ${method.paymentMethod}`}
                title={method.title}
                subtitle={method.subtitle}
                icon={method.icon}
                extraIcons={method.extraIcons}
                tag={method.isFastest ? TagTypes.fastest : undefined}
                disabled={method.disabled}
                onPress={() => withdraw(method)}
              />
            ))}
          </View>
          {!visibleMethods.length && (
            <TextWrapper i18nKey="wallet.withdrawals.noMethods" style={styles.note} />
          )}
        </View>
        <SecondaryButton
          text={t('wallet.withdrawals.timeFrameModal.openButton')}
          icon={<Information width={scaledWidth(20)} color={COLORS.PRIMARY_TEXT} />}
          iconPosition={Positions.LEFT}
          style={styles.timeframesButton}
          onPress={() =>
            openModalV2({
              screen: NAVIGATION_SCREENS.WALLET.TIMEFRAME,
              inputs: {paymentMethods: methods},
            })
          }
        />
        <View style={styles.footer}>
          {limits.min !== undefined && (
            <Text style={styles.footnote}>
              {t('wallet.withdrawals.withdrawalMinimum', {amount: limits.min})}
            </Text>
          )}
          <Text style={styles.footnote}>{t('wallet.withdrawals.withdrawalCost')}</Text>
          <Text style={styles.footnote}>{t('wallet.withdrawals.taxes')}</Text>
        </View>
      </FormPage>
      <LoadingSpinner loading={isStarting} container={styles.loadingOverlay} />
    </View>
  );
}
WithdrawFunds.options = {
  topBar: createTitledTopBar({text: 'wallet.withdrawals.title'}),
  bottomTabs: {visible: false},
};
