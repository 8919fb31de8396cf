import type {ContestEntry} from '@/services/records';
import type {RootState} from '../rootReducer';

/** Newest first. */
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

export const selectContestEntry =
  ({contestId}: {contestId: string}) =>
  (state: RootState) =>
    Object.values(state.entries).find(entry => entry.contestId === contestId) ?? null;
