import {renderHook} from '@testing-library/react-native';

import type {Random} from '../../../../sandbox/world/random';

import {PaymentMethod} from '@/constants/payments';
import {EntryStatus, PaymentTransactionStatuses} from '@/constants/schema';
import {navigation} from '@/platform/navigation';
import {clientBackendService} from '@/services/ClientBackendService';
import {contestService} from '@/services/ContestService';
import {paymentService} from '@/services/PaymentService';
import {getSignedInUserId} from '@/store';
import {prepareBackend} from '@/testing/backend';
import {skipDelays, startFakeTimers} from '@/testing/fakeTimers';
import {createRandom} from '@/testing/faults';
import {createEntryFixture} from '@/testing/fixtures';
import {wrapper} from '@/testing/providers';
import {pollUntil, trackPendingPayments} from '@/testing/trackPendingPayments';
import {NetworkingError, NoResponseError, sleep} from '@/utils';

import {clearUnchangedPicks} from '../entrySubmission/clearSubmittedPicks';
import {fetchExistingIds} from './fetchRecords';
import {payOnce} from './payOnce';
import {getPendingPayment, getPendingPayments} from './pendingPayments';
import type {NewPayment} from './savePendingPayment';
import {useDuplicatePaymentCheck} from './useDuplicatePaymentCheck';

jest.mock('../entrySubmission/clearSubmittedPicks', () => ({clearUnchangedPicks: jest.fn()}));
jest.mock('./useRefetchAfterPayment', () => ({useRefetchAfterPayment: () => () => {}}));

/** The number of histories for each kind of payment. */
const historyCount = Number(process.env.HISTORIES ?? 500);

const backend = prepareBackend({signedInAs: 'ann'});

beforeEach(() => {
  startFakeTimers();
  // Timers trigger many updates outside of `act`. Disable React's warnings about them.
  Reflect.set(globalThis, 'IS_REACT_ACT_ENVIRONMENT', false);
  jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
});
afterEach(() => jest.useRealTimers());

/**
 * Plays random histories: the player pays, waits, pays again, and restarts the app, while the server is slow, loses
 * responses, and rejects entries. Leaves out what the app can't know. For example, the server never processes a payment
 * after `maxProcessingTime`.
 */
test.each(['entry', 'deposit'] as const)(
  'the app reports each accepted payment once, and warns the player before they pay twice (%s)',
  async kind => {
    for (let number = 1; number <= historyCount; number += 1) {
      const {events, problems} = await skipDelays(playHistory(kind, number));
      if (problems.length) throw new Error([`History ${number}:`, ...events, '', ...problems].join('\n'));
    }
  },
  // In milliseconds. Enough for 50,000 histories.
  600_000,
);

const second = 1000;
const amount = 10_00;

type Kind = 'entry' | 'deposit';

