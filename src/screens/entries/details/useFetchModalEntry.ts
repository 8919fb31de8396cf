import {useEffect, useState} from 'react';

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
  const {fetchEntry} = useFetchEntries();
  const {isCurrentPage, dismissModal} = useNavigation();
  const [isLoading, setIsLoading] = useState(!hasInitialEntry);

  useEffect(() => {
    if (hasInitialEntry) return;
    const fetchOrDismiss = async () => {
      const {error} = await fetchEntry({entryId, contestId});
      setIsLoading(false);
      if (!error || error instanceof PlayerChangedError) return;
      if (!isCurrentPage()) return;
      await dismissModal();
      showFailure(isOfflineError(error) ? error : {errorCode: 'localErrors.entryFailedToLoad'});
    };
    void fetchOrDismiss();
  }, [entryId, contestId, hasInitialEntry, fetchEntry, isCurrentPage, dismissModal]);

  return {isLoading, refresh: () => fetchEntry({entryId, contestId})};
}
