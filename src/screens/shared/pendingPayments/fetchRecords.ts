import {EntryStatus} from '@/constants/schema';
import {clientBackendService} from '@/services/ClientBackendService';
import {defaultEntryTypes, liveEntryStatuses} from '@/services/entryDefaults';
import {selectAreEntriesLoaded, getSignedInUserId, store} from '@/store';
import type {PendingPayment} from '@/store/payments';
import {readTimeout, withTimeout} from '@/utils';

import {getSentAt} from './paymentLookup';

/** A reply without its list doesn't say that there is nothing. */
async function listIn<Name extends string, Item>(name: Name, read: Promise<{[list in Name]?: Item[]}>) {
  const list = (await withTimeout(read, readTimeout))[name];
  if (!list) throw new Error(`The reply has no ${name}`);
  return list;
}

const pageOf = (page: number) => ({userId: getSignedInUserId(), page, count: 20});

export const fetchTransactions = (page = 1) =>
  listIn('transactions', clientBackendService.getTransactionHistory(pageOf(page)));

export function fetchActiveEntries() {
  const statuses = [...liveEntryStatuses, EntryStatus.pending, EntryStatus.reserved];
  return listIn('entries', clientBackendService.getLiveEntries({userId: getSignedInUserId(), statuses}));
}

export const fetchSettledEntries = (page = 1) =>
  listIn(
    'entries',
    clientBackendService.getEntryHistoryRest({...pageOf(page), entryTypes: defaultEntryTypes}),
  );

/** Enough for some evenings. */
const maxPages = 10;

type Dated = {_id: string; date?: string; createdAt?: string};

/**
 * All there is since a payment, page by page: the player may have played on another device meanwhile. What was there
 * before ends it.
 */
export async function fetchRecordsSince<Item extends Dated>(
  payment: PendingPayment,
  readPage: (page: number) => Promise<Item[]>,
) {
  const {existingIds} = payment;
  const sentAt = getSentAt(payment);
  const items: Item[] = [];
  for (let page = 1; page <= maxPages; page += 1) {
    const next = await readPage(page);
    items.push(...next);
    const {_id = '', date, createdAt = date} = next.at(-1) ?? {};
    if (next.length < pageOf(page).count || existingIds.includes(_id) || Date.parse(createdAt!) < sentAt)
      break;
  }
  return items;
}

const idsOf = (records: {_id: string}[]) => records.map(({_id}) => _id);

/** Ids of transactions or entries; nothing when they can't be read. */
export type ExistingIds = Promise<string[] | undefined>;

/**
 * The transactions or entries that there are already, by which a new one is known. Begun at the press: by the time the
 * money is sent, they are there.
 */
export const fetchExistingIds = (kind: PendingPayment['kind']): ExistingIds =>
  kind === 'entry'
    ? fetchActiveEntries()
        .then(idsOf)
        .catch(() => (selectAreEntriesLoaded(store.getState()) ? [] : undefined))
    : fetchTransactions()
        .then(idsOf)
        .catch(() => undefined);
