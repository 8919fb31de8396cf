import {useEffect} from 'react';

import {REALTIME_EVENTS} from '@/realtime';
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import {useContestEvent} from '@/screens/shared/useContestEvent';
import {useRefetch} from '@/screens/shared/useRefetch';
import {selectSquadSelections, useReduxSelector} from '@/store';

import {useSquadSelectionQualifiers} from '../picks/useSquadSelectionQualifiers';
import {getSquadPicks} from '../picks/useValidateSquadSelections';
import {useFetchSquadThresholds} from './useFetchSquadThresholds';

type Options = {
  contestId: string;
  /** Keeps refetching while another screen is open on top, because a payment may still be in progress. */
  isForPayment?: boolean;
};

/**
 * Returns the thresholds of the current squad and keeps them up to date. After a change, `directionMoved` is set for a
 * few seconds.
 */
export function useGetSquadEntryThresholds({contestId, isForPayment = false}: Options) {
  const picks = useReduxSelector(selectSquadSelections({contestId})) ?? {};
  const {isValidEntry} = useSquadSelectionQualifiers({contestId});
  const squadKey = [isValidEntry, ...Object.keys(picks)].join();
  const {thresholds, isLoading, error, getSquadEntryThresholds} = useFetchSquadThresholds({
    contestId,
    squadKey,
  });

  useEffect(() => {
    if (!isValidEntry) return undefined;
    const controller = new AbortController();
    void getSquadEntryThresholds(controller);
    return () => controller.abort();
  }, [squadKey, isValidEntry, getSquadEntryThresholds]);

  const {refetch, refetchDebounced} = useRefetch(
    async () => (isValidEntry ? getSquadEntryThresholds() : {error: null}),
    {refetchWhenHidden: isForPayment},
  );
  useRefetchOnReconnect(refetch);
  useContestEvent(REALTIME_EVENTS.QUESTION_UPDATED, contestId, ({questionId}) => {
    const mayAffectSquad = !questionId || questionId in getSquadPicks(contestId);
    if (mayAffectSquad) refetchDebounced();
  });

  return {thresholds, isLoading, error, getSquadEntryThresholds};
}
