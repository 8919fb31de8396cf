import {clientBackendService} from '@/services/ClientBackendService';
import {defaultEntryTypes, liveEntryStatuses, pendingEntryStatuses} from '@/services/entryDefaults';
import {getSignedInUserId} from '@/store';
import type {PendingPayment} from '@/store/payments';
import {readTimeout, withTimeout} from '@/utils';

import {getSentAt} from './paymentLookup';

const pageSize = 20;
/** Limits how far back records are fetched. 200 records cover several evenings of play. */
const maxPages = 10;

/**
 * Returns the list with the given name from a response. Throws if it is missing, because an empty list would mean that
 * the player has no records.
 */
async function getListFromResponse<Name extends string, Item>(
  name: Name,
  request: Promise<{[list in Name]?: Item[]}>,
) {
  const list = (await withTimeout(request, readTimeout))[name];
  if (!list) throw new Error(`The response has no ${name}`);
  return list;
}

export const fetchTransactions = (page = 1) =>
  getListFromResponse(
    'transactions',
    clientBackendService.getTransactionHistory({userId: getSignedInUserId(), page, count: pageSize}),
  );

export const fetchActiveEntries = () =>
  getListFromResponse(
    'entries',
    clientBackendService.getLiveEntries({
      userId: getSignedInUserId(),
      statuses: [...liveEntryStatuses, ...pendingEntryStatuses],
    }),
  );

export const fetchSettledEntries = (page = 1) =>
  getListFromResponse(
    'entries',
    clientBackendService.getEntryHistoryRest({
      userId: getSignedInUserId(),
      page,
      count: pageSize,
      entryTypes: defaultEntryTypes,
    }),
  );

/** Transactions have a `date`, and entries have `createdAt`. */
type DatedRecord = {_id: string; date?: string; createdAt?: string};

/** Fetches pages of records, newest first, until the records are older than the payment. */
export async function fetchRecordsSince<Item extends DatedRecord>(
  payment: PendingPayment,
  fetchPage: (page: number) => Promise<Item[]>,
) {
  const sentAt = getSentAt(payment);
  const records: Item[] = [];
  for (let page = 1; page <= maxPages; page += 1) {
    const pageRecords = await fetchPage(page);
    records.push(...pageRecords);
    const oldestRecord = pageRecords.at(-1);
    if (!oldestRecord || pageRecords.length < pageSize) break;
    if (payment.existingIds.includes(oldestRecord._id)) break;
    const {createdAt, date = ''} = oldestRecord;
    if (Date.parse(createdAt ?? date) < sentAt) break;
  }
  return records;
}

/** IDs of transactions or entries, or undefined if they can't be fetched. */
export type ExistingIdsRequest = Promise<string[] | undefined>;

/**
 * Fetches the IDs of the player's existing transactions or entries. Lookups of the next payment ignore them. Call this
 * as soon as the player taps so that the IDs arrive before the payment is sent.
 */
export async function fetchExistingIds(kind: PendingPayment['kind']): ExistingIdsRequest {
  try {
    // The settled entries include rejected ones, which could be mistaken for the next entry with the same picks.
    const requests = kind === 'entry' ? [fetchActiveEntries(), fetchSettledEntries()] : [fetchTransactions()];
    const lists = await Promise.all<{_id: string}[]>(requests);
    return lists.flat().map(({_id}) => _id);
  } catch {
    return undefined;
  }
}
