import type {ContestEntry} from '@/services/records';
import type {RootState} from '../rootReducer';

/** Returns the user's entries with any of the statuses, newest first. */
export const selectEntries =
  ({statuses, userId}: {statuses: ContestEntry['status'][]; userId: string}) =>
  (state: RootState) =>
    Object.values(state.entries)
      .filter(entry => statuses.includes(entry.status) && entry.userId === userId)
      .sort((a, b) => Date.parse(b.createdAt) - Date.parse(a.createdAt));

export const selectEntry =
  ({entryId}: {entryId: string}) =>
  (state: RootState): ContestEntry | undefined =>
    state.entries[entryId];

/** Returns the player's own entry in the contest. The store can also contain other players' entries. */
export const selectContestEntry =
  ({contestId}: {contestId: string}) =>
  ({entries, authentication: {userId}}: RootState) =>
    Object.values(entries).find(
      entry => entry.contestId === contestId && (!userId || entry.userId === userId),
    ) ?? null;
