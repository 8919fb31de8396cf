import {EntryStatus} from '@/constants/schema';
import {clientBackendService} from '@/services/ClientBackendService';
import {defaultEntryTypes, liveEntryStatuses} from '@/services/entryDefaults';
import {
  isSignedInAs,
  persistor,
  selectAreEntriesKnown,
  selectMadeEntries,
  selectOpenPayments,
  signedInUserId,
  store,
} from '@/store';
import {
  addPayment,
  changePayment,
  removePayment,
  type DepositDetails,
  type EntryDetails,
  type OpenPayment,
  type WithdrawalDetails,
} from '@/store/payments';
import {readLimit, withinTime} from '@/utils';

import type {Finding} from './findings';

/** What a press is held up for at most, so that it is remembered what there was before, and on the device. */
const memoryLimit = 2000;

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

/** The wheel is spun for the same picks again, maybe before the first entry is listed. */
function seenEntries() {
  const state = store.getState();
  return [...Object.keys(state.entries), ...Object.keys(selectMadeEntries(state))];
}

/**
 * The transactions or entries that there are already, by which a new one is known. Begun at the press: by the time the
 * money is sent, they are there. Nothing when they can't be read.
 */
export const listEarlier = (kind: OpenPayment['kind']): Promise<string[] | undefined> =>
  kind === 'entry'
    ? readEntries()
        .then(idsOf)
        .catch(() => (selectAreEntriesKnown(store.getState()) ? [] : undefined))
    : readTransactions()
        .then(idsOf)
        .catch(() => undefined);

type NewPayment = (DepositDetails | WithdrawalDetails | EntryDetails) &
  Pick<OpenPayment, 'playerId' | 'amount'>;

/**
 * To be awaited before a payment is sent: whatever happens from then on, this device knows of it. Nothing when its player
 * has left meanwhile: it must not be sent in the name of the next.
 */
export async function notePayment(details: NewPayment, earlier: ReturnType<typeof listEarlier>) {
  const sentAt = Date.now();
  const id = `payment ${sentAt} ${Math.random()}`;
  const note = {
    id,
    sentAt,
    known: [],
    knowsAll: false,
    twins: 0,
    isAwaited: true,
    isGivenUp: false,
    searches: 0,
  };
  store.dispatch(addPayment({...details, ...note}));
  const listed = await withinTime(earlier, memoryLimit).catch(() => undefined);
  const seen = details.kind === 'entry' ? seenEntries() : [];
  // Another payment may have been settled meanwhile.
  const known = [...new Set([...(openPayment(id)?.known ?? []), ...seen, ...(listed ?? [])])];
  store.dispatch(changePayment({id, change: {known, knowsAll: listed !== undefined}}));
  await withinTime(persistor.flush(), memoryLimit).catch(() => {});
  if (isSignedInAs(details.playerId)) return id;
  store.dispatch(removePayment({id, isMade: false}));
  return undefined;
}

export const openPayment = (id: string): OpenPayment | undefined => store.getState().payments[id];

/** Its outcome is known, and told by whoever calls this. */
export const endPayment = (id: string, finding: Finding) =>
  void store.dispatch(
    removePayment({
      id,
      isMade: finding.state === 'made',
      bookingId: finding.state === 'made' ? finding.bookingId : undefined,
    }),
  );

/** The backend has said no. A player whose session has ended meanwhile is told after the next log-in. */
export function refusePayment(id: string) {
  const payment = openPayment(id);
  if (!payment || isSignedInAs(payment.playerId)) return endPayment(id, {state: 'failed'});
  store.dispatch(changePayment({id, change: {isRefused: true, isAwaited: false}}));
}

/** Somebody waits for it again. */
export const awaitPayment = (id: string) =>
  void store.dispatch(changePayment({id, change: {isAwaited: true, isGivenUp: false}}));

/** Whoever has sent a payment waits no longer. If its outcome is still open, it is looked for from now on. */
export const leavePayment = (id: string) =>
  void store.dispatch(changePayment({id, change: {isAwaited: false}}));

/** The player doesn't count on it. */
export const giveUpPayment = (id: string) =>
  void store.dispatch(changePayment({id, change: {isGivenUp: true}}));

/** By which it is asked for from now on. */
export const identifyPayment = (id: string, change: {transactionId: string} | {entryId: string}) =>
  void store.dispatch(changePayment({id, change}));

/** The signed-in player's, of one kind. */
export const openPayments = (kind: OpenPayment['kind']) =>
  selectOpenPayments(store.getState()).filter(payment => payment.kind === kind);
