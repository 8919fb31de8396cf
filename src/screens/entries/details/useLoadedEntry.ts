import {useEffect, useRef, useState} from 'react';

import {isForWantOfConnection, showFailure, useNavigation} from '@/navigation';
import {PlayerChangedError} from '@/utils';

import {useFetchEntries} from '../useFetchEntries';

type Inputs = {
  entryId: string;
  contestId: string;
  /** The opener has handed over what is to be shown. */
  hasRecord: boolean;
};

/** Reads the entry of a modal as it opens, and whenever the player asks. Without it there is nothing to show. */
export function useLoadedEntry({entryId, contestId, hasRecord}: Inputs) {
  const {fetchEntry, isLoading} = useFetchEntries();
  const {whileHere, dismissModal} = useNavigation();
  const [isRefreshing, setIsRefreshing] = useState(false);
  /** From the first drawing on: else the standings would be there before the load begins, and be read twice. */
  const [isOpening, setIsOpening] = useState(!hasRecord);

  const isGiven = useRef(hasRecord);
  useEffect(() => {
    const load = async () => {
      const outcome = fetchEntry({entryId, contestId});
      void outcome.then(() => setIsOpening(false));
      const {error} = await whileHere(outcome);
      if (!error || error instanceof PlayerChangedError) return;
      await dismissModal();
      showFailure(isForWantOfConnection(error) ? error : {errorCode: 'localErrors.entryFailedToLoad'});
    };
    if (!isGiven.current) void load();
  }, [entryId, contestId, fetchEntry, whileHere, dismissModal]);

  const refresh = async () => {
    setIsRefreshing(true);
    await fetchEntry({entryId, contestId});
    setIsRefreshing(false);
  };
  return {isLoading: isLoading || isOpening, isRefreshing, refresh};
}
