import {act, waitFor} from '@testing-library/react-native';

import type {ResponseMock} from '../../../../sandbox/control';

import type {QuestionGroupType} from '@/services/records';
import {selectPickEmSelectionsData, store} from '@/store';
import {addSelection, removeSelection} from '@/store/pickEm';
import {backend, games, prepareEntry, testEntryPayments, type Game} from '@/testing/paidEntries';
import {trackPendingPayments, pollUntil} from '@/testing/trackPendingPayments';
import {Decimal, sleep} from '@/utils';

testEntryPayments({game: 'multiLine'});

test('an accepted entry stands in the list of entries, also when it is first read in vain', async () => {
  backend.control.setBehavior({entryDelay: 0});
  const before = Object.keys(store.getState().entries).length;
  const {shownMessages, press, unmount} = await prepareEntry('multiLine', new Decimal(1000));
  backend.control.mockNextResponse('GET', '/api/v1/contests/:contestId/entry/:entryId', {drop: true});
  await act(press);
  expect(shownMessages).toEqual(['accepted']);
  unmount();
  await waitFor(() => expect(Object.keys(store.getState().entries)).toHaveLength(before + 1), {
    timeout: 5000,
  });
});

test.each(Object.keys(games) as Game[])(
  'what is picked while an entry is on its way stays for the next one: %s',
  async game => {
    backend.control.setBehavior({entryDelay: 0});
    const {shownMessages, countPicks, press, unmount} = await prepareEntry(game, new Decimal(1000));
    const creation = ['POST', '/api/v5/contests/:contestId/entries'] as const;
    backend.control.mockNextResponse(...creation, {delay: 300});
    const paying = press();
    await waitFor(() => expect(backend.getRequestBodies(...creation)).toHaveLength(1));
    await games[game].pick(4);
    await act(() => paying);
    expect([shownMessages, countPicks()]).toEqual([['accepted'], 1]);
    unmount();
  },
);

test.each(Object.keys(games) as Game[])(
  'an entry that is decided late leaves the picks for the next one alone: %s',
  async game => {
    backend.control.setBehavior({entryDelay: 5000});
    const {shownMessages, countPicks, press, unmount} = await prepareEntry(game, new Decimal(1000));
    const followed = trackPendingPayments();
    await act(press);
    expect([shownMessages, countPicks()]).toEqual([['pending'], 0]);
    await games[game].pick(3);
    await followed.waitUntilSettled();
    expect([followed.shownMessages, countPicks()]).toEqual([['pickSelection.successMessage'], 3]);
    followed.stop();
    unmount();
  },
);

test.each(Object.keys(games) as Game[])(
  'an entry that is found late leaves alone what was picked on for the next one: %s',
  async game => {
    const {shownMessages, countPicks, press, unmount} = await prepareEntry(game, new Decimal(1000));
    const followed = trackPendingPayments();
    backend.control.mockNextResponse('POST', '/api/v5/contests/:contestId/entries', {
      status: 504,
      processAfter: 20_000,
    });
    await act(press);
    expect([shownMessages, countPicks()]).toEqual([['localErrors.entryStillPending'], 3]);
    await games[game].pick(4);
    const picked = countPicks();
    await followed.waitUntilSettled();
    expect([followed.shownMessages, countPicks()]).toEqual([['pickSelection.successMessage'], picked]);
    followed.stop();
    unmount();
  },
);

test('a press while the last entry may still come is a question, until it has come', async () => {
  backend.control.setBehavior({entryDelay: 0});
  const before = backend.world.entries.all.length;
  const {shownMessages, countPicks, press, unmount} = await prepareEntry('multiLine', new Decimal(1000));
  const followed = trackPendingPayments();
  backend.control.mockNextResponse('POST', '/api/v5/contests/:contestId/entries', {
    status: 504,
    processAfter: 20_000,
  });
  await act(press);
  expect([shownMessages, countPicks()]).toEqual([['localErrors.entryStillPending'], 3]);
  await act(press);
  expect(followed.isPromptOpen()).toBe(true);
  await followed.waitUntilSettled();
  expect([followed.isPromptOpen(), followed.shownMessages, countPicks()]).toEqual([
    false,
    ['pickSelection.successMessage'],
    0,
  ]);
  expect(backend.world.entries.all).toHaveLength(before + 1);
  followed.stop();
  unmount();
});

