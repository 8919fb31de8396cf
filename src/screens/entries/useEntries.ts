import {EntryTypes} from '@/constants/schema';
import {defaultEntryTypes} from '@/services/entryDefaults';
import type {ContestEntry} from '@/services/records';
import {selectEntries, selectUserId, useReduxSelector} from '@/store';

type Status = ContestEntry['status'];

/** Entries with other statuses come last. */
const sortOrder: {[status: string]: number} = {active: 0, open: 1, upcoming: 1};
const getSortOrder = ({status}: ContestEntry) => sortOrder[status] ?? 2;

/** Some editions don't list free entries, but their store can still contain them. */
const isListed = ({type}: ContestEntry) =>
  type !== EntryTypes.pickEm || defaultEntryTypes.includes(EntryTypes.pickEm);

/** Returns the signed-in player's entries with these statuses, sorted by status and then from newest to oldest. */
export function useEntries(statuses: Status[]) {
  const userId = useReduxSelector(selectUserId);
  const newestFirst = useReduxSelector(selectEntries({statuses, userId}));
  return {entries: newestFirst.filter(isListed).sort((a, b) => getSortOrder(a) - getSortOrder(b))};
}
