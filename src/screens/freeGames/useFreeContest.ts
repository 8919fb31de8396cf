import {useCallback, useEffect, useState} from 'react';

import {titledTopBar, useNavigation} from '@/navigation';
import type {PickEmContestType} from '@/services/records';
import {useAppDispatch} from '@/store';
import {setContest} from '@/store/contests';
import type {OperationError} from '@/utils';

export type FreeContestInputs = {
  contestId: string;
  /** Stands in the top bar already. */
  title?: string;
  questionStatuses?: string[];
};

type Reply = {contest?: PickEmContestType; error?: OperationError | null};

/** A free contest as it was read when its screen opened. What explains the game takes it from the store. */
export function useFreeContest(read: () => Promise<Reply>, {title}: FreeContestInputs) {
  const dispatch = useAppDispatch();
  const {mergeOptions} = useNavigation();
  const [contest, setLoaded] = useState<PickEmContestType>();

  const load = useCallback(
    () =>
      read().then(({contest: found}) => {
        if (!found) return;
        dispatch(setContest({contest: found}));
        setLoaded({...found, questions: found.questions ?? []});
      }),
    [read, dispatch],
  );
  useEffect(() => void load(), [load]);

  useEffect(() => {
    if (!title && contest?.title) mergeOptions({topBar: titledTopBar({overrideText: contest.title})});
  }, [title, contest?.title, mergeOptions]);

  return {contest, load};
}
