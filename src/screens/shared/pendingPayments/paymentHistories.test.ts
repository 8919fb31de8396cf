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
import {createRandom, seed} from '@/testing/faults';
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

/** Number of histories for each kind of payment. */
const historyCount = Number(process.env.HISTORIES ?? 800);

const backend = prepareBackend({signedInAs: 'ann'});

beforeEach(() => {
  startFakeTimers();
  jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
});
afterEach(() => jest.useRealTimers());

test.each(['entry', 'deposit'] as const)(
  `in random histories, each accepted %s is reported once, and the player is warned before paying twice (seed "${seed}")`,
  async kind => {
    for (let number = 1; number <= historyCount; number += 1) {
      const events: string[] = [];
      const timeout = sleep(maxHistoryTime).then(() => ['A payment never ends']);
      const problems = await skipDelays(Promise.race([playHistory(kind, number, events), timeout]));
      const description = `History ${number} with SEED=${seed}`;
      expect(problems.length ? [description, ...events, ...problems] : []).toEqual([]);
      // Frees memory, because mocks remember all calls.
      jest.clearAllMocks();
    }
  },
  // In milliseconds. Enough for 40,000 histories.
  600_000,
);

type Kind = 'entry' | 'deposit';

const second = 1000;
const amount = 10_00;

/** Time limit for a history in milliseconds of fake time. The player may ignore several warnings for an hour each. */
const maxHistoryTime = 12 * 60 * 60 * second;

/**
 * The player pays up to five times, sometimes despite a warning, and may restart the app at any time. Adds what happens
 * to `events`, and returns a description of every problem.
 */
async function playHistory(kind: Kind, number: number, events: string[]) {
  const random = createRandom(`${kind} history ${number}`);
  const startedAt = Date.now();
  const problems: string[] = [];
  const addEvent = (event: string) =>
    events.push(`${((Date.now() - startedAt) / second).toFixed(1)} s: ${event}`);
  const server = new Server(kind, random, addEvent);

  let successMessageCount = 0;
  const showMessage = (message: string) => {
    addEvent(`The player sees "${message}"`);
    if (/completed|success/i.test(message)) successMessageCount += 1;
  };
  let tracker = trackPendingPayments(showMessage);
  const duplicateCheck = renderHook(useDuplicatePaymentCheck, {wrapper});

  /** Payments that the player knows to be pending, identified by `sentAt`. Their IDs change when the app restarts. */
  const knownPayments = new Set<unknown>();
  jest.mocked(clearUnchangedPicks).mockImplementation(payment => {
    addEvent('The app clears the picks of a pending entry');
    knownPayments.add('sentAt' in payment && payment.sentAt);
  });

  const pay = async (): Promise<void> => {
    // A restart ends everything that the app was doing.
    const {appRestartCount} = backend;
    const hasRestarted = () => backend.appRestartCount > appRestartCount;
    addEvent('The player presses the pay button');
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
      problems.push('The player pays twice without a warning');
    }
  };

  for (let count = 0; count < 5; count += 1) {
    const payment = pay();
    const willRestart = random.next() < 0.2;
    if (willRestart) {
      await sleep(random.between(0, 10) * second);
      addEvent('The player restarts the app');
      tracker.stop();
      await backend.restartApp();
      // Starting the app takes a few seconds.
      await sleep(3 * second);
      tracker = trackPendingPayments(showMessage);
    } else {
      await payment;
    }
    await sleep(random.pick([1, 5, 70]) * second);
  }
  server.failureRate = 0;
  await tracker.waitUntilSettled();
  duplicateCheck.unmount();
  tracker.stop();

  const acceptedCount = server.countAcceptedPayments();
  if (successMessageCount !== acceptedCount) {
    problems.push(`The player sees ${successMessageCount} success messages for ${acceptedCount} payments`);
  }
  if (getPendingPayments(kind).length) problems.push('The app still looks for a payment after an hour');
  return problems;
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

/** Used for IDs. They must differ between histories, because the app remembers them. */
let recordCount = 0;

/**
 * A server that is slow, loses responses, and rejects entries. It decides about each payment within
 * `maxProcessingTime`, because the app can't find out what happens later.
 */
class Server {
  /** Probability that a request for lists or statuses fails. */
  failureRate: number;
  /** Records from before the history. */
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
      this.olderRecords = [this.createRecord({createdAt, decidedAt: createdAt})];
    }
    this.mockServices();
  }

  countAcceptedPayments = () => this.newRecords.filter(({isAccepted}) => isAccepted).length;

  async processPayment() {
    const {random} = this;
    const process = () => {
      const decidedAt = Date.now() + random.pick([0, 1, 20]) * second;
      const record = this.createRecord({createdAt: Date.now(), decidedAt});
      this.newRecords.push(record);
      this.addEvent(`The server creates ${record.id} and ${record.isAccepted ? 'accepts' : 'rejects'} it`);
      return record;
    };
    const faults = [
      'rejection',
      'lost request',
      'lost response',
      'slow processing',
      'slow processing',
    ] as const;
    const fault = random.pick([...faults, undefined, undefined]);
    this.addEvent(`The app sends the payment (${fault ?? 'no fault'})`);
    await this.simulateLatency();
    switch (fault) {
      case 'rejection':
        throw new NetworkingError({name: 'Rejected', errorCode: 'contest.1', statusCode: 400});
      case 'lost request':
        throw new NoResponseError();
      case 'lost response':
        process();
        throw new NoResponseError();
      case 'slow processing':
        setTimeout(process, random.between(1, 25) * second);
        throw new NoResponseError();
    }
    const {id} = process();
    await this.simulateLatency();
    if (this.kind === 'deposit') return {transactionId: id};
    return {entry: {_id: id, entryFee: amount, entryStatus: EntryStatus.pending}};
  }

  private createRecord(dates: Pick<ServerRecord, 'createdAt' | 'decidedAt'>): ServerRecord {
    recordCount += 1;
    const isAccepted = this.kind === 'deposit' || this.random.next() < 0.7;
    return {...dates, id: `record ${recordCount}`, isAccepted};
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
      .mockImplementation(() => this.respond(() => ({_metaData, entries: this.getEntries(['rejected'])})));
    jest
      .spyOn(clientBackendService, 'getTransactionHistory')
      .mockImplementation(() => this.respond(() => ({_metaData, transactions: this.getTransactions()})));
    jest
      .spyOn(contestService, 'getPendingEntry')
      .mockImplementation(({entryId: _id}) =>
        this.respond(() => ({entry: {_id, entryFee: amount, entryStatus: this.getStatus(_id)}})),
      );
    jest.spyOn(paymentService, 'getTransaction').mockImplementation(async ({transactionId: _id}) => {
      await this.simulateLatency();
      const isPending = this.getStatus(_id) === 'pending';
      return {_id, status: PaymentTransactionStatuses[isPending ? 'pending' : 'completed']};
    });
  }

  private getRecords = () => [...this.olderRecords, ...this.newRecords];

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

  /** Returns completed deposits, newest first. */
  private getTransactions = () =>
    this.getRecords()
      .filter(({id}) => this.getStatus(id) === 'active')
      .sort((a, b) => b.decidedAt - a.decidedAt)
      .map(({id: _id, decidedAt}) => ({
        _id,
        amount,
        date: new Date(decidedAt).toISOString(),
        description: 'Deposit',
      }));
}
