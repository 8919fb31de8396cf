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

const tellUnavailable = () => showFailure(null, {i18nKey: 'wallet.withdrawals.errors.methodUnavailable'});

/** Asks for a withdrawal and opens the page on which it goes on. However often it is pressed, it is asked for once. */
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

  const refuse = (...failure: Parameters<typeof showFailure>) => {
    // What is shown as withdrawable may have been spent on another device.
    void fetchWithRetry(fetchWalletBalance);
    showFailure(...failure);
  };

  const start = async (amount: Decimal, row: WithdrawalMethodOption) => {
    const isFree = await checkPendingPayments('withdrawal', () => void startWithdrawal(amount, row));
    if (!isFree || !isCurrentPage()) return;

    const funds = await checkSufficientFunds({amount, includeBonusFunds: false});
    if (!isCurrentPage()) return;
    if (funds.error) return showFailure(funds.error);
    if (funds.sufficientFunds === false) {
      return refuse(null, {
        type: NagAlertTypes.WARNING,
        i18nKey: 'wallet.withdrawals.insufficientFunds',
        additionalOptions: {amount: amount.toNumber()},
      });
    }

    const method = getWithdrawalRequestMethodFromAccount(row.account);
    if (!method || !getMethodSettings(configuration, row)?.isEnabled) return tellUnavailable();

    const player = createPlayerGuard();
    const request = await withdrawalCreate({amount: amount.toString(), method});
    const isStillWanted = isCurrentPage();
    if (request.error) return isStillWanted ? refuse(request.error) : undefined;

    const page = getWithdrawalScreen(request, row, getDebitCards(configuration), amount, handlers);
    if (isStillWanted && page) return push(page);
    // A request that no page shows could only stand in the way of the next one.
    if (request._id && player.isSignedIn()) void cancelWithdrawal(request._id);
    if (isStillWanted) tellUnavailable();
  };

  const startWithdrawal = (amount: Decimal, row: WithdrawalMethodOption): Promise<void> =>
    runIfNotBusy(async () => {
      prepareForSubmit();
      await start(amount, row);
    });

  return {startWithdrawal, isStarting: isBusy};
}
