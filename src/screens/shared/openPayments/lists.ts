import {EntryStatus} from '@/constants/schema';
import {clientBackendService} from '@/services/ClientBackendService';
import {defaultEntryTypes, liveEntryStatuses} from '@/services/entryDefaults';
import {selectAreEntriesLoaded, signedInUserId, store} from '@/store';
import type {PendingPayment} from '@/store/payments';
import {readLimit, withinTime} from '@/utils';

import {sendingTime} from './findings';

/** A reply without its list doesn't say that there is nothing. */
async function listIn<Name extends string, Item>(name: Name, read: Promise<{[list in Name]?: Item[]}>) {
  const list = (await withinTime(read, readLimit))[name];
  if (!list) throw new Error(`The reply has no ${name}`);
  return list;
}

const pageOf = (page: number) => ({userId: signedInUserId(), page, count: 20});

export const fetchTransactions = (page = 1) =>
  listIn('transactions', clientBackendService.getTransactionHistory(pageOf(page)));

export function readEntries() {
  const statuses = [...liveEntryStatuses, EntryStatus.pending, EntryStatus.reserved];
  return listIn('entries', clientBackendService.getLiveEntries({userId: signedInUserId(), statuses}));
}

export const readSettledEntries = (page = 1) =>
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
export async function readSince<Item extends Dated>(
  payment: PendingPayment,
  readPage: (page: number) => Promise<Item[]>,
) {
  const {known} = payment;
  const sentAt = sendingTime(payment);
  const items: Item[] = [];
  for (let page = 1; page <= maxPages; page += 1) {
    const next = await readPage(page);
    items.push(...next);
    const {_id = '', date, createdAt = date} = next.at(-1) ?? {};
    if (next.length < pageOf(page).count || known.includes(_id) || Date.parse(createdAt!) < sentAt) break;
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
    ? readEntries()
        .then(idsOf)
        .catch(() => (selectAreEntriesLoaded(store.getState()) ? [] : undefined))
    : fetchTransactions()
        .then(idsOf)
        .catch(() => undefined);
