import {deepEqual} from 'fast-equals';
import {useEffect, useRef} from 'react';

import {outdatedEntryErrors, refreshRewardsErrors} from '@/constants/errorCodes';
import {ContestTypes, PickEmPrizeTypes} from '@/constants/schema';
import {internalEventEmitter} from '@/realtime';
import {useVerification} from '@/screens/compliance/identity/useVerification';
import {useXpoint} from '@/screens/compliance/location/useXpoint';
import {useGetRewards} from '@/screens/promotions/useGetRewards';
import {useCheckSufficientFunds} from '@/screens/wallet/useCheckSufficientFunds';
import {useFetchWalletBalance} from '@/screens/wallet/useFetchWalletBalance';
import {
  isSignedInAs,
  selectArePricesCurrent,
  selectOpenPayments,
  signedInUserId,
  store,
  useAppDispatch,
  useReduxSelector,
  type RootState,
} from '@/store';
import type {ContestScope} from '@/store/contests';
import type {OpenPayment} from '@/store/payments';
import {renewPrices, setRewardId} from '@/store/pickEm';
import {painted, sleep, useIsMounted, useOneAtATime, useRequest} from '@/utils';

import {listEarlier} from '../openPayments/notes';
import {useEarlierPayments, warnOfDoubt} from '../openPayments/useEarlierPayments';
import {untilAnswered} from '../untilAnswered';
import {objectionTo} from './objections';
import {endingOf, tell, type EntryHandlers, type EntrySubmitResult} from './outcomes';
import {spendPicks} from './spendPicks';
import {useSubmitEntry, type EntryToSubmit} from './useSubmitEntry';

type Optional = 'selections' | 'entryFee' | 'prizeType';
type OfPress = 'playerId' | 'earlier' | 'made' | 'xpointToken';

type EntrySubmission = Omit<EntryToSubmit, Optional | OfPress> &
  Partial<Pick<EntryToSubmit, Optional>> &
  EntryHandlers & {onInsufficientFunds: (reply: {sufficientFunds?: boolean}) => unknown};

type Entry = EntrySubmission & Omit<EntryToSubmit, 'xpointToken'> & {pressedAt: number};

/** What the press was for, however long it takes until it is sent; nothing when it could never be. */
function entryOf(submission: EntrySubmission): Entry | undefined {
  const {contestType, selections = {}, entryFee, prizeType, thresholds, prizesPerGroup} = submission;
  const lacksPrizes =
    (contestType === ContestTypes.squad && !thresholds) ||
    (contestType === ContestTypes.multiLine && !prizesPerGroup);
  if (!entryFee || lacksPrizes || !Object.keys(selections).length) return undefined;
  return {
    ...submission,
    selections,
    entryFee,
    prizeType: prizeType ?? PickEmPrizeTypes.default,
    playerId: signedInUserId(),
    pressedAt: Date.now(),
    earlier: listEarlier('entry'),
  };
}

/** Its screen may be closed and opened again meanwhile, with the same picks. */
const selectIsPaying =
  ({contestId, contestRenderType}: ContestScope) =>
  (state: RootState) =>
    selectOpenPayments(state).some(
      payment =>
        payment.kind === 'entry' &&
        payment.isAwaited &&
        payment.contestId === contestId &&
        payment.contestRenderType === contestRenderType,
    );

const isTheSame = (payment: OpenPayment, {contestId, prizeType, selections, entryFee}: Entry) =>
  payment.kind === 'entry' &&
  entryFee.eq(payment.amount) &&
  deepEqual([payment.contestId, payment.prizeType, payment.selections], [contestId, prizeType, selections]);

const isForPlayer = ({playerId}: Entry) => isSignedInAs(playerId);

/** Who had to prove their identity has been away for longer than prices stand still, in milliseconds. */
const priceLife = 5000;
/** How long new ones are waited for. */
const pricePatience = 5000;

/** Has the bar beneath the review ask for the prices anew, and waits until the review shows them. */
async function renewOldPrices({pressedAt, contestType, contestId, contestRenderType}: Entry) {
  if (contestType !== ContestTypes.multiLine || Date.now() - pressedAt < priceLife) return;
  const scope = {contestId, contestRenderType};
  store.dispatch(renewPrices(scope));
  const end = performance.now() + pricePatience;
  while (!selectArePricesCurrent(scope)(store.getState()) && performance.now() < end) await sleep(100);
  await painted();
}

/** What is left to do once the next press counts again. */
type Next = (() => unknown) | undefined;

