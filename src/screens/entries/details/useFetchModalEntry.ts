import {useEffect, useRef, useState} from 'react';

import {isOfflineError, showFailure, useNavigation} from '@/navigation';
import {PlayerChangedError} from '@/utils';

import {useFetchEntries} from '../useFetchEntries';

type Inputs = {
  entryId: string;
  contestId: string;
  /** Skips the initial fetch. */
  hasInitialEntry: boolean;
};

/** Fetches the entry when its modal opens. If that fails, closes the modal and shows an error banner. */
export function useFetchModalEntry({entryId, contestId, hasInitialEntry}: Inputs) {
  const {fetchEntry, isLoading} = useFetchEntries();
  const {resumeIfCurrentPage, dismissModal} = useNavigation();
  const [isRefreshing, setIsRefreshing] = useState(false);
  /**
   * `isLoading` is still false on the first render. Without this state, the leaderboard would briefly mount and be
   * fetched twice.
   */
  const [isFirstFetchPending, setIsFirstFetchPending] = useState(!hasInitialEntry);

  const skipsFirstFetch = useRef(hasInitialEntry);
  useEffect(() => {
    if (skipsFirstFetch.current) return;
    const fetchOrDismiss = async () => {
      const request = fetchEntry({entryId, contestId});
      void request.then(() => setIsFirstFetchPending(false));
      const {error} = await resumeIfCurrentPage(request);
      if (!error || error instanceof PlayerChangedError) return;
      await dismissModal();
      showFailure(isOfflineError(error) ? error : {errorCode: 'localErrors.entryFailedToLoad'});
    };
    void fetchOrDismiss();
  }, [entryId, contestId, fetchEntry, resumeIfCurrentPage, dismissModal]);

  const refresh = async () => {
    setIsRefreshing(true);
    await fetchEntry({entryId, contestId});
    setIsRefreshing(false);
  };
  return {isLoading: isLoading || isFirstFetchPending, isRefreshing, refresh};
}
