import {useState} from 'react';

import {selectContestEntry, useReduxSelector} from '@/store';

/**
 * The entry that the player holds in a contest. Its answers are those that it had when it was first seen: what the
 * player is looking at doesn't change when the entry is read again.
 */
export function useEarlierFreeEntry(contestId: string) {
  const entry = useReduxSelector(selectContestEntry({contestId}));
  const [first, setFirst] = useState(entry);
  if (entry && entry._id !== first?._id) setFirst(entry);
  return {entry, first};
}
