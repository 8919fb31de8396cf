import {useEffect, useRef} from 'react';

import {outdatedEntryErrors, refreshRewardsErrors} from '@/constants/errorCodes';
import {ContestRenderTypes, ContestTypes, PickEmPrizeTypes} from '@/constants/schema';
import {internalEventEmitter} from '@/realtime';
import {useVerification} from '@/screens/compliance/identity/useVerification';
import {useXpoint} from '@/screens/compliance/location/useXpoint';
import {useGetRewards} from '@/screens/promotions/useGetRewards';
import {useCheckSufficientFunds} from '@/screens/wallet/useCheckSufficientFunds';
import {useFetchWalletBalance} from '@/screens/wallet/useFetchWalletBalance';
import {selectPickEmSelections, selectSquadSelections, signedInUserId, store, useAppDispatch} from '@/store';
import type {ContestScope} from '@/store/contests';
import {clearPicks, renewPrices, setRewardId} from '@/store/pickEm';
import {setHasPlayed} from '@/store/settings';
import {removeSelection} from '@/store/squad';
import {
  getSquadSelectionIds,
  handleNetworkError,
  useIsMounted,
  useOneAtATime,
  useRequest,
  withinTime,
} from '@/utils';

import {useRemovePick} from '../review/useRemovePick';

import {objectionTo} from './objections';
import {endingOf, tell, type EntryHandlers, type EntrySubmitResult} from './outcomes';
import {isPaidFor, useIsPaidFor, whilePaying} from './payments';
import {useSubmitEntry, type EntryToSubmit} from './useSubmitEntry';

type Optional = 'selections' | 'entryFee' | 'prizeType';

export type EntrySubmission = ContestScope &
  Omit<EntryToSubmit, Optional | 'xpointToken'> &
  Partial<Pick<EntryToSubmit, Optional>> &
  EntryHandlers & {onInsufficientFunds: (reply: {sufficientFunds?: boolean}) => unknown};

type Entry = EntrySubmission & Omit<EntryToSubmit, 'xpointToken'> & {playerId: string};

/** What the press was for, however long it takes until it is sent; nothing when it could never be. */
function entryOf(submission: EntrySubmission): Entry | undefined {
  const {contestType, selections = {}, entryFee, prizeType, thresholds, prizesPerGroup} = submission;
  const lacksPrizes =
    (contestType === ContestTypes.squad && !thresholds) ||
    (contestType === ContestTypes.multiLine && !prizesPerGroup);
  if (!entryFee || lacksPrizes || !Object.keys(selections).length) return undefined;
  const playerId = signedInUserId();
  return {...submission, selections, entryFee, prizeType: prizeType ?? PickEmPrizeTypes.default, playerId};
}

/** A wallet that doesn't answer by then has failed: nothing was paid yet. */
const fundsLimit = 30_000;

const keyOf = ({contestId, contestRenderType}: ContestScope) =>
  [signedInUserId(), contestId, contestRenderType].join();

const isForPlayer = ({playerId}: Entry) => signedInUserId() === playerId;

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
  const {reloadWalletBalance} = useFetchWalletBalance();

  const removePick = useRemovePick(submission);

  const shown = useRef(submission);
  useEffect(() => {
    shown.current = submission;
  });

  const isHere = useIsMounted();

  const {oneAtATime, isBusy} = useOneAtATime();
  const {request: whileTelling, isLoading: isTelling} = useRequest();
  const isPaying = useIsPaidFor(keyOf(submission));
  const take = async (step: () => Promise<Next>) => {
    const next = await oneAtATime(step);
    await next?.();
  };

  const checkFunds = async (entry: Entry): Promise<Next> => {
    const check = checkSufficientFunds({amount: entry.entryFee, includeBonusFunds: true});
    const {error, ...reply} = await withinTime(check, fundsLimit).catch(handleNetworkError);
    if (!isForPlayer(entry)) return undefined;
    if (error) return () => entry.onError({error});
    if ('sufficientFunds' in reply && !reply.sufficientFunds) return () => entry.onInsufficientFunds(reply);
    return () => verification(entry);
  };

  const locateAndSend = async (entry: Entry): Promise<Next> => {
    const error = isHere.current && isForPlayer(entry) && objectionTo(entry, shown.current);
    if (error) return () => entry.onError({error});

    const xpointToken = await locate();
    // Who has closed the screen has taken the press back, and the next player never made it.
    if (xpointToken === undefined || !isHere.current || !isForPlayer(entry)) return undefined;
    const result = await whilePaying(keyOf(entry), () => submitEntry({...entry, xpointToken}));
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
    if (spendsPicks) spendPicks(entry);
    if (mayHaveCharged) await reloadWalletBalance();
  };

  /** What was picked while the entry was on its way stays for the next one. */
  const spendPicks = ({selections, contestId, contestType, contestRenderType, rewardId}: Entry) => {
    const scope = {contestId, contestRenderType};
    const isEntered = ([questionId, choiceId]: [string, string]) => selections[questionId] === choiceId;
    if (contestType === ContestTypes.multiLine) {
      const picks = Object.entries(selectPickEmSelections(scope)(store.getState()) ?? {});
      // The wheel may be spun again with the same picks.
      if (contestRenderType !== ContestRenderTypes.wheels) {
        if (picks.every(isEntered)) dispatch(clearPicks({...scope, preserveCurrentTab: true}));
        else for (const [questionId] of picks.filter(isEntered)) removePick(questionId);
      }
      dispatch(setRewardId(scope));
    }
    if (contestType === ContestTypes.squad) {
      const picks = Object.entries(
        getSquadSelectionIds(selectSquadSelections(scope)(store.getState()) ?? {}),
      );
      for (const [questionId] of picks.filter(isEntered)) dispatch(removeSelection({contestId, questionId}));
    }
    dispatch(setHasPlayed({hasPlayed: new Date().toISOString()}));
    if (rewardId) void getRewards();
  };

  const {verification, isLoading: isVerifying} = useVerification({
    onSuccess: (entry: Entry) => take(() => locateAndSend(entry)),
  });

  /** Takes what has changed since the last drawing. */
  const verifyAndSubmitEntry = async (change?: Pick<EntrySubmission, 'prizesPerGroup'>) => {
    const entry = entryOf({...submission, ...change});
    if (entry && !isPaidFor(keyOf(entry))) await take(() => checkFunds(entry));
  };

  return {verifyAndSubmitEntry, isLoading: isBusy || isTelling || isVerifying || isPaying};
}