async function playHistory(kind: Kind, number: number) {
  const random = createRandom(`${kind} history ${number}`);
  const startedAt = Date.now();
  const events: string[] = [];
  const problems: string[] = [];
  const addEvent = (event: string) => {
    const seconds = (Date.now() - startedAt) / second;
    events.push(`${seconds.toFixed(1)} s: ${event}`);
  };
  const server = new Server(kind, random, addEvent);

  let successMessageCount = 0;
  const showMessage = (message: string) => {
    addEvent(`the player sees "${message}"`);
    if (/completed|success/i.test(message)) successMessageCount += 1;
  };
  let tracker = trackPendingPayments(showMessage);
  const duplicateCheck = renderHook(useDuplicatePaymentCheck, {wrapper});

  /** Values of `sentAt` of payments that the player knows to be pending. Payment IDs change when the app restarts. */
  const knownPayments = new Set<unknown>();
  jest.mocked(clearUnchangedPicks).mockImplementation(payment => {
    addEvent('the app clears the picks of a pending entry');
    knownPayments.add('sentAt' in payment && payment.sentAt);
  });

  const pay = async (): Promise<void> => {
    const {appRestartCount} = backend;
    const hasRestarted = () => backend.appRestartCount > appRestartCount;
    addEvent('the player presses the pay button');
    const existingIds = fetchExistingIds(kind);
    let secondPayment: Promise<void> | undefined;
    const payAgain = () => (secondPayment = pay());
    const canPay = await duplicateCheck.result.current.checkPendingPayments(kind, payAgain);
    if (hasRestarted()) return;
    if (!canPay) {
      await sleep(random.between(1, 20) * second);
      if (hasRestarted()) return;
      if (tracker.isPromptOpen() && random.next() < 0.8) tracker.payAgain();
      await pollUntil(() => !tracker.isPromptOpen());
      await secondPayment;
      return;
    }

    let sentAt: number | undefined;
    await payOnce(createPayment(kind), {
      existingIds,
      delays: [500, 1250],
      send: async id => {
        if (hasRestarted()) return new Promise(() => {});
        sentAt = getPendingPayment(id)?.sentAt;
        checkWarnings();
        return server.processPayment();
      },
      showOutcome: async ({status}) => {
        showMessage(status);
        if (status === 'pending') knownPayments.add(sentAt);
      },
    });
  };

  /** Checks that the player has seen a message or a warning about each accepted payment. */
  const checkWarnings = () => {
    const knownPendingPayments = getPendingPayments(kind).filter(
      ({sentAt, wasPromptShown}) => wasPromptShown || knownPayments.has(sentAt),
    );
    if (server.countAcceptedPayments() > successMessageCount + knownPendingPayments.length) {
      problems.push('The player pays twice without a warning.');
    }
  };

  for (let count = 0; count < 5; count += 1) {
    const payment = pay();
    if (random.next() < 0.2) {
      await sleep(random.between(0, 10) * second);
      addEvent('the player restarts the app');
      tracker.stop();
      await backend.restartApp();
      tracker = trackPendingPayments(showMessage);
    } else {
      await payment;
    }
    await sleep(random.pick([1, 5, 70]) * second);
  }
  server.failureRate = 0;
  for (let i = 0; i < 400 && getPendingPayments(kind).length; i += 1) await sleep(10 * second);
  duplicateCheck.unmount();
  tracker.stop();

  if (getPendingPayments(kind).length) problems.push('The app still looks for a payment after an hour.');
  const acceptedCount = server.countAcceptedPayments();
  if (successMessageCount !== acceptedCount) {
    problems.push(`The player sees ${successMessageCount} success messages for ${acceptedCount} payments.`);
  }
  return {events, problems};
}

function createPayment(kind: Kind): NewPayment {
  const payment = {playerId: getSignedInUserId(), amount};
  if (kind === 'deposit') return {...payment, kind, method: PaymentMethod.EXISTING_CARD};
  return {
    ...payment,
    kind,
    contestId: 'c1',
    contestType: 'multiLine',
    contestRenderType: 'multiLine',
    prizeType: 'default',
    selections: {q1: 'q1-over'},
    sides: {q1: 'over'},
  };
}

/** An entry or a deposit. It's pending until `decidedAt`. */
type ServerRecord = {id: string; createdAt: number; decidedAt: number; isAccepted: boolean};

/** IDs are unique in all histories, because the app remembers them. */
let recordCount = 0;

class Server {
  /** The probability that a request for the player's data fails. */
  failureRate: number;
  private olderRecords: ServerRecord[] = [];
  private newRecords: ServerRecord[] = [];

  constructor(
    private kind: Kind,
    private random: Random,
    private addEvent: (event: string) => void,
  ) {
    this.failureRate = random.pick([0, 0.3, 0.6]);
    if (random.next() < 0.5) {
      const createdAt = Date.now() - random.between(5, 100) * second;
      recordCount += 1;
      this.olderRecords.push({
        id: `record ${recordCount}`,
        createdAt,
        decidedAt: createdAt,
        isAccepted: random.next() < 0.3,
      });
    }
    this.mockServices();
  }

  countAcceptedPayments = () => this.newRecords.filter(({isAccepted}) => isAccepted).length;