test.each<[string, ResponseMock, number]>([
  ['never arrived', {drop: true}, 1],
  ['arrives late', {status: 504, processAfter: 20_000}, 2],
])(
  'who submits the same picks again, though the first entry %s, is told of each once',
  async (_, fault, entries) => {
    backend.control.setBehavior({entryDelay: 8000});
    const before = backend.world.entries.all.length;
    const {shownMessages, press, unmount} = await prepareEntry('multiLine', new Decimal(1000));
    const followed = trackPendingPayments();
    backend.control.mockNextResponse('POST', '/api/v5/contests/:contestId/entries', fault);
    await act(press);
    await act(press);
    await act(async () => followed.payAgain());
    await pollUntil(() => shownMessages.length > 1);
    await followed.waitUntilSettled();
    expect(shownMessages).toEqual(['localErrors.entryStillPending', 'pending']);
    expect(followed.shownMessages).toEqual(Array(entries).fill('pickSelection.successMessage'));
    expect(backend.world.entries.all).toHaveLength(before + entries);
    followed.stop();
    unmount();
  },
);

describe('after an entry of which nothing could be learned', () => {
  const choiceOf = ({q: [question]}: QuestionGroupType, side: number) => question!.c[question!.pci]!.c[side]!;

  test.each([
    // A banner tells that they are entered already.
    {change: 'the same picks in another order', side: 0, entries: 1, says: []},
    {change: 'the other sides', side: 1, entries: 2, says: ['accepted']},
  ])('$change make $entries in all', async ({side, entries, says}) => {
    backend.control.setBehavior({entryDelay: 0});
    const fee = new Decimal(1000);
    const before = backend.world.entries.all.length;
    const {scope, shownMessages, press, unmount} = await prepareEntry('multiLine', fee);
    backend.control.mockNextResponse('POST', '/api/v5/contests/:contestId/entries', {dropAfter: true});
    backend.control.mockNextResponse('GET', '/api/v1/entries/user/:userId/live', {drop: true, times: 9});
    await act(press);
    expect(shownMessages).toEqual(['localErrors.entryStillPending']);
    unmount();
    backend.control.clearResponseMocks();

    const groups = Object.entries(selectPickEmSelectionsData(scope)(store.getState())!);
    act(() => {
      for (const [questionId, selectionData] of groups.reverse()) {
        const [choiceId] = choiceOf(selectionData, side);
        store.dispatch(removeSelection({...scope, questionId}));
        store.dispatch(addSelection({...scope, questionId, choiceId, selectionData}));
      }
    });
    const again = await prepareEntry('multiLine', fee, scope);
    await act(again.reprice);
    await act(again.press);
    expect([again.shownMessages, again.countPicks()]).toEqual([says, 0]);
    expect(backend.world.entries.all.length - before).toBe(entries);
    again.unmount();
    // The next test's entry has the same id, and must not be known by what is still read of this one.
    await sleep(1000);
  });
});

test.each([
  ['is rejected later', {}, 'rejected'],
  ['was found without an answer', {dropAfter: true}, 'accepted'],
] as const)('an entry that %s counts once among those that were created', async (_, fault, entryOutcome) => {
  backend.control.setBehavior({entryOutcome, entryDelay: 0});
  const {press, unmount} = await prepareEntry('multiLine', new Decimal(1000));
  const reports = () =>
    globalThis.__sandbox!.getCalls('analytics.logEvent').filter(([name]) => name === 'entry').length;
  const before = reports();
  backend.control.mockNextResponse('POST', '/api/v5/contests/:contestId/entries', fault);
  await act(press);
  expect(reports() - before).toBe(1);
  unmount();
});
