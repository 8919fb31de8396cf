import {EntryTypes} from '@/constants/schema';
import {defaultEntryTypes} from '@/services/entryDefaults';
import type {ContestEntry} from '@/services/records';
import {selectEntries, selectUserId, useReduxSelector} from '@/store';

type Status = ContestEntry['status'];

const ranks: {[status: string]: number} = {active: 0, open: 1, upcoming: 1};
const rankOf = ({status}: ContestEntry) => ranks[status] ?? 2;

/** Where free games are played beside the others, the store knows their entries, too. */
const isListed = ({type}: ContestEntry) =>
  type !== EntryTypes.pickEm || defaultEntryTypes.includes(EntryTypes.pickEm);

/** The signed-in player's entries in these states: those being played first, each kind from the newest on. */
export function useEntries(statuses: Status[]) {
  const userId = useReduxSelector(selectUserId);
  const newestFirst = useReduxSelector(selectEntries({statuses, userId}));
  return {entries: newestFirst.filter(isListed).sort((a, b) => rankOf(a) - rankOf(b))};
}