  async processPayment() {
    const {kind, random, addEvent} = this;
    const fault = random.pick([
      'no fault',
      'no fault',
      'lost request',
      'lost response',
      'slow processing',
      'slow processing',
      'rejection',
    ]);
    addEvent(`the app sends the payment (${fault})`);
    await this.simulateLatency();
    switch (fault) {
      case 'rejection':
        throw new NetworkingError({name: 'Rejected', errorCode: 'contest.1', statusCode: 400});
      case 'lost request':
        throw new NoResponseError();
      case 'lost response':
        this.createRecord();
        throw new NoResponseError();
      case 'slow processing':
        setTimeout(() => this.createRecord(), random.between(1, 25) * second);
        throw new NoResponseError();
    }
    const {id} = this.createRecord();
    await this.simulateLatency();
    if (kind === 'deposit') return {transactionId: id};
    return {entry: {_id: id, entryFee: amount, entryStatus: EntryStatus.pending}};
  }

  private createRecord() {
    const {kind, random, addEvent} = this;
    recordCount += 1;
    const record = {
      id: `record ${recordCount}`,
      createdAt: Date.now(),
      decidedAt: Date.now() + random.pick([0, 1, 20]) * second,
      isAccepted: kind === 'deposit' || random.next() < 0.7,
    };
    this.newRecords.push(record);
    addEvent(`the server creates ${record.id} and ${record.isAccepted ? 'accepts' : 'rejects'} it`);
    return record;
  }

  private simulateLatency = () =>
    sleep(this.random.next() < 0.2 ? 10 * second : this.random.between(30, 600));

  private async respond<Response>(getResponse: () => Response) {
    await this.simulateLatency();
    if (this.random.next() < this.failureRate) throw new NoResponseError();
    return getResponse();
  }

  private mockServices() {
    const _metaData = {hasMoreResults: false};
    jest
      .spyOn(clientBackendService, 'getLiveEntries')
      .mockImplementation(({statuses = []}) => this.respond(() => ({entries: this.getEntries(statuses)})));
    jest
      .spyOn(clientBackendService, 'getEntryHistoryRest')
      .mockImplementation(() =>
        this.respond(() => ({_metaData, entries: this.getEntries([EntryStatus.rejected])})),
      );
    jest
      .spyOn(clientBackendService, 'getTransactionHistory')
      .mockImplementation(() => this.respond(() => ({_metaData, transactions: this.getTransactions()})));
    jest.spyOn(contestService, 'getPendingEntry').mockImplementation(({entryId}) =>
      this.respond(() => ({
        entry: {_id: entryId, entryFee: amount, entryStatus: this.getStatus(entryId)},
      })),
    );
    jest.spyOn(paymentService, 'getTransaction').mockImplementation(async ({transactionId}) => {
      await this.simulateLatency();
      const isPending = this.getStatus(transactionId) === EntryStatus.pending;
      return {_id: transactionId, status: PaymentTransactionStatuses[isPending ? 'pending' : 'completed']};
    });
  }

  /** Newest first. */
  private getRecords = () => [...this.olderRecords, ...this.newRecords].reverse();

  private getStatus(recordId: string) {
    const {decidedAt, isAccepted} = this.getRecords().find(({id}) => id === recordId)!;
    if (Date.now() < decidedAt) return EntryStatus.pending;
    return isAccepted ? EntryStatus.active : EntryStatus.rejected;
  }

  private getEntries = (statuses: EntryStatus[]) =>
    this.getRecords()
      .filter(({id}) => statuses.includes(this.getStatus(id)))
      .map(({id, createdAt}) =>
        createEntryFixture({
          _id: id,
          createdAt: new Date(createdAt).toISOString(),
          selections: [{questionId: 'q1', indicator: 'none'}],
        }),
      );

  private getTransactions = () =>
    this.getRecords()
      .filter(({id}) => this.getStatus(id) === EntryStatus.active)
      .sort((a, b) => b.decidedAt - a.decidedAt)
      .map(({id, decidedAt}) => ({
        _id: id,
        amount,
        date: new Date(decidedAt).toISOString(),
        description: 'Deposit',
      }));
}
