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
import {
  isSignedInAs,
  selectIsEntryPaymentPending,
  selectQuoteState,
  store,
  useAppDispatch,
  useReduxSelector,
  waitForStore,
} from '@/store';
import {refreshPrices, setRewardId} from '@/store/pickEm';
import {waitForPaint, useRunIfNotBusy, withTimeout} from '@/utils';

import {fetchExistingIds} from '../pendingPayments/fetchRecords';
import type {PaymentOutcome} from '../pendingPayments/payOnce';
import {useDuplicatePaymentCheck} from '../pendingPayments/useDuplicatePaymentCheck';
import {fetchWithRetry} from '../fetchWithRetry';
import {createEntryPurchase, isPaymentForEntry, type EntryPurchase, type EntryDraft} from './entryPurchase';
import {getOutdatedEntryError} from './getOutdatedEntryError';
import {outcomeEffects, callOutcomeHandler, type EntryHandlers} from './entryOutcomes';
import {clearSubmittedPicks} from './clearSubmittedPicks';
import {useSubmitEntry} from './useSubmitEntry';

type Submission = EntryDraft &
  EntryHandlers & {onInsufficientFunds: (reply: {sufficientFunds?: boolean}) => unknown};

/** Who had to prove their identity has been away for longer than prices stand still, in milliseconds. */
const priceLife = 5000;
/** How long new ones are waited for. */
const priceTimeout = 5000;
/** How long a player who lacks money waits to hear of it, in milliseconds. */
const balanceTimeout = 2000;

/** Has the bar beneath the review ask for the prices anew, and waits until the review shows them. */
async function renewOldPrices({pressedAt, contestType, contestId, contestRenderType}: EntryPurchase) {
  if (contestType !== ContestTypes.multiLine || Date.now() - pressedAt < priceLife) return;
  const scope = {contestId, contestRenderType};
  store.dispatch(refreshPrices(scope));
  await waitForStore(state => selectQuoteState(scope)(state) !== 'outdated', priceTimeout);
  await waitForPaint();
}

/**
 * The one way to pay for an entry: earlier ones, money, identity and place are checked, then it is created and asked for
 * until it is decided. `outcomes.ts` says what each ending means for the money, for what the player is told, and for the
 * picks.
 */
export function useVerifyAndSubmitEntry(submission: Submission) {
  const dispatch = useAppDispatch();
  const {checkPendingPayments} = useDuplicatePaymentCheck();
  const {checkSufficientFunds} = useCheckSufficientFunds();
  const {fetchLocationToken} = useXpoint();
  const {submitEntry} = useSubmitEntry();
  const {getRewards} = useFetchRewards();
  const {fetchWalletBalance} = useFetchWalletBalance();

  const shown = useRef(submission);
  useEffect(() => {
    shown.current = submission;
  });
  const {isOpen} = useNavigation();
  const {runIfNotBusy, isBusy} = useRunIfNotBusy();
  const isPaying = useReduxSelector(selectIsEntryPaymentPending(submission));

  /** Who has closed the screen has taken the press back, and the next player never made it. */
  const isWanted = ({playerId}: EntryPurchase) => isOpen() && isSignedInAs(playerId);

  /** What the player is shown may have been spent on another device; what lacks is reckoned from it. */
  const renewBalance = () => withTimeout(fetchWithRetry(fetchWalletBalance), balanceTimeout).catch(() => {});

  const hasFunds = async (entry: EntryPurchase) => {
    const {error, ...reply} = await checkSufficientFunds({amount: entry.entryFee, includeBonusFunds: true});
    const isShort = 'sufficientFunds' in reply && !reply.sufficientFunds;
    if (isShort) await renewBalance();
    if (!isWanted(entry)) return false;
    if (error) await submission.onError({error});
    else if (isShort) await submission.onInsufficientFunds(reply);
    return !error && !isShort;
  };

  const start = async (entry: EntryPurchase) => {
    const payAgain = () => void start({...entry, existingIds: fetchExistingIds('entry')});
    const isReady = await runIfNotBusy(
      async () =>
        (await checkPendingPayments('entry', payAgain, payment => isPaymentForEntry(payment, entry))) &&
        isSignedInAs(entry.playerId) &&
        (await hasFunds(entry)),
    );
    // Who has to prove their identity first goes on behind the form, or never.
    if (isReady) await verification(entry);
  };

  const pay = async (entry: EntryPurchase) => {
    await renewOldPrices(entry);
    const error = isWanted(entry) && getOutdatedEntryError(entry, shown.current);
    // What the screen objects to it has read anew already.
    if (error) return submission.onError({error});

    const xpointToken = await fetchLocationToken();
    if (xpointToken !== undefined && isWanted(entry)) {
      await submitEntry(entry, xpointToken, ending => conclude(entry, ending));
    }
  };

  const conclude = async (entry: EntryPurchase, ending: PaymentOutcome) => {
    if (ending.status === 'failed') renewWhatWasRefused(entry, String(ending.error.errorCode));
    const {mayHaveCharged, clearsPicks} = outcomeEffects[ending.status];
    // As its screen closes, there is nothing to pay for any more.
    const told = callOutcomeHandler(ending, submission);
    if (clearsPicks) {
      clearSubmittedPicks(entry, {isHere: isOpen()});
      if (entry.rewardId) void fetchWithRetry(getRewards);
    }
    if (mayHaveCharged) void fetchWithRetry(fetchWalletBalance);
    await told;
  };

  const renewWhatWasRefused = (
    {contestId, contestRenderType, contestType}: EntryPurchase,
    errorCode: string,
  ) => {
    const scope = {contestId, contestRenderType};
    if (contestType === ContestTypes.multiLine && refreshRewardsErrors.includes(errorCode)) {
      void fetchWithRetry(getRewards);
      dispatch(setRewardId(scope));
    }
    if (errorCode === ErrorCodesEnum.INSUFFICIENT_FUNDS) void renewBalance();
    if (outdatedEntryErrors.includes(errorCode)) {
      if (contestType === ContestTypes.multiLine) dispatch(refreshPrices(scope));
      internalEventEmitter.emit('invalidQuestionForUser');
    }
  };

  const {verification, isLoading: isVerifying} = useVerification({
    onSuccess: (entry: EntryPurchase) => runIfNotBusy(() => pay(entry)),
  });

  /** Takes what has changed since the last drawing. */
  const verifyAndSubmitEntry = async (change?: {prizesPerGroup?: EntryDraft['prizesPerGroup']}) => {
    if (selectIsEntryPaymentPending(submission)(store.getState())) return;
    const entry = createEntryPurchase({...submission, ...change});
    if (entry) await start(entry);
  };

  return {verifyAndSubmitEntry, isLoading: isBusy || isVerifying || isPaying};
}
