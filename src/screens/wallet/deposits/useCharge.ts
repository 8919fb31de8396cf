import {
  awaitPayment,
  endPayment,
  giveUpPayment,
  identifyPayment,
  leavePayment,
  notePayment,
  refusePayment,
} from '@/screens/shared/openPayments/notes';
import {useFindPayment} from '@/screens/shared/openPayments/useFindPayment';
import {untilAnswered} from '@/screens/shared/untilAnswered';
import {useConfigService} from '@/services';
import type {ChargeReply} from '@/services/records';
import {isSignedInAs} from '@/store';
import {withinTime, type Outcome} from '@/utils';

import {useFetchWalletBalance} from '../useFetchWalletBalance';
import {bankFailure, noTransaction, pendingDeposit, wasRefused} from './outcomes';
import type {Deposit, Ending} from './types';
import {useRecordDeposit} from './useRecordDeposit';

/** Who waits for the new balance is told without it. */
const balanceLimit = 3000;

/** What the page of a bank has told before it closed. */
export type BankAnswer =
  | {state: 'complete'; paymentIdentifier?: string}
  | {state: 'error'}
  | {state: 'closed'; mayBePaying: boolean};

const stillPending: Ending = {error: pendingDeposit, exitDepositScreen: true};

/**
 * Takes the money and follows it until it has arrived. From the moment it may have moved, whatever can't be seen
 * completed is told as pending: who hears of a failure pays again.
 */
export function useCharge() {
  const configService = useConfigService();
  const {waitForPayment, answerTo} = useFindPayment();
  const {fetchWalletBalance} = useFetchWalletBalance();
  const recordDeposit = useRecordDeposit();

  const delaysFor = {
    transactions: configService.getValue('defaults.settings.polling.transactions', [500, 1250]),
    moneylineTransactions: configService.getValue(
      'defaults.settings.polling.moneylineTransactions',
      [2000, 2000, 2000],
    ),
  };

  const noteDeposit = ({amount, paymentMethod, playerId, earlier}: Deposit) =>
    notePayment({kind: 'deposit', method: paymentMethod, amount: amount.toNumber(), playerId}, earlier);

  /** One that can't be had at once comes later. */
  const readNewBalance = async () => {
    const outcome = await withinTime(fetchWalletBalance(), balanceLimit).catch(() => undefined);
    if (!outcome || outcome.error) void untilAnswered(fetchWalletBalance);
    return {error: outcome?.error};
  };

  const follow = async (
    {amount, paymentMethod, playerId}: Deposit,
    id: string,
    delays: number[],
    otherwise: (isAbsent: boolean) => Ending,
  ): Promise<Ending> => {
    try {
      const finding = await waitForPayment(id, delays);
      if (!isSignedInAs(playerId)) return undefined;
      if (finding.state !== 'made') {
        // The old balance would say that nothing was paid.
        void untilAnswered(fetchWalletBalance);
        return otherwise(finding.state === 'absent');
      }
      recordDeposit({amount, method: paymentMethod});
      const {error} = await readNewBalance();
      if (!isSignedInAs(playerId)) return undefined;
      endPayment(id, finding);
      return {success: {amount: amount.toString(), balanceUpdateFailure: Boolean(error)}};
    } finally {
      leavePayment(id);
    }
  };

  const charge = async (
    deposit: Deposit,
    send: () => Promise<Outcome<Partial<ChargeReply>>>,
  ): Promise<Ending> => {
    const id = await noteDeposit(deposit);
    if (!id) return undefined;
    const {error, _id} = await answerTo(id, send()).catch(() => ({error: pendingDeposit, _id: undefined}));
    if (_id) identifyPayment(id, {transactionId: _id});
    if (error && wasRefused(error)) {
      refusePayment(id);
      return {error};
    }
    return follow(deposit, id, delaysFor.transactions, isAbsent => {
      if (error || _id || !isAbsent) return stillPending;
      giveUpPayment(id);
      return {error: noTransaction};
    });
  };

  /** The player pays on the bank's own page, where they may have done so whatever it tells. */
  const chargeBank = async (
    deposit: Deposit,
    askBank: () => Promise<BankAnswer>,
    showProcessing: () => unknown,
  ): Promise<Ending> => {
    const id = await noteDeposit(deposit);
    if (!id) return undefined;
    // Most who close that page, or the client, have not paid there.
    giveUpPayment(id);
    const answer = await askBank();
    if (answer.state === 'closed') {
      if (!answer.mayBePaying) endPayment(id, {state: 'failed'});
      leavePayment(id);
      return undefined;
    }
    if (answer.state === 'error') {
      return follow(deposit, id, delaysFor.transactions, () => ({error: bankFailure}));
    }
    showProcessing();
    awaitPayment(id);
    const {paymentIdentifier} = answer;
    if (paymentIdentifier) identifyPayment(id, {transactionId: paymentIdentifier});
    return follow(deposit, id, delaysFor.moneylineTransactions, () => stillPending);
  };

  return {charge, chargeBank};
}
