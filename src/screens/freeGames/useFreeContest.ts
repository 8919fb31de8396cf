import {useCallback, useEffect, useState} from 'react';

import {useHasPassed} from '@/components';
import {createTitledTopBar, useNavigation} from '@/navigation';
import {REALTIME_EVENTS} from '@/realtime';
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import {useContestEvent} from '@/screens/shared/useContestEvent';
import {useRefetch} from '@/screens/shared/useRefetch';
import type {PickEmContestType} from '@/services/records';
import {selectContestEntry, useAppDispatch, useReduxSelector} from '@/store';
import {setContest} from '@/store/contests';
import {useRequestOrder, type RequestResult} from '@/utils';

export type FreeContestInputs = {
  contestId: string;
  /** Title in the top bar. Defaults to the contest's title once it has loaded. */
  title?: string;
  questionStatuses?: string[];
};

type FetchContest = () => Promise<RequestResult<{contest?: PickEmContestType}>>;

/** Fetches a free contest and keeps it up to date. `isClosed` means that it no longer accepts picks. */
export function useFreeContest(fetchContest: FetchContest, {contestId, title}: FreeContestInputs) {
  const dispatch = useAppDispatch();
  const {mergeOptions} = useNavigation();
  const [contest, setLoadedContest] = useState<PickEmContestType>();
  const startRequest = useRequestOrder();

  const fetchAndStoreContest = useCallback(async () => {
    const request = startRequest();
    const result = await fetchContest();
    const {contest: fetchedContest} = result;
    if (fetchedContest && request.accept()) {
      dispatch(setContest({contest: fetchedContest}));
      setLoadedContest({...fetchedContest, questions: fetchedContest.questions ?? []});
    }
    return result;
  }, [fetchContest, startRequest, dispatch]);

  const {refetch, refetchDebounced} = useRefetch(fetchAndStoreContest, {
    // The instructions may cover this screen, and they need the contest's images and prizes.
    refetchWhenHidden: !contest,
  });
  useEffect(() => {
    void refetch();
  }, [refetch, fetchAndStoreContest]);
  useRefetchOnReconnect(refetch);
  useContestEvent(REALTIME_EVENTS.CONTEST_STATUS_UPDATED, contestId, refetchDebounced);

  useEffect(() => {
    if (!title && contest?.title) mergeOptions({topBar: createTitledTopBar({overrideText: contest.title})});
  }, [title, contest?.title, mergeOptions]);

  const entry = useReduxSelector(selectContestEntry({contestId}));
  const hasEntryStarted = entry?.status === 'active' || entry?.status === 'closed';
  const hasContestStarted = useHasPassed(contest?.scheduled);
  return {contest, load: () => refetch(1), isClosed: hasContestStarted || hasEntryStarted};
}
