import {PaymentMethod} from '@/constants/payments';
import {useLogDepositEvent} from '@/screens/background/useLogDepositEvent';
import {useMMPEvents} from '@/screens/background/useMMPEvents';
import {useConfigService} from '@/services';
import type {ChargeReply} from '@/services/records';
import {selectUserBalance, signedInUserId, store, useAppDispatch} from '@/store';
import {setHasDeposited} from '@/store/settings';
import {handleNetworkError, sleep, withinTime, type Outcome} from '@/utils';

import {useFetchWalletBalance} from '../useFetchWalletBalance';
import {noTransaction, pendingDeposit, wasRefused} from './outcomes';
import {pollTransaction} from './pollTransaction';
import type {Deposit, Ending} from './types';
import {useTransaction} from './useTransaction';

/** Longer than any provider thinks about a charge. */
const patience = 60_000;

const knownBalance = () => selectUserBalance(store.getState())?.currentBalance;

/** Players with a charge on its way. Their screen may be closed and opened again meanwhile. */
const charging = new Set<string>();
export const isCharging = (playerId: string) => charging.has(playerId);

/**
 * Takes the money and follows it until it has arrived. From the moment it may have moved, whatever can't be seen
 * completed is told as pending: who hears of a failure pays again.
 */
export function useCharge({controller}: {controller: () => AbortController}) {
  const configService = useConfigService();
  const dispatch = useAppDispatch();
  const {getTransaction, getTransactionByTransactionId} = useTransaction();
  const {fetchWalletBalance, reloadWalletBalance} = useFetchWalletBalance();
  const {sendDepositEvent} = useMMPEvents();
  const {logDeposit} = useLogDepositEvent();

  const delaysFor = ({paymentMethod}: Deposit) =>
    paymentMethod === PaymentMethod.MONEYLINE
      ? configService.getValue('defaults.settings.polling.moneylineTransactions', [2000, 2000, 2000])
      : configService.getValue('defaults.settings.polling.transactions', [500, 1250]);

  /** Whether the payment was seen to arrive. Its id is the transaction's own, for banks and Venmo the provider's. */
  const watch = (deposit: Deposit, id: string) =>
    pollTransaction({
      delays: delaysFor(deposit),
      controller: controller(),
      read: handle =>
        deposit.paymentMethod === PaymentMethod.MONEYLINE
          ? getTransactionByTransactionId({pnmPaymentIdentifier: id, controller: handle})
          : getTransaction({userId: deposit.playerId, transactionId: id, controller: handle}),
    });

  /** Who leaves the page of a bank may have paid there, or be paying still. Nobody tells, but for the balance. */
  const lookForPayment = async (deposit: Deposit) => {
    for (const delay of delaysFor(deposit)) {
      await sleep(delay);
      if (signedInUserId() === deposit.playerId) await reloadWalletBalance();
    }
  };

  const settle = async ({amount, paymentMethod, playerId}: Deposit, hasArrived: boolean): Promise<Ending> => {
    if (signedInUserId() !== playerId) return undefined;
    if (!hasArrived) {
      // The old balance would say that nothing was paid.
      void reloadWalletBalance();
      return {error: pendingDeposit, exitDepositScreen: true};
    }
    void sendDepositEvent(amount);
    logDeposit({amount, method: paymentMethod});
    dispatch(setHasDeposited({hasDeposited: new Date().toISOString()}));
    const {error} = await fetchWalletBalance();
    return {success: {amount: amount.toString(), balanceUpdateFailure: Boolean(error)}};
  };

  const charge = async (
    deposit: Deposit,
    send: () => Promise<Outcome<Partial<ChargeReply>>>,
  ): Promise<Ending> => {
    const {playerId} = deposit;
    const balanceBefore = knownBalance();
    charging.add(playerId);
    const {error, _id} = await withinTime(send(), patience)
      .catch(cause => ({...handleNetworkError(cause), _id: undefined}))
      .finally(() => charging.delete(playerId));
    if (_id) return settle(deposit, await watch(deposit, _id));
    if (error && wasRefused(error)) return {error};
    // Only then can the balance tell.
    for (const delay of delaysFor(deposit)) await sleep(delay);
    if (!error && signedInUserId() === playerId) {
      const balance = await reloadWalletBalance();
      if (!balance.error && knownBalance() === balanceBefore) return {error: noTransaction};
    }
    return settle(deposit, false);
  };

  return {charge, watch, settle, lookForPayment};
}
