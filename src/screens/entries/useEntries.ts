import {EntryTypes} from '@/constants/schema';
import {defaultEntryTypes} from '@/services/entryDefaults';
import type {ContestEntry} from '@/services/records';
import {selectEntries, selectUserId, useReduxSelector} from '@/store';

type Status = ContestEntry['status'];

/** Entries with other statuses come last. */
const sortOrder: {[status: string]: number} = {active: 0, open: 1, upcoming: 1};
const getSortOrder = ({status}: ContestEntry) => sortOrder[status] ?? 2;

/** The store can contain free entries in every edition, but only some editions list them. */
const isListed = ({type}: ContestEntry) =>
  type !== EntryTypes.pickEm || defaultEntryTypes.includes(EntryTypes.pickEm);

/** Returns the signed-in player's entries with these statuses. Active entries come first, and newer ones before older ones. */
export function useEntries(statuses: Status[]) {
  const userId = useReduxSelector(selectUserId);
  const newestFirst = useReduxSelector(selectEntries({statuses, userId}));
  return {entries: newestFirst.filter(isListed).sort((a, b) => getSortOrder(a) - getSortOrder(b))};
}
