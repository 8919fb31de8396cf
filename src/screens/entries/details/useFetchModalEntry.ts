import {useEffect, useRef, useState} from 'react';

import {isOfflineError, showFailure, useNavigation} from '@/navigation';
import {PlayerChangedError} from '@/utils';

import {useFetchEntries} from '../useFetchEntries';

type Inputs = {
  entryId: string;
  contestId: string;
  /** The opener has handed over what is to be shown. */
  hasInitialEntry: boolean;
};

/** Reads the entry of a modal as it opens, and whenever the player asks. Without it there is nothing to show. */
export function useFetchModalEntry({entryId, contestId, hasInitialEntry}: Inputs) {
  const {fetchEntry, isLoading} = useFetchEntries();
  const {resumeIfCurrentPage, dismissModal} = useNavigation();
  const [isRefreshing, setIsRefreshing] = useState(false);
  /** From the first drawing on: else the standings would be there before the load begins, and be read twice. */
  const [isOpening, setIsOpening] = useState(!hasInitialEntry);

  const isGiven = useRef(hasInitialEntry);
  useEffect(() => {
    const load = async () => {
      const outcome = fetchEntry({entryId, contestId});
      void outcome.then(() => setIsOpening(false));
      const {error} = await resumeIfCurrentPage(outcome);
      if (!error || error instanceof PlayerChangedError) return;
      await dismissModal();
      showFailure(isOfflineError(error) ? error : {errorCode: 'localErrors.entryFailedToLoad'});
    };
    if (!isGiven.current) void load();
  }, [entryId, contestId, fetchEntry, resumeIfCurrentPage, dismissModal]);

  const refresh = async () => {
    setIsRefreshing(true);
    await fetchEntry({entryId, contestId});
    setIsRefreshing(false);
  };
  return {isLoading: isLoading || isOpening, isRefreshing, refresh};
}
