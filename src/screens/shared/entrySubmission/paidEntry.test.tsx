import {act, waitFor} from '@testing-library/react-native';

import type {ResponseMock} from '../../../../sandbox/control';
import {serializeEntry} from '../../../../sandbox/views/entries';

import type {QuestionGroupType} from '@/services/records';
import {liveEntryStatuses} from '@/services/entryDefaults';
import {
  getSignedInUserId,
  resetAllStateAction,
  selectEntries,
  selectPendingPayments,
  selectPickEmSelectionsData,
  store,
} from '@/store';
import {rehydrated} from '@/store/globalActions';
import type {PendingPayment} from '@/store/payments';
import {addSelection, removeSelection} from '@/store/pickEm';
import {backend, games, prepareEntry, testEntryPayments, type Game} from '@/testing/paidEntries';
import {trackPendingPayments, pollUntil} from '@/testing/trackPendingPayments';
import {Decimal, sleep} from '@/utils';

const createEntry = ['POST', '/api/v5/contests/:contestId/entries'] as const;
/** The request times out, but the server creates the entry 20 seconds later. */
const createdLate: ResponseMock = {status: 504, processAfter: 20_000};
const fee = new Decimal(1000);
const allGames = Object.keys(games) as Game[];

testEntryPayments({game: 'multiLine'});

test('an accepted entry appears in the list of entries even if the first request for it fails and the client backend still calls it pending', async () => {
  backend.control.setBehavior({entryDelay: 0});
  const selectListedEntries = selectEntries({statuses: liveEntryStatuses, userId: getSignedInUserId()});
  const countListedEntries = () => selectListedEntries(store.getState()).length;
  const initialCount = countListedEntries();
  const {shownMessages, press, unmount} = await prepareEntry('multiLine', fee);
  const fetchEntryRoute = ['GET', '/api/v1/contests/:contestId/entry/:entryId'] as const;
  backend.control.mockNextResponse(...fetchEntryRoute, {drop: true});
  backend.control.mockNextResponse(...fetchEntryRoute, {
    change: {entry: {status: 'pending'}},
    times: Infinity,
  });
  await act(press);
  expect(shownMessages).toEqual(['accepted']);
  unmount();
  await waitFor(() => expect(countListedEntries()).toBe(initialCount + 1), {timeout: 5000});
});

test.each(allGames)(
  'a pick that the player adds while an entry is being created stays selected (%s)',
  async game => {
    backend.control.setBehavior({entryDelay: 0});
    const {shownMessages, countPicks, press, unmount} = await prepareEntry(game, fee);
    backend.control.mockNextResponse(...createEntry, {delay: 300});
    const payment = press();
    await waitFor(() => expect(backend.getRequestBodies(...createEntry)).toHaveLength(1));
    await games[game].pick(4);
    await act(() => payment);
    expect([shownMessages, countPicks()]).toEqual([['accepted'], 1]);
    unmount();
  },
);

test.each(allGames)(
  'new picks that the player makes while an entry is pending stay selected when the entry is accepted (%s)',
  async game => {
    backend.control.setBehavior({entryDelay: 5000});
    const {shownMessages, countPicks, press, unmount} = await prepareEntry(game, fee);
    const tracker = trackPendingPayments();
    await act(press);
    expect([shownMessages, countPicks()]).toEqual([['pending'], 0]);
    await games[game].pick(3);
    await tracker.waitUntilSettled();
    expect([tracker.shownMessages, countPicks()]).toEqual([['pickSelection.successMessage'], 3]);
    tracker.stop();
    unmount();
  },
);

test.each(allGames)(
  'picks that the player changes after an entry has timed out stay selected when the entry is found (%s)',
  async game => {
    const {shownMessages, countPicks, press, unmount} = await prepareEntry(game, fee);
    const tracker = trackPendingPayments();
    backend.control.mockNextResponse(...createEntry, createdLate);
    await act(press);
    expect([shownMessages, countPicks()]).toEqual([['localErrors.entryStillPending'], 3]);
    await games[game].pick(4);
    const pickCount = countPicks();
    await tracker.waitUntilSettled();
    expect([tracker.shownMessages, countPicks()]).toEqual([['pickSelection.successMessage'], pickCount]);
    tracker.stop();
    unmount();
  },
);

