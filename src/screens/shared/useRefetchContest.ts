import {useCallback, useEffect} from 'react';

import {internalEventEmitter, REALTIME_EVENTS, useEmitterListener, type RealtimeEvents} from '@/realtime';
import {selectIsEntryPaymentPending, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import type {RequestResult} from '@/utils';

import type {FetchFunction} from './RefetchScheduler';
import {useRefetchOnReconnect} from './useRefetchOnReconnect';
import {useContestEvent} from './useContestEvent';
import {useIsAdmin} from './useIsAdmin';
import {useRefetch} from './useRefetch';

type Renewed = ContestScope & {
  fetchContest: FetchFunction;
  /** Lets go of the picks that can't be played any more. */
  validateSelections: () => Promise<RequestResult<{hasDropped: boolean}>>;
  /** Keeps its identity. */
  isPicked: (questionId: string) => boolean;
  /** Whether the contest is needed although nobody looks at its own page. */
  refetchWhenHidden: boolean;
};

/**
 * Keeps a contest and the player's picks in it up to date: after gaps, with its events, and when a pick was refused.
 * Odds move all evening and contests are large, so news of others' questions may wait for each other. What the player is
 * about to pay for, and what can't be picked any more, never does.
 */
export function useRefetchContest({
  contestId,
  contestRenderType,
  fetchContest,
  validateSelections,
  isPicked,
  refetchWhenHidden,
}: Renewed) {
  const {refetch, refetchDebounced, refetchThrottled} = useRefetch(fetchContest, {refetchWhenHidden});
  const picks = useRefetch(
    async () => {
      const outcome = await validateSelections();
      if (outcome.hasDropped) refetchDebounced();
      return outcome;
    },
    // Picks are kept while the player is elsewhere, too.
    {refetchWhenHidden: true},
  );
  const {refetch: checkPicks, refetchDebounced: checkPicksSoon, refetchThrottled: checkPicksPaced} = picks;
  // Those that are being paid for stay until it is known what has become of them.
  const isPaying = useReduxSelector(selectIsEntryPaymentPending({contestId, contestRenderType}));
  useEffect(() => {
    if (!isPaying) void checkPicks();
  }, [isPaying, checkPicks]);

  useRefetchOnReconnect(() => {
    checkPicks();
    refetch();
  });
  const refresh = useCallback(() => {
    checkPicksSoon();
    refetchDebounced();
  }, [checkPicksSoon, refetchDebounced]);
  useEmitterListener(internalEventEmitter, 'invalidQuestionForUser', refresh);
  // A game has begun or ended, and its questions with it.
  useContestEvent(REALTIME_EVENTS.BULK_QUESTIONS_UPDATED, contestId, refresh);

  const follow = useCallback(() => {
    if (refetchWhenHidden) checkPicksSoon();
    else checkPicksPaced();
    refetchThrottled();
  }, [refetchWhenHidden, checkPicksSoon, checkPicksPaced, refetchThrottled]);
  // Operators wait for what they have changed themselves.
  const isAdmin = useIsAdmin();
  useContestEvent(REALTIME_EVENTS.CBE_CONTEST_UPDATED, contestId, isAdmin ? refresh : follow);
  const checkOwn = useCallback(
    ({questionId}: RealtimeEvents['questionUpdated'][0]) => {
      if (!questionId || isPicked(questionId)) checkPicksSoon();
    },
    [isPicked, checkPicksSoon],
  );
  useContestEvent(REALTIME_EVENTS.QUESTION_UPDATED, contestId, checkOwn);

  return {refetch, refetchDebounced, refresh, checkPicks};
}
