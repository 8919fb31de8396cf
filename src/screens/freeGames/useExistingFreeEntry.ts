import {useState} from 'react';

import {selectContestEntry, useReduxSelector} from '@/store';

/**
 * The entry that the player holds in a contest, also while a reload of all entries leaves it out. `first` has the
 * answers that it had when it was first seen: what the player is looking at doesn't change when it is read again.
 */
export function useExistingFreeEntry(contestId: string) {
  const stored = useReduxSelector(selectContestEntry({contestId}));
  const [known, setKnown] = useState({entry: stored, initialEntry: stored});
  if (stored && stored !== known.entry) {
    const isSame = stored._id === known.initialEntry?._id;
    setKnown({entry: stored, initialEntry: isSame ? known.initialEntry : stored});
  }
  return known;
}
