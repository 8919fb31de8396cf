import {EntryStatus} from '@/constants/schema';
import {clientBackendService} from '@/services/ClientBackendService';
import {defaultEntryTypes, liveEntryStatuses} from '@/services/entryDefaults';
import {selectAreEntriesKnown, signedInUserId, store} from '@/store';
import type {OpenPayment} from '@/store/payments';
import {readLimit, withinTime} from '@/utils';

/** A reply without its list doesn't say that there is nothing. */
async function listIn<Name extends string, Item>(name: Name, read: Promise<{[list in Name]?: Item[]}>) {
  const list = (await withinTime(read, readLimit))[name];
  if (!list) throw new Error(`The reply has no ${name}`);
  return list;
}

const newest = () => ({userId: signedInUserId(), page: 1, count: 20});

export const readTransactions = () =>
  listIn('transactions', clientBackendService.getTransactionHistory(newest()));

export function readEntries() {
  const statuses = [...liveEntryStatuses, EntryStatus.pending, EntryStatus.reserved];
  return listIn('entries', clientBackendService.getLiveEntries({userId: signedInUserId(), statuses}));
}

export const readSettledEntries = () =>
  listIn('entries', clientBackendService.getEntryHistoryRest({...newest(), entryTypes: defaultEntryTypes}));

const idsOf = (records: {_id: string}[]) => records.map(({_id}) => _id);

/** Ids of transactions or entries; nothing when they can't be read. */
export type EarlierOnes = Promise<string[] | undefined>;

/**
 * The transactions or entries that there are already, by which a new one is known. Begun at the press: by the time the
 * money is sent, they are there.
 */
export const listEarlier = (kind: OpenPayment['kind']): EarlierOnes =>
  kind === 'entry'
    ? readEntries()
        .then(idsOf)
        .catch(() => (selectAreEntriesKnown(store.getState()) ? [] : undefined))
    : readTransactions()
        .then(idsOf)
        .catch(() => undefined);
