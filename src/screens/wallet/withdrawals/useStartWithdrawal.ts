import {NagAlertTypes} from '@/constants/presentation';
import {showFailure, prepareForSubmit, useNavigation} from '@/navigation';
import {useDuplicatePaymentCheck} from '@/screens/shared/pendingPayments/useDuplicatePaymentCheck';
import {fetchWithRetry} from '@/screens/shared/fetchWithRetry';
import type {WithdrawalConfiguration} from '@/services/records';
import {createPlayerGuard} from '@/store';
import {getWithdrawalRequestMethodFromAccount, useRunIfNotBusy, type Decimal} from '@/utils';

import {useCheckSufficientFunds} from '../useCheckSufficientFunds';
import {useFetchWalletBalance} from '../useFetchWalletBalance';
import {getDebitCards, getMethodSettings, type WithdrawalMethodOption} from './methods';
import {getWithdrawalScreen} from './getWithdrawalScreen';
import type {WithdrawalHandlers} from './types';
import {useWithdrawal} from './useWithdrawal';

const showMethodUnavailable = () =>
  showFailure(null, {i18nKey: 'wallet.withdrawals.errors.methodUnavailable'});

/**
 * Creates a withdrawal request and opens the screen that continues it. Calls are ignored while another request is being
 * created.
 */
export function useStartWithdrawal(
  configuration: Partial<WithdrawalConfiguration>,
  handlers: WithdrawalHandlers,
) {
  const {push, isCurrentPage} = useNavigation();
  const {checkSufficientFunds} = useCheckSufficientFunds();
  const {fetchWalletBalance} = useFetchWalletBalance();
  const {withdrawalCreate, cancelWithdrawal} = useWithdrawal();
  const {checkPendingPayments} = useDuplicatePaymentCheck();
  const {runIfNotBusy, isBusy} = useRunIfNotBusy();

  const startWithdrawal = (amount: Decimal, method: WithdrawalMethodOption): Promise<void> =>
    runIfNotBusy(async () => {
      prepareForSubmit();
      const retry = () => void startWithdrawal(amount, method);
      const canStart = await checkPendingPayments('withdrawal', retry);
      if (!canStart || !isCurrentPage()) return;
      if (await checkFunds(amount)) await createRequest(amount, method);
    });

  /** Returns whether the withdrawal can continue. Shows a message if the check fails or the funds are insufficient. */
  const checkFunds = async (amount: Decimal) => {
    const {error, sufficientFunds} = await checkSufficientFunds({amount, includeBonusFunds: false});
    if (!isCurrentPage()) return false;
    if (error) {
      showFailure(error);
      return false;
    }
    if (sufficientFunds === false) {
      showFailureAndRefetchBalance(null, {
        type: NagAlertTypes.WARNING,
        i18nKey: 'wallet.withdrawals.insufficientFunds',
        additionalOptions: {amount: amount.toNumber()},
      });
      return false;
    }
    return true;
  };

  const createRequest = async (amount: Decimal, method: WithdrawalMethodOption) => {
    const requestMethod = getWithdrawalRequestMethodFromAccount(method.account);
    const isEnabled = getMethodSettings(configuration, method)?.isEnabled;
    if (!requestMethod || !isEnabled) return showMethodUnavailable();

    const player = createPlayerGuard();
    const request = await withdrawalCreate({amount: amount.toString(), method: requestMethod});
    const hasLeftPage = !isCurrentPage();
    if (request.error) {
      if (!hasLeftPage) showFailureAndRefetchBalance(request.error);
      return;
    }

    const cancelRequest = () => {
      if (request._id && player.isSignedIn()) void cancelWithdrawal(request._id);
    };
    if (hasLeftPage) return cancelRequest();

    const nextScreen = getWithdrawalScreen(request, method, getDebitCards(configuration), amount, handlers);
    if (!nextScreen) {
      cancelRequest();
      return showMethodUnavailable();
    }
    return push(nextScreen);
  };

  /** Refetches the balance, because the player may have spent money on another device. */
  const showFailureAndRefetchBalance = (...failure: Parameters<typeof showFailure>) => {
    void fetchWithRetry(fetchWalletBalance);
    showFailure(...failure);
  };

  return {startWithdrawal, isStarting: isBusy};
}