/**
 * The one way to pay for an entry: money, identity and place are checked, then it is created and asked for until it is
 * decided. `outcomes.ts` says what each ending means for the money, for what the player is told, and for the picks.
 */
export function useVerifyAndSubmitEntry(submission: EntrySubmission) {
  const dispatch = useAppDispatch();
  const {checkSufficientFunds} = useCheckSufficientFunds();
  const {locate} = useXpoint();
  const {submitEntry} = useSubmitEntry();
  const {getRewards} = useGetRewards();
  const {fetchWalletBalance} = useFetchWalletBalance();

  const {findObstacle} = useEarlierPayments();

  const shown = useRef(submission);
  useEffect(() => {
    shown.current = submission;
  });

  const isHere = useIsMounted();

  const {oneAtATime, isBusy} = useOneAtATime();
  const {request: whileTelling, isLoading: isTelling} = useRequest();
  const isPaying = useReduxSelector(selectIsPaying(submission));
  const take = async (step: () => Promise<Next>) => {
    const next = await oneAtATime(step);
    await next?.();
  };

  /** The same entry may have been paid for already, though its player was told nothing. */
  const checkEarlier = async (entry: Entry): Promise<Next> => {
    const obstacle = await findObstacle('entry', payment => isTheSame(payment, entry));
    if (!isForPlayer(entry) || obstacle?.state === 'told') return undefined;
    if (obstacle?.state === 'made') {
      const made = {paymentId: obstacle.payment.id, entryId: obstacle.bookingId};
      const result = await submitEntry({...entry, made, xpointToken: ''});
      return () => conclude(entry, result);
    }
    if (obstacle?.state !== 'doubt') return checkFunds(entry);
    const payAgain = () => void take(() => checkFunds({...entry, earlier: listEarlier('entry')}));
    return () => warnOfDoubt(obstacle.payment, payAgain);
  };

  const checkFunds = async (entry: Entry): Promise<Next> => {
    const {error, ...reply} = await checkSufficientFunds({amount: entry.entryFee, includeBonusFunds: true});
    if (!isForPlayer(entry)) return undefined;
    if (error) return () => entry.onError({error});
    if ('sufficientFunds' in reply && !reply.sufficientFunds) return () => entry.onInsufficientFunds(reply);
    return () => verification(entry);
  };

  const locateAndSend = async (entry: Entry): Promise<Next> => {
    await renewOldPrices(entry);
    const error = isHere.current && isForPlayer(entry) && objectionTo(entry, shown.current);
    if (error) return () => entry.onError({error});

    const xpointToken = await locate();
    // Who has closed the screen has taken the press back, and the next player never made it.
    if (xpointToken === undefined || !isHere.current || !isForPlayer(entry)) return undefined;
    const result = await submitEntry({...entry, xpointToken});
    return () => conclude(entry, result);
  };

  const conclude = async (entry: Entry, result: EntrySubmitResult) => {
    if (!isForPlayer(entry)) return;
    const {contestId, contestType, contestRenderType} = entry;
    const scope = {contestId, contestRenderType};
    const errorCode = String(result.error?.errorCode);
    if (contestType === ContestTypes.multiLine && refreshRewardsErrors.includes(errorCode)) {
      void getRewards();
      dispatch(setRewardId(scope));
    }
    if (outdatedEntryErrors.includes(errorCode)) {
      if (contestType === ContestTypes.multiLine) dispatch(renewPrices(scope));
      internalEventEmitter.emit('invalidQuestionForUser');
    }
    // Whatever the screen makes of it, the rest must be done. As it closes, there is nothing to pay for any more.
    void whileTelling(async () => {
      await tell(result, entry);
      return {};
    });
    const {mayHaveCharged, spendsPicks} = endingOf(result);
    if (spendsPicks) {
      spendPicks(entry, {isHere: isHere.current});
      if (entry.rewardId) void getRewards();
    }
    if (mayHaveCharged) await untilAnswered(fetchWalletBalance);
  };

  const {verification, isLoading: isVerifying} = useVerification({
    onSuccess: (entry: Entry) => take(() => locateAndSend(entry)),
  });

  /** Takes what has changed since the last drawing. */
  const verifyAndSubmitEntry = async (change?: Pick<EntrySubmission, 'prizesPerGroup'>) => {
    if (selectIsPaying(submission)(store.getState())) return;
    const entry = entryOf({...submission, ...change});
    if (entry) await take(() => checkEarlier(entry));
  };

  return {verifyAndSubmitEntry, isLoading: isBusy || isTelling || isVerifying || isPaying};
}