test('submitting an entry again after a timeout opens a warning that closes when the first entry is found', async () => {
  backend.control.setBehavior({entryDelay: 0});
  const initialCount = backend.world.entries.all.length;
  const {shownMessages, countPicks, press, unmount} = await prepareEntry('multiLine', fee);
  const tracker = trackPendingPayments();
  backend.control.mockNextResponse(...createEntry, createdLate);
  await act(press);
  expect([shownMessages, countPicks()]).toEqual([['localErrors.entryStillPending'], 3]);
  await act(press);
  expect(tracker.isPromptOpen()).toBe(true);
  await tracker.waitUntilSettled();
  expect([tracker.isPromptOpen(), tracker.shownMessages, countPicks()]).toEqual([
    false,
    ['pickSelection.successMessage'],
    0,
  ]);
  expect(backend.world.entries.all).toHaveLength(initialCount + 1);
  tracker.stop();
  unmount();
});

test.each<[string, ResponseMock, number]>([
  ['never reaches the server', {drop: true}, 1],
  ['is processed late', createdLate, 2],
])(
  'submitting an entry again despite the warning shows one success message per created entry if the first request %s',
  async (_, fault, createdCount) => {
    backend.control.setBehavior({entryDelay: 8000});
    const initialCount = backend.world.entries.all.length;
    const {shownMessages, press, unmount} = await prepareEntry('multiLine', fee);
    const tracker = trackPendingPayments();
    backend.control.mockNextResponse(...createEntry, fault);
    await act(press);
    await act(press);
    await act(async () => tracker.payAgain());
    await pollUntil(() => shownMessages.length > 1);
    await tracker.waitUntilSettled();
    expect(shownMessages).toEqual(['localErrors.entryStillPending', 'pending']);
    expect(tracker.shownMessages).toEqual(Array(createdCount).fill('pickSelection.successMessage'));
    expect(backend.world.entries.all).toHaveLength(initialCount + createdCount);
    tracker.stop();
    unmount();
  },
);

describe('after a first entry with an unknown outcome', () => {
  const getChoice = ({q: [question]}: QuestionGroupType, side: number) =>
    question!.c[question!.pci]!.c[side]!;

  type Case = {
    picks: string;
    /** Index of the choice to pick in each question. */
    side?: number;
    isFirstEntryRejected?: boolean;
    expectedMessages: string[];
    createdCount: number;
  };

  test.each<Case>([
    {
      picks: 'the same picks in another order',
      // The app finds the first entry and reports it in a banner instead.
      expectedMessages: [],
      createdCount: 1,
    },
    {
      picks: 'the opposite picks',
      side: 1,
      expectedMessages: ['accepted'],
      createdCount: 2,
    },
    {
      picks: 'the same picks after the server has rejected the first entry',
      isFirstEntryRejected: true,
      expectedMessages: ['accepted'],
      createdCount: 2,
    },
  ])(
    'the number of created entries is $createdCount when the player submits $picks',
    async ({side = 0, isFirstEntryRejected, expectedMessages, createdCount}) => {
      backend.control.setBehavior({entryDelay: 0});
      const initialCount = backend.world.entries.all.length;
      const {scope, shownMessages, press, unmount} = await prepareEntry('multiLine', fee);
      backend.control.mockNextResponse(...createEntry, {dropAfter: true});
      backend.control.mockNextResponse('GET', '/api/v1/entries/user/:userId/live', {drop: true, times: 9});
      await act(press);
      expect(shownMessages).toEqual(['localErrors.entryStillPending']);
      unmount();
      backend.control.clearResponseMocks();
      if (isFirstEntryRejected) {
        const change = {entry: {entryStatus: 'rejected'}};
        backend.control.mockNextResponse('GET', '/api/v1/contests/:contestId/entries/:entryId', {change});
      }

      const questionGroups = Object.entries(selectPickEmSelectionsData(scope)(store.getState())!);
      act(() => {
        for (const [questionId, selectionData] of questionGroups.reverse()) {
          const [choiceId] = getChoice(selectionData, side);
          store.dispatch(removeSelection({...scope, questionId}));
          store.dispatch(addSelection({...scope, questionId, choiceId, selectionData}));
        }
      });
      const secondEntry = await prepareEntry('multiLine', fee, {existingScope: scope});
      await act(secondEntry.refetchPrices);
      await act(secondEntry.press);
      expect([secondEntry.shownMessages, secondEntry.countPicks()]).toEqual([expectedMessages, 0]);
      expect(backend.world.entries.all.length - initialCount).toBe(createdCount);
      secondEntry.unmount();
      // Waits for pending requests to finish, because the entry in the next test has the same ID.
      await sleep(1000);
    },
  );
});

