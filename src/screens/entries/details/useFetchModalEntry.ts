import {useEffect, useRef, useState} from 'react';

import {isOfflineError, showFailure, useNavigation} from '@/navigation';
import {PlayerChangedError} from '@/utils';

import {useFetchEntries} from '../useFetchEntries';

type Inputs = {
  entryId: string;
  contestId: string;
  /** Skips the first fetch, because the caller has already passed the entry to the modal. */
  hasInitialEntry: boolean;
};

/** Fetches the entry when its modal opens. If that fails, the modal closes and an error banner appears. */
export function useFetchModalEntry({entryId, contestId, hasInitialEntry}: Inputs) {
  const {fetchEntry, isLoading} = useFetchEntries();
  const {resumeIfCurrentPage, dismissModal} = useNavigation();
  const [isRefreshing, setIsRefreshing] = useState(false);
  /**
   * True until the first fetch ends. `isLoading` isn't enough, because it's still false in the first render. The modal
   * would then show the leaderboard too early and load it twice.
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
