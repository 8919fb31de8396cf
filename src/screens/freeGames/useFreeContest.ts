import {useCallback, useEffect, useState} from 'react';

import {useHasPassed} from '@/components';
import {createTitledTopBar, useNavigation} from '@/navigation';
import {REALTIME_EVENTS} from '@/realtime';
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import {useContestEvent} from '@/screens/shared/useContestEvent';
import {useRefetch} from '@/screens/shared/useRefetch';
import type {ContestEntry, PickEmContestType} from '@/services/records';
import {selectContestEntry, useAppDispatch, useReduxSelector} from '@/store';
import {setContest} from '@/store/contests';
import {useRequestOrder, type RequestResult} from '@/utils';

export type FreeContestInputs = {
  contestId: string;
  /** Stands in the top bar already. */
  title?: string;
  questionStatuses?: string[];
};

type Read = () => Promise<RequestResult<{contest?: PickEmContestType}>>;

const hasBegun = ({status}: ContestEntry) => status === 'active' || status === 'closed';

/** A free contest as it stands, and whether it still takes picks. What explains the game takes it from the store. */
export function useFreeContest(read: Read, {contestId, title}: FreeContestInputs) {
  const dispatch = useAppDispatch();
  const {mergeOptions} = useNavigation();
  const [contest, setLoaded] = useState<PickEmContestType>();
  const begin = useRequestOrder();

  const load = useCallback(async () => {
    const reply = begin();
    const outcome = await read();
    const {contest: found} = outcome;
    if (found && reply.accept()) {
      dispatch(setContest({contest: found}));
      setLoaded({...found, questions: found.questions ?? []});
    }
    return outcome;
  }, [read, begin, dispatch]);

  // What explains the game stands above it at first, and takes the contest from here.
  const {refetch, refetchDebounced} = useRefetch(load, {refetchWhenHidden: !contest});
  useEffect(() => void refetch(), [refetch, load]);
  useRefetchOnReconnect(refetch);
  useContestEvent(REALTIME_EVENTS.CONTEST_STATUS_UPDATED, contestId, refetchDebounced);

  useEffect(() => {
    if (!title && contest?.title) mergeOptions({topBar: createTitledTopBar({overrideText: contest.title})});
  }, [title, contest?.title, mergeOptions]);

  const entry = useReduxSelector(selectContestEntry({contestId}));
  const isOver = useHasPassed(contest?.scheduled);
  return {contest, load: () => refetch(1), isClosed: isOver || Boolean(entry && hasBegun(entry))};
}
