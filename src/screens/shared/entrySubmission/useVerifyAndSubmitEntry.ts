import {useEffect, useRef} from 'react';

import {ErrorCodesEnum, outdatedEntryErrors, refreshRewardsErrors} from '@/constants/errorCodes';
import {ContestTypes} from '@/constants/schema';
import {useNavigation} from '@/navigation';
import {internalEventEmitter} from '@/realtime';
import {useVerification} from '@/screens/compliance/identity/useVerification';
import {useXpoint} from '@/screens/compliance/location/useXpoint';
import {useFetchRewards} from '@/screens/promotions/useFetchRewards';
import {useCheckSufficientFunds} from '@/screens/wallet/useCheckSufficientFunds';
import {useFetchWalletBalance} from '@/screens/wallet/useFetchWalletBalance';
import type {CreatedEntry} from '@/services/records';
import {
  isSignedInAs,
  selectIsEntryPaymentPending,
  selectQuoteState,
  store,
  useAppDispatch,
  useReduxSelector,
  waitForStore,
} from '@/store';
import type {PendingPayment} from '@/store/payments';
import {refreshPrices, setRewardId} from '@/store/pickEm';
import {waitForPaint, useRunIfNotBusy, withTimeout, type OperationError} from '@/utils';

import {fetchExistingIds} from '../pendingPayments/fetchRecords';
import type {PaymentOutcome} from '../pendingPayments/payOnce';
import {useDuplicatePaymentCheck} from '../pendingPayments/useDuplicatePaymentCheck';
import {fetchWithRetry} from '../fetchWithRetry';
import {createEntryPurchase, isPaymentForEntry, type EntryPurchase, type EntryDraft} from './entryPurchase';
import {getOutdatedEntryError} from './getOutdatedEntryError';
import {createPendingError, createRejectedError} from './entryErrors';
import {clearSubmittedPicks} from './clearSubmittedPicks';
import {useSubmitEntry} from './useSubmitEntry';

/**
 * An entry, and callbacks that show its outcome. If a callback returns a promise, it must not resolve until the player
 * has seen the outcome.
 */
type Submission = EntryDraft & {
  onSuccess: (result: {entry: CreatedEntry}) => unknown;
  onPending: (result: {error: OperationError; entry: CreatedEntry}) => unknown;
  onError: (result: {error: OperationError}) => unknown;
  onInsufficientFunds: (funds: {sufficientFunds?: boolean}) => unknown;
};

/** Age in milliseconds. Older prices are refreshed before the payment, because the identity check can take minutes. */
const maxPriceAge = 5000;
/** How long to wait for refreshed prices, in milliseconds. */
const priceTimeout = 5000;
/** How long to wait for the current balance before showing that it is insufficient, in milliseconds. */
const balanceTimeout = 2000;

/**
 * Submits a paid entry in these steps:
 * 1. Check pending payments and the wallet balance.
 * 2. Verify the player's identity, which can open a form.
 * 3. Check that picks and odds are still current, and verify the location.
 * 4. Create the entry and wait for the server to accept or reject it.
 * 5. Call the matching handler, clear the submitted picks, and refresh outdated data.
 */
