import {useEffect} from 'react';

import {internalEventEmitter, REALTIME_EVENTS, useEmitterListener} from '@/realtime';
import {selectIsEntryPaymentPending, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import type {RequestResult} from '@/utils';

import type {FetchFunction} from './RefetchScheduler';
import {useRefetchOnReconnect} from './useRefetchOnReconnect';
import {useContestEvent} from './useContestEvent';
import {useIsAdmin} from './useIsAdmin';
import {useRefetch} from './useRefetch';

type Options = ContestScope & {
  fetchContest: FetchFunction;
  /** Removes picks that are no longer available, except during a payment. */
  validateSelections: () => Promise<RequestResult<{hasDropped: boolean}>>;
  isPicked: (questionId: string) => boolean;
  /** Set this while other screens need the contest. */
  refetchWhenHidden: boolean;
};

/**
 * Refetches a contest when the app reconnects, the contest changes, or the server rejects a pick. Also checks whether
 * the player's picks are still available. Most updates are throttled, because contests are large and their odds change
 * constantly.
 */
export function useRefetchContest({
  contestId,
  contestRenderType,
  fetchContest,
  validateSelections,
  isPicked,
  refetchWhenHidden,
}: Options) {
  const {refetch, refetchDebounced, refetchThrottled} = useRefetch(fetchContest, {refetchWhenHidden});
  const {
    refetch: checkPicks,
    refetchDebounced: checkPicksDebounced,
    refetchThrottled: checkPicksThrottled,
  } = useRefetch(
    async () => {
      const result = await validateSelections();
      if (result.hasDropped) refetchDebounced();
      return result;
    },
    // Other screens show the picks too.
    {refetchWhenHidden: true},
  );
  const isPaying = useReduxSelector(selectIsEntryPaymentPending({contestId, contestRenderType}));
  useEffect(() => {
    if (!isPaying) void checkPicks();
  }, [isPaying, checkPicks]);

  useRefetchOnReconnect(() => {
    checkPicks();
    refetch();
  });

  const refresh = () => {
    checkPicksDebounced();
    refetchDebounced();
  };
  useEmitterListener(internalEventEmitter, 'invalidQuestionForUser', refresh);
  // Don't throttle this event, because it means that a game has started or ended.
  useContestEvent(REALTIME_EVENTS.BULK_QUESTIONS_UPDATED, contestId, refresh);

  const refreshThrottled = () => {
    if (refetchWhenHidden) checkPicksDebounced();
    else checkPicksThrottled();
    refetchThrottled();
  };
  // Don't throttle updates for admins, because they expect to see their own changes quickly.
  const isAdmin = useIsAdmin();
  useContestEvent(REALTIME_EVENTS.CBE_CONTEST_UPDATED, contestId, isAdmin ? refresh : refreshThrottled);

  useContestEvent(REALTIME_EVENTS.QUESTION_UPDATED, contestId, ({questionId}) => {
    if (!questionId || isPicked(questionId)) checkPicksDebounced();
  });

  return {refetch, refetchDebounced, refresh, checkPicks};
}
