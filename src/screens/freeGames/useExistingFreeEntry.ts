import {useState} from 'react';

import {selectContestEntry, useReduxSelector} from '@/store';

/**
 * Returns the player's entry in a contest.
 * - `entry` is the latest version. It stays available if a refetch removes the entry from the store.
 * - `initialEntry` is the first version. Refetches don't change it, so they can't overwrite the player's edits.
 */
export function useExistingFreeEntry(contestId: string) {
  const storedEntry = useReduxSelector(selectContestEntry({contestId}));
  const [versions, setVersions] = useState({entry: storedEntry, initialEntry: storedEntry});
  if (storedEntry && storedEntry !== versions.entry) {
    const isSameEntry = storedEntry._id === versions.initialEntry?._id;
    setVersions({entry: storedEntry, initialEntry: isSameEntry ? versions.initialEntry : storedEntry});
  }
  return versions;
}