export function useVerifyAndSubmitEntry(submission: Submission) {
  const dispatch = useAppDispatch();
  const {checkPendingPayments} = useDuplicatePaymentCheck();
  const {checkSufficientFunds} = useCheckSufficientFunds();
  const {fetchLocationToken} = useXpoint();
  const {submitEntry} = useSubmitEntry();
  const {getRewards} = useFetchRewards();
  const {fetchWalletBalance} = useFetchWalletBalance();

  const latestSubmission = useRef(submission);
  useEffect(() => {
    latestSubmission.current = submission;
  });
  const {isOpen} = useNavigation();
  const {runIfNotBusy, isBusy} = useRunIfNotBusy();
  const isPaying = useReduxSelector(selectIsEntryPaymentPending(submission));
  const {verification, isLoading: isVerifying} = useVerification({
    onSuccess: (entry: EntryPurchase) => runIfNotBusy(() => pay(entry)),
  });

  /** Use `change` to pass values that are newer than the last render, such as prices that were just fetched. */
  const verifyAndSubmitEntry = async (change?: {prizesPerGroup?: EntryDraft['prizesPerGroup']}) => {
    if (selectIsEntryPaymentPending(submission)(store.getState())) return;
    const entry = createEntryPurchase({...submission, ...change});
    if (entry) await checkFundsAndVerifyIdentity(entry);
  };

  const checkFundsAndVerifyIdentity = async (entry: EntryPurchase) => {
    const payAgain = () =>
      void checkFundsAndVerifyIdentity({...entry, existingIds: fetchExistingIds('entry')});
    const canPay = await runIfNotBusy(async () => {
      const isSameEntry = (payment: PendingPayment) => isPaymentForEntry(payment, entry);
      if (!(await checkPendingPayments('entry', payAgain, isSameEntry))) return false;
      if (!isSignedInAs(entry.playerId)) return false;
      return checkFunds(entry);
    });
    // Calls `pay` once the player's identity is verified.
    if (canPay) await verification(entry);
  };

  /** Returns whether the player can afford the entry. If not, or if the check fails, shows a message. */
  const checkFunds = async (entry: EntryPurchase) => {
    const {error, ...funds} = await checkSufficientFunds({amount: entry.entryFee, includeBonusFunds: true});
    const hasInsufficientFunds = 'sufficientFunds' in funds && !funds.sufficientFunds;
    // Refresh the balance first, because the message shows how much money is missing.
    if (hasInsufficientFunds) await refreshBalance();
    if (!isStillRelevant(entry)) return false;
    if (error) {
      await submission.onError({error});
      return false;
    }
    if (hasInsufficientFunds) {
      await submission.onInsufficientFunds(funds);
      return false;
    }
    return true;
  };

  const refreshBalance = () =>
    withTimeout(fetchWithRetry(fetchWalletBalance), balanceTimeout).catch(() => {});

  /** Returns false if the player has closed the screen or logged out since the tap. */
  const isStillRelevant = ({playerId}: EntryPurchase) => isOpen() && isSignedInAs(playerId);

  const pay = async (entry: EntryPurchase) => {
    await refreshOldPrices(entry);
    if (isStillRelevant(entry)) {
      const error = getOutdatedEntryError(entry, latestSubmission.current);
      if (error) return submission.onError({error});
    }
    const xpointToken = await fetchLocationToken();
    if (xpointToken === undefined || !isStillRelevant(entry)) return;
    await submitEntry(entry, xpointToken, outcome => handleOutcome(entry, outcome));
  };

  const handleOutcome = async (entry: EntryPurchase, outcome: PaymentOutcome) => {
    const {onSuccess, onPending, onError} = submission;
    if (outcome.status === 'failed') {
      refreshOutdatedData(entry, String(outcome.error.errorCode));
      await onError({error: outcome.error});
      return;
    }

    // The player may have been charged. If the entry was rejected, they were also refunded.
    void fetchWithRetry(fetchWalletBalance);
    if (outcome.status === 'rejected') {
      await onError({error: createRejectedError()});
      return;
    }
    // Accepted entries always have an `entry`. The type allows it to be missing, because deposits have none.
    if (outcome.status === 'unconfirmed' || !outcome.entry) {
      // Keep the picks in case the entry failed. `useDuplicatePaymentCheck` warns the player before a second payment.
      await onError({error: createPendingError()});
      return;
    }

    const {status, entry: createdEntry} = outcome;
    const handlerResult =
      status === 'completed'
        ? onSuccess({entry: createdEntry})
        : onPending({entry: createdEntry, error: createPendingError()});
    // Clear the picks before the handler finishes so that the player can't submit them again.
    clearSubmittedPicks(entry, {isScreenOpen: isOpen()});
    if (entry.rewardId) void fetchWithRetry(getRewards);
    await handlerResult;
  };

  /** Refetches the outdated data that made the server decline the entry. */
  const refreshOutdatedData = (entry: EntryPurchase, errorCode: string) => {
    const {contestId, contestRenderType, contestType} = entry;
    const scope = {contestId, contestRenderType};
    const isMultiLine = contestType === ContestTypes.multiLine;
    if (isMultiLine && refreshRewardsErrors.includes(errorCode)) {
      void fetchWithRetry(getRewards);
      dispatch(setRewardId({...scope, rewardId: undefined}));
    }
    if (errorCode === ErrorCodesEnum.INSUFFICIENT_FUNDS) void refreshBalance();
    if (outdatedEntryErrors.includes(errorCode)) {
      if (isMultiLine) dispatch(refreshPrices(scope));
      internalEventEmitter.emit('invalidQuestionForUser');
    }
  };

  return {verifyAndSubmitEntry, isLoading: isBusy || isVerifying || isPaying};
}

/** Refetches prices that may have changed since the tap, and waits until the screen shows them. */
async function refreshOldPrices({pressedAt, contestType, contestId, contestRenderType}: EntryPurchase) {
  if (contestType !== ContestTypes.multiLine || Date.now() - pressedAt < maxPriceAge) return;
  const scope = {contestId, contestRenderType};
  store.dispatch(refreshPrices(scope));
  await waitForStore(state => selectQuoteState(scope)(state) !== 'outdated', priceTimeout);
  await waitForPaint();
}
