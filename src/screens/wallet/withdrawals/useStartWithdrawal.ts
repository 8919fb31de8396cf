/*
 * Takes a withdrawal from the player's press to the screen that continues it. Pending payments,
 * funds and the method's settings are checked in that order, and the server is asked to create the
 * request only after all three pass. The player can leave during any of these waits, so the code
 * checks that the page is still current before it goes on or shows a message.
 */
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
      // Starts over with the same amount and method, so all checks run again.
      const retry = () => void startWithdrawal(amount, method);
      const canStart = await checkPendingPayments('withdrawal', retry);
      if (!canStart || !isCurrentPage()) return;

      const funds = await checkSufficientFunds({amount, includeBonusFunds: false});
      if (!isCurrentPage()) return;
      if (funds.error) return showFailure(funds.error);
      // Only an explicit `false` stops the withdrawal here. An undefined result lets it go on to
      // the create request.
      if (funds.sufficientFunds === false) {
        return showFailureAndRefetchBalance(null, {
          type: NagAlertTypes.WARNING,
          i18nKey: 'wallet.withdrawals.insufficientFunds',
          additionalOptions: {amount: amount.toNumber()},
        });
      }

      const requestMethod = getWithdrawalRequestMethodFromAccount(method.account);
      // Read from the configuration, because the button's own fields can override the settings
      // merged into `method`.
      const isEnabled = getMethodSettings(configuration, method)?.isEnabled;
      if (!requestMethod || !isEnabled) return showMethodUnavailable();

      // Created before the request is sent, because the player may sign out while it runs. The
      // cancellation below depends on it.
      const player = createPlayerGuard();
      const request = await withdrawalCreate({amount: amount.toString(), method: requestMethod});
      if (request.error) {
        if (isCurrentPage()) showFailureAndRefetchBalance(request.error);
        return;
      }

      const debitCards = getDebitCards(configuration);
      const nextScreen = getWithdrawalScreen(request, method, debitCards, amount, handlers);
      // Leaving the page during the request also leads past this line: the new request is then
      // cancelled without a message.
      if (nextScreen && isCurrentPage()) return push(nextScreen);

      // The player can't continue with this request, so cancel it.
      if (request._id && player.isSignedIn()) void cancelWithdrawal(request._id);
      if (isCurrentPage()) showMethodUnavailable();
    });

  /** Refetches the balance, because the player may have spent money on another device. */
  const showFailureAndRefetchBalance = (...failure: Parameters<typeof showFailure>) => {
    // Not awaited, so the message appears without waiting for the balance.
    void fetchWithRetry(fetchWalletBalance);
    showFailure(...failure);
  };

  return {startWithdrawal, isStarting: isBusy};
}