test.each([
  {event: 'while the player waits', isFoundLater: false, firstMessage: 'localErrors.entryRejected'},
  {event: 'before the next payment', isFoundLater: true, firstMessage: 'localErrors.entryStillPending'},
])(
  'a rejected entry that the app finds $event is not mistaken for the next entry with the same picks',
  async ({isFoundLater, firstMessage}) => {
    const mockEntryList = (name: 'live' | 'history', mock: ResponseMock) =>
      backend.control.mockNextResponse('GET', `/api/v1/entries/user/:userId/${name}`, {...mock, times: 9});
    const mockRejection = () => {
      const change = {entry: {entryStatus: 'rejected'}};
      const getEntry = ['GET', '/api/v1/contests/:contestId/entries/:entryId'] as const;
      backend.control.mockNextResponse(...getEntry, {change, times: 9});
    };
    backend.control.setBehavior({entryDelay: 0});
    const {shownMessages, press, unmount} = await prepareEntry('multiLine', fee);
    backend.control.mockNextResponse(...createEntry, {dropAfter: true});
    mockRejection();
    if (isFoundLater) mockEntryList('live', {drop: true});
    await act(press);

    // The next request fails, and only the rejected entry is listed.
    backend.control.clearResponseMocks();
    const rejectedEntry = serializeEntry(backend.world.entries.all.at(-1)!, backend.world);
    backend.control.mockNextResponse(...createEntry, {drop: true});
    mockRejection();
    mockEntryList('live', {status: 200, body: {entries: []}});
    mockEntryList('history', {status: 200, body: {entries: [rejectedEntry]}});
    await act(press);
    expect(shownMessages).toEqual([firstMessage, 'localErrors.entryStillPending']);
    unmount();
  },
);

test.each([
  {event: 'while the player waits', isFirstLookupSlow: true},
  {event: 'before the next payment', isFirstLookupSlow: false},
])(
  'an entry that the server creates during a slow lookup $event is not paid for twice',
  async ({isFirstLookupSlow}) => {
    const listActiveEntries = ['GET', '/api/v1/entries/user/:userId/live'] as const;
    const slowDownLookups = () => {
      backend.control.mockNextResponse(...listActiveEntries, {delay: 14_000, times: 99});
      const listSettledEntries = ['GET', '/api/v1/entries/user/:userId/history'] as const;
      backend.control.mockNextResponse(...listSettledEntries, {delay: 14_000, times: 99});
    };
    const initialCount = backend.world.entries.all.length;
    const {press, unmount} = await prepareEntry('multiLine', fee);
    backend.control.mockNextResponse(...createEntry, {status: 504, processAfter: 58_000});
    // The request for the existing entries is fast.
    backend.control.mockNextResponse(...listActiveEntries, {});
    if (isFirstLookupSlow) slowDownLookups();
    await act(press);
    if (!isFirstLookupSlow) {
      await sleep(40_000);
      slowDownLookups();
    }
    await act(press);
    expect(backend.world.entries.all.length - initialCount).toBe(1);
    unmount();
  },
);

