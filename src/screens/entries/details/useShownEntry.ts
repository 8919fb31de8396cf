import {useCallback, useEffect, useState} from 'react';

import {useEntry} from '@/components';
import {REALTIME_EVENTS} from '@/realtime';
import {useContestEvent} from '@/screens/shared/useContestEvent';
import {useRefetch} from '@/screens/shared/useRefetch';
import type {ContestEntry} from '@/services/records';
import {getSignedInUserId} from '@/store';
import {isAffectedByQuestion} from '@/utils';

import {useFetchEntries} from '../useFetchEntries';

type Inputs = {entryId: string; contestId: string; overrideEntry?: ContestEntry; forHistory?: boolean};

/**
 * The entry as it stands by now; what is over stays as the history has it, until its payout is corrected. A reload of
 * all live entries takes those that have been settled out of the store: what the player is looking at stays, and is read
 * once more for its result.
 */
export function useShownEntry({entryId, contestId, overrideEntry, forHistory}: Inputs) {
  const stored = useEntry(entryId);
  const [lastStored, setLastStored] = useState(stored);
  if (stored && stored !== lastStored) setLastStored(stored);
  const followed = stored ?? lastStored;

  const {fetchEntry} = useFetchEntries();
  const [isReadAnew, setIsReadAnew] = useState(false);
  const {refetch, refetchDebounced} = useRefetch(async () => {
    const outcome = await fetchEntry({entryId, contestId});
    if (!outcome.error) setIsReadAnew(true);
    return outcome;
  });
  const isGone = !stored && lastStored !== undefined;
  useEffect(() => {
    if (isGone && getSignedInUserId()) void refetch();
  }, [isGone, refetch]);

  const ofHistory = forHistory && !isReadAnew ? overrideEntry : undefined;
  const current = ofHistory ?? stored;
  const onQuestionChange = useCallback(
    ({questionId}: {questionId?: string}) => {
      if (current && isAffectedByQuestion(current, questionId)) refetchDebounced();
    },
    [current, refetchDebounced],
  );
  // One that is called off settles nothing while others are open, and no news of the entry tells of it.
  useContestEvent(REALTIME_EVENTS.QUESTION_UPDATED, contestId, onQuestionChange);

  return ofHistory ?? followed ?? overrideEntry;
}
