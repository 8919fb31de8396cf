import {useCallback, useEffect} from 'react';

import {internalEventEmitter, REALTIME_EVENTS, useEmitterListener, type RealtimeEvents} from '@/realtime';
import {selectIsEntryUnderWay, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import type {Outcome} from '@/utils';

import type {Read} from './RefetchScheduler';
import {useRefetchOnReconnect} from './useRefetchOnReconnect';
import {useContestEvent} from './useContestEvent';
import {useIsAdmin} from './useIsAdmin';
import {useRefetch} from './useRefetch';

type Renewed = ContestScope & {
  fetchContest: Read;
  /** Lets go of the picks that can't be played any more. */
  validateSelections: () => Promise<Outcome<{hasDropped: boolean}>>;
  /** Keeps its identity. */
  isPicked: (questionId: string) => boolean;
  /** Whether the contest is needed although nobody looks at its own page. */
  isSeenElsewhere: boolean;
};

/**
 * Keeps a contest and the player's picks in it up to date: after gaps, with its events, and when a pick was refused.
 * Odds move all evening and contests are large, so news of others' questions may wait for each other. What the player is
 * about to pay for, and what can't be picked any more, never does.
 */
export function useContestRenewal({
  contestId,
  contestRenderType,
  fetchContest,
  validateSelections,
  isPicked,
  isSeenElsewhere,
}: Renewed) {
  const {renew, renewSoon, renewPaced} = useRefetch(fetchContest, {isSeenElsewhere});
  const picks = useRefetch(
    async () => {
      const outcome = await validateSelections();
      if (outcome.hasDropped) renewSoon();
      return outcome;
    },
    // Picks are kept while the player is elsewhere, too.
    {isSeenElsewhere: true},
  );
  const {renew: checkPicks, renewSoon: checkPicksSoon, renewPaced: checkPicksPaced} = picks;
  // Those that are being paid for stay until it is known what has become of them.
  const isPaying = useReduxSelector(selectIsEntryUnderWay({contestId, contestRenderType}));
  useEffect(() => {
    if (!isPaying) void checkPicks();
  }, [isPaying, checkPicks]);

  useRefetchOnReconnect(() => {
    checkPicks();
    renew();
  });
  const refresh = useCallback(() => {
    checkPicksSoon();
    renewSoon();
  }, [checkPicksSoon, renewSoon]);
  useEmitterListener(internalEventEmitter, 'invalidQuestionForUser', refresh);
  // A game has begun or ended, and its questions with it.
  useContestEvent(REALTIME_EVENTS.BULK_QUESTIONS_UPDATED, contestId, refresh);

  const follow = useCallback(() => {
    if (isSeenElsewhere) checkPicksSoon();
    else checkPicksPaced();
    renewPaced();
  }, [isSeenElsewhere, checkPicksSoon, checkPicksPaced, renewPaced]);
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

  return {renew, renewSoon, refresh, checkPicks};
}