test('an accepted entry whose response was lost is found even if its games are over', async () => {
  backend.control.setBehavior({entryDelay: 0});
  const {press, unmount} = await prepareEntry('multiLine', fee);
  const listEntries = ['GET', '/api/v1/entries/user/:userId/live'] as const;
  backend.control.mockNextResponse(...listEntries, {});
  backend.control.mockNextResponse(...listEntries, {drop: true, times: 9});
  backend.control.mockNextResponse(...createEntry, {dropAfter: true});
  await act(press);
  backend.control.clearResponseMocks();
  backend.control.settle({entryId: backend.world.entries.all.at(-1)!.id, outcome: 'win'});
  const tracker = trackPendingPayments();
  await tracker.waitUntilSettled();
  expect(tracker.shownMessages).toEqual(['pickSelection.successMessage']);
  tracker.stop();
  unmount();
});

describe('an entry whose response is lost is not reported as rejected if an earlier entry was rejected', () => {
  const getEntry = ['GET', '/api/v1/contests/:contestId/entries/:entryId'] as const;

  /** Makes the server reject the latest entry and list it in the history. */
  function rejectLatestEntry({listedStatus = 'rejected'} = {}) {
    const latestEntry = serializeEntry(backend.world.entries.all.at(-1)!, backend.world);
    const rejectedEntry = {...latestEntry, status: listedStatus};
    const history = {status: 200, body: {entries: [rejectedEntry]}, times: 99};
    backend.control.mockNextResponse('GET', '/api/v1/entries/user/:userId/history', history);
    backend.control.mockNextResponse(...getEntry, {change: {entry: {entryStatus: 'rejected'}}, times: 99});
  }
  const hideActiveEntries = () =>
    backend.control.mockNextResponse('GET', '/api/v1/entries/user/:userId/live', {
      status: 200,
      body: {entries: []},
      times: 99,
    });

  async function submitRejectedEntryAndRestart() {
    backend.control.setBehavior({entryOutcome: 'rejected', entryDelay: 0});
    const {shownMessages, press, unmount} = await prepareEntry('multiLine', fee);
    await act(press);
    expect(shownMessages).toEqual(['localErrors.entryRejected']);
    unmount();
    await backend.restartApp();
    await sleep(5000);
  }

  test.each(['rejected', 'closed'])(
    'and the player has restarted the app since then, and the history lists it as %s',
    async listedStatus => {
      await submitRejectedEntryAndRestart();
      rejectLatestEntry({listedStatus});
      const {shownMessages, press, unmount} = await prepareEntry('multiLine', fee);
      backend.control.mockNextResponse(...createEntry, createdLate);
      await act(press);
      expect(shownMessages).toEqual(['localErrors.entryStillPending']);
      unmount();
    },
  );

  test('before an app restart, and keeps its picks if the request never reached the server', async () => {
    await submitRejectedEntryAndRestart();
    backend.control.mockNextResponse(...getEntry, {drop: true, times: 2});
    rejectLatestEntry();
    const {countPicks, press, unmount} = await prepareEntry('multiLine', fee);
    const tracker = trackPendingPayments();
    backend.control.mockNextResponse(...createEntry, {drop: true});
    await act(press);
    await tracker.waitUntilSettled();
    expect([tracker.shownMessages, countPicks()]).toEqual([['openPayments.notFound.entry'], 3]);
    tracker.stop();
    unmount();
  });

  test('and had another prize type', async () => {
    const {scope, press, unmount} = await prepareEntry('multiLine', fee);
    backend.control.mockNextResponse(...createEntry, {dropAfter: true});
    hideActiveEntries();
    await act(press);
    unmount();
    rejectLatestEntry();
    await sleep(5000);

    const secondEntry = await prepareEntry('multiLine', fee, {existingScope: scope, prizeType: 'flex'});
    backend.control.mockNextResponse(...createEntry, createdLate);
    await act(secondEntry.press);
    expect(backend.getRequestBodies(...createEntry)).toHaveLength(2);
    expect(secondEntry.shownMessages).toEqual(['localErrors.entryStillPending']);
    secondEntry.unmount();
  });

  test('and was created at about the same time', async () => {
    const {shownMessages, press, unmount} = await prepareEntry('multiLine', fee);
    const tracker = trackPendingPayments();
    backend.control.mockNextResponse(...createEntry, {dropAfter: true});
    hideActiveEntries();
    await act(press);
    await act(press);
    backend.control.mockNextResponse(...createEntry, createdLate);
    rejectLatestEntry();
    await act(async () => tracker.payAgain());
    await pollUntil(() => shownMessages.length > 1);
    expect(backend.getRequestBodies(...createEntry)).toHaveLength(2);
    expect(shownMessages).toEqual(['localErrors.entryStillPending', 'localErrors.entryStillPending']);
    tracker.stop();
    unmount();
  });
});

