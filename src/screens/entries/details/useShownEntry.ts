import {useEffect, useState} from 'react';

import {useEntry} from '@/components';
import type {ContestEntry} from '@/services/records';
import {signedInUserId} from '@/store';

import {useFetchEntries} from '../useFetchEntries';

type Inputs = {entryId: string; contestId: string; overrideEntry?: ContestEntry; forHistory?: boolean};

/**
 * The entry as it stands by now; what is over stays as the history has it. A reload of all live entries takes those
 * that have been settled out of the store: what the player is looking at stays, and is read once more for its result.
 */
export function useShownEntry({entryId, contestId, overrideEntry, forHistory}: Inputs) {
  const stored = useEntry(entryId);
  const [lastStored, setLastStored] = useState(stored);
  if (stored && stored !== lastStored) setLastStored(stored);
  const followed = stored ?? lastStored;

  const {fetchEntry} = useFetchEntries();
  const isGone = !stored && lastStored !== undefined;
  useEffect(() => {
    if (isGone && signedInUserId()) void fetchEntry({entryId, contestId});
  }, [isGone, fetchEntry, entryId, contestId]);

  return forHistory ? (overrideEntry ?? followed) : (followed ?? overrideEntry);
}
