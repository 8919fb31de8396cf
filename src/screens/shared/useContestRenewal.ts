import {useCallback} from 'react';

import {internalEventEmitter, REALTIME_EVENTS, useEmitterListener} from '@/realtime';

import type {Read} from './Reading';
import {useCatchUp} from './useCatchUp';
import {useContestEvent} from './useContestEvent';
import {useRenewal} from './useRenewal';

type Renewed = {
  contestId: string;
  fetchContest: Read;
  /** Lets go of the picks that can't be played any more. */
  validateSelections: Read;
  /** Whether the contest is needed although nobody looks at its own page. */
  isSeenElsewhere: boolean;
};

/** Keeps a contest and the player's picks in it up to date: after gaps, with its events, and when a pick was refused. */
export function useContestRenewal({contestId, fetchContest, validateSelections, isSeenElsewhere}: Renewed) {
  const {renew, renewSoon} = useRenewal(fetchContest, {isSeenElsewhere});
  // Picks are kept while the player is elsewhere, too.
  const {renew: checkPicks, renewSoon: checkPicksSoon} = useRenewal(validateSelections, {
    isSeenElsewhere: true,
  });
  useCatchUp(() => {
    checkPicks();
    renew();
  });
  const refresh = useCallback(() => {
    checkPicksSoon();
    renewSoon();
  }, [checkPicksSoon, renewSoon]);
  useContestEvent(REALTIME_EVENTS.CBE_CONTEST_UPDATED, contestId, refresh);
  useEmitterListener(internalEventEmitter, 'invalidQuestionForUser', refresh);

  return {renew, renewSoon, refresh};
}