describe('after an app update', () => {
  /** Restores the payments as the previous app version saved them. */
  function restoreFromPreviousVersion(change: Partial<PendingPayment> = {}) {
    const payments = selectPendingPayments(store.getState()).map(payment => {
      const savedPayment = {...payment, existingIds: [], ...change};
      delete (savedPayment as {isKnownToPlayer?: boolean}).isKnownToPlayer;
      return [payment.id, savedPayment];
    });
    const {authentication} = store.getState();
    store.dispatch(resetAllStateAction());
    store.dispatch(rehydrated({authentication, payments: Object.fromEntries(payments)}));
  }

  test.each([
    ['stay selected if the player knew that it was pending', 'unconfirmed', 3],
    ['are cleared if the player did not know that it was created', 'inProgress', 0],
  ] as const)('the picks of an accepted entry %s', async (_, reportedStatus, pickCount) => {
    backend.control.setBehavior({entryDelay: 5000});
    const {countPicks, press, unmount} = await prepareEntry('multiLine', fee);
    await act(press);
    restoreFromPreviousVersion({reportedStatus});
    await games.multiLine.pick();
    const tracker = trackPendingPayments();
    await tracker.waitUntilSettled();
    expect([tracker.shownMessages, countPicks()]).toEqual([['pickSelection.successMessage'], pickCount]);
    tracker.stop();
    unmount();
  });

  test('a pending entry is not mistaken for an earlier one that never reached the server', async () => {
    backend.control.setBehavior({entryDelay: 8000, entryOutcome: 'rejected'});
    const {press, unmount} = await prepareEntry('multiLine', fee);
    const tracker = trackPendingPayments();
    backend.control.mockNextResponse(...createEntry, {drop: true});
    await act(press);
    await act(press);
    await act(async () => tracker.payAgain());
    await pollUntil(() => backend.getRequestBodies(...createEntry).length > 1);
    await sleep(3000);
    restoreFromPreviousVersion();
    await tracker.waitUntilSettled();
    expect(tracker.shownMessages).toEqual(['errorMessaging.localErrors.entryRejected.title']);
    tracker.stop();
    unmount();
  });
});

test.each([
  ['that is rejected later', {}, 'rejected'],
  ['whose response was lost', {dropAfter: true}, 'accepted'],
] as const)('an entry %s is logged exactly once in analytics', async (_, fault, entryOutcome) => {
  backend.control.setBehavior({entryOutcome, entryDelay: 0});
  const {press, unmount} = await prepareEntry('multiLine', fee);
  const countLoggedEntries = () =>
    globalThis.__sandbox!.getCalls('analytics.logEvent').filter(([name]) => name === 'entry').length;
  const initialCount = countLoggedEntries();
  backend.control.mockNextResponse(...createEntry, fault);
  await act(press);
  expect(countLoggedEntries() - initialCount).toBe(1);
  unmount();
});
