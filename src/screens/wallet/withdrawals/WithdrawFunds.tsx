import {useCallback, useEffect, useState} from 'react';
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
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import {useRefetch} from '@/screens/shared/useRefetch';
import type {AmountLimits, WithdrawalConfiguration} from '@/services/records';
import {selectIdentityVerificationStatus, selectLoadedBalances, useReduxSelector} from '@/store';
import {COLORS, scaledWidth} from '@/theme';
import {currencyStringToCents, UNKNOWN_AMOUNT, useRequestOrder, withTimeout} from '@/utils';

import {AmountInput} from '../shared/AmountInput';
import {PaymentMethodButton, TagTypes} from '../shared/PaymentMethodButton';
import {useFetchWalletBalance} from '../useFetchWalletBalance';
import {getAmountError, isBelowMinimum} from './amounts';
import {getWithdrawalMethods, type WithdrawalMethodOption} from './methods';
import type {WithdrawalHandlers} from './types';
import {useGetWithdrawalConfiguration} from './useGetWithdrawalConfiguration';
import {useStartWithdrawal} from './useStartWithdrawal';
import {styles} from './withdrawals.styles';

/** What the player waits for at most before the new balance is shown. */
const balanceLimit = 5000;
const nothing = '0';

function useConfiguration() {
  const {getWithdrawalConfiguration} = useGetWithdrawalConfiguration();
  const {pop, isCurrentPage} = useNavigation();
  const [configuration, setConfiguration] = useState<Partial<WithdrawalConfiguration>>();

  const begin = useRequestOrder();
  const read = useCallback(async () => {
    const turn = begin();
    const {error, ...reply} = await getWithdrawalConfiguration();
    if (!error && turn.accept()) setConfiguration(reply);
    return {error};
  }, [begin, getWithdrawalConfiguration]);

  useEffect(() => {
    const load = async () => {
      const {error} = await read();
      if (!error || !isCurrentPage()) return;
      showFailure(error);
      await pop();
    };
    void load();
  }, [read, isCurrentPage, pop]);

  const {refetch} = useRefetch(read);
  useRefetchOnReconnect(() => void (configuration && refetch()));
  return configuration;
}

/** Where withdrawals begin, and where each of them ends. */
export function WithdrawFunds() {
  const configuration = useConfiguration();
  const {popToThisScreen} = useNavigation();
  const {fetchWalletBalance} = useFetchWalletBalance();
  const withdrawable = useReduxSelector(selectLoadedBalances)?.withdrawableBalance;
  const isVerified = useReduxSelector(selectIdentityVerificationStatus);
  const [amount, setAmount] = useState(nothing);
  const [isWrong, setIsWrong] = useState(false);

  useEffect(() => void fetchWalletBalance(), [fetchWalletBalance]);

  const onError: WithdrawalHandlers['onError'] = error => {
    // What made it fail may be that the money has gone elsewhere meanwhile.
    void fetchWithRetry(fetchWalletBalance);
    showFailure(error, {defaultKey: 'wallet.withdrawals.errors.contactSupport'});
  };
  const {startWithdrawal, isStarting} = useStartWithdrawal(configuration ?? {}, {
    onSuccess: async () => {
      showNagAlert({
        type: NagAlertTypes.SUCCESS,
        i18nKey: 'wallet.withdrawals.success',
        disableModalDismiss: true,
      });
      await withTimeout(fetchWithRetry(fetchWalletBalance), balanceLimit).catch(() => {});
      await popToThisScreen();
      setAmount(nothing);
    },
    onError,
    onCancel: async error => {
      if (error) onError(error);
      await popToThisScreen();
    },
  });

  if (!configuration) {
    return (
      <View style={styles.screen}>
        <LoadingSpinner loading />
      </View>
    );
  }

  const limits: Partial<AmountLimits> = configuration.limits ?? {};
  const methods = getWithdrawalMethods(configuration, isVerified);
  const offered = methods.filter(({isVisible}) => isVisible);

  const change = (typed: string) => {
    setAmount(typed);
    if (isWrong && !isBelowMinimum(currencyStringToCents(typed), limits)) setIsWrong(false);
  };

  const withdraw = (method: WithdrawalMethodOption) => {
    if (withdrawable === undefined) {
      prepareForSubmit();
      void fetchWithRetry(fetchWalletBalance);
      return showFailure(null, {i18nKey: 'wallet.withdrawals.errors.unknownFunds'});
    }
    const cents = currencyStringToCents(amount);
    const fault = getAmountError(cents, {withdrawable, limits});
    setIsWrong(Boolean(fault));
    if (!fault) return void startWithdrawal(cents, method);
    prepareForSubmit();
    showFailure(null, fault);
  };

  return (
    <View style={styles.screen}>
      <FormPage>
        <TextWrapper
          i18nKey="wallet.withdrawals.funds"
          additionalOptions={{amount: withdrawable ?? UNKNOWN_AMOUNT}}
          style={styles.lead}
          alternateStyle={styles.leadAmount}
        />
        <FormFields isLocked={isStarting} style={styles.amount}>
          <OnboardingInputHeader text={t('wallet.paymentMethod.amount')} />
          <AmountInput
            accessibilityLabel={t('wallet.paymentMethod.amount')}
            amount={amount}
            onChangeAmount={change}
            allowsCents
            hasError={isWrong}
            onFocus={() => amount === nothing && setAmount('')}
            onBlur={() => amount === '' && setAmount(nothing)}
          />
        </FormFields>
        <View style={styles.section}>
          <OnboardingInputHeader text={t('wallet.paymentMethod.selectWithdrawalMethod')} />
          <View style={styles.methods}>
            {offered.map(method => (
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
          {!offered.length && <TextWrapper i18nKey="wallet.withdrawals.noMethods" style={styles.note} />}
        </View>
        <SecondaryButton
          text={t('wallet.withdrawals.timeFrameModal.openButton')}
          icon={<Information width={scaledWidth(20)} color={COLORS.PRIMARY_TEXT} />}
          iconPosition={Positions.LEFT}
          style={styles.timeframes}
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
      <LoadingSpinner loading={isStarting} container={styles.cover} />
    </View>
  );
}
WithdrawFunds.options = {
  topBar: createTitledTopBar({text: 'wallet.withdrawals.title'}),
  bottomTabs: {visible: false},
};
