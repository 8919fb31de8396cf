/*
 * Submits a paid entry while chosen requests fail on the way, then compares what the player was
 * told, charged and left with against the test backend's own records. One suite crosses each step
 * of `road` with each fault, and the other mixes several such troubles. Both go through `run`,
 * which prices three picks, stages the faults, presses, and returns its complaints instead of
 * throwing, so an empty array is a pass. The backend, store and banner spy are shared by the
 * tests, so `run` compares with the state just before its press.
 */
import {act, renderHook, waitFor} from '@testing-library/react-native';

import {registerNavigationScreens} from '@/app/registry/registerScreens';
import {useFetchRemoteConfig} from '@/app/startup/useFetchRemoteConfig';
import {ContestTypes} from '@/constants/schema';
import {navigation} from '@/platform/navigation';
import {selectPickEmSelections, selectUserBalance, signedInUserId, store, useReduxSelector} from '@/store';
import {prepareBackend} from '@/testing/backend';
import {faults, randomFor, seed, stage, type Fault} from '@/testing/faults';
import {pick} from '@/testing/picks';
import {wrapper} from '@/testing/providers';
import {Decimal} from '@/utils/decimals';

import {useGetMultiLineMultipliers} from '../prices/useGetMultiLineMultipliers';
import {useVerifyAndSubmitEntry} from './useVerifyAndSubmitEntry';

const backend = prepareBackend({signedInAs: 'cleo'});
/** The location gate tells in a banner of its own, and the caller nothing. */
const showBanner = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');

/**
 * `turn` tells apart repeats of one request: both checks in `road` ask for the same path, and the
 * last one has `turn: 2`.
 */
type Trouble = {request: string; turn?: number; fault: Fault};

/** Every request between the press and the player's new balance. */
const road: {[step: string]: {request: string; turn?: number; after?: Trouble}} = {
  funds: {request: 'POST /api/v1/wallet/sufficientFunds/:userId'},
  'location check': {request: 'POST /providers/location'},
  'first location': {request: 'POST /api/v1/users/initial-location'},
  creation: {request: 'POST /api/v5/contests/:contestId/entries'},
  'first check': {request: 'GET /api/v1/contests/:contestId/entries/:entryId'},
  'last check': {request: 'GET /api/v1/contests/:contestId/entries/:entryId', turn: 2},
  'search for a lost entry': {
    request: 'GET /api/v1/entries/user/:userId/live',
    after: {request: 'POST /api/v5/contests/:contestId/entries', fault: 'connection lost after'},
  },
  balance: {request: 'GET /api/v1/wallet/user/:userId/balance'},
};
const steps = Object.keys(road);
const allFaults = Object.keys(faults) as Fault[];

beforeAll(async () => {
  registerNavigationScreens();
  backend.control.configuration({defaults: {settings: {polling: {entries: [40, 150]}}}});
  await backend.run(useFetchRemoteConfig, ({fetchRemoteConfig}) => fetchRemoteConfig({}));
});

beforeEach(() => globalThis.__sandbox!.answer('locationPermission.check', 'granted'));

/** The player's picks, priced, and a way to press for them. */
async function prepare(fee: Decimal) {
  const scope = await pick(3);
  const told: string[] = [];
  const usePayment = () => {
    const {rawMultipliers} = useGetMultiLineMultipliers(scope);
    const selections = useReduxSelector(selectPickEmSelections(scope));
    const payment = useVerifyAndSubmitEntry({
      ...scope,
      contestType: ContestTypes.multiLine,
      selections,
      entryFee: fee,
      prizesPerGroup: rawMultipliers,
      onSuccess: () => told.push('accepted'),
      onPending: () => told.push('pending'),
      onError: ({error}) => told.push(String(error.errorCode)),
      onInsufficientFunds: () => told.push('short'),
    });
    return {...payment, isPriced: Boolean(rawMultipliers)};
  };
  const {result, unmount} = renderHook(usePayment, {wrapper});
  // Pressing before the multipliers have loaded would submit an entry without `prizesPerGroup`.
  await waitFor(() => expect(result.current.isPriced).toBe(true));
  return {
    told,
    unmount,
    picks: () => Object.keys(selectPickEmSelections(scope)(store.getState()) ?? {}).length,
    press: () => result.current.verifyAndSubmitEntry(),
  };
}

/** What may be said when there are so many new entries. */
function agrees(told: string | undefined, entries: number) {
  // An acceptance needs exactly one entry. Silence or "still pending" leaves zero or one open, and
  // any other answer, such as `short`, promises that none exists. Two entries fail every branch.
  if (told === 'accepted' || told === 'pending') return entries === 1;
  if (told === undefined || told === 'localErrors.entryStillPending') return entries <= 1;
  return entries === 0;
}

/** Presses for an entry amid these troubles. Gives everything that must not be. */
async function run(name: string, troubles: Trouble[]) {
  const random = randomFor(name);
  backend.control.behave({entryDelay: random.whole(0, 120)});
  const playerId = signedInUserId();
  const {money, entries} = backend.world;
  const fee = random.whole(1, 50) * 100;
  const before = {balance: money.balance(playerId), entries: entries.all.length};
  // These are functions, so the checks after the second press read the new totals, still counted
  // from the state before the first.
  const created = () => entries.all.length - before.entries;
  const paid = () => before.balance - money.balance(playerId);

  const {told, picks, press, unmount} = await prepare(new Decimal(fee));
  // Staged only after `prepare`, so the requests that load picks and prices don't meet the faults.
  const meanwhile = troubles.map(({request, fault, turn}) => stage(backend, request, fault, turn));
  const isTappedTwice = troubles.some(({fault}) => fault === 'double tap');
  let isOver = false;
  showBanner.mockClear();
  await act(async () => {
    // The second press starts before the first has settled. Without a double tap its place holds
    // `false`, which `Promise.all` treats as already done.
    const attempts = Promise.all([press(), isTappedTwice && press()]).then(() => void (isOver = true));
    await Promise.all([attempts, ...meanwhile.map(happen => happen(() => isOver))]);
  });

  const isOut = signedInUserId() !== playerId;
  const wrong: string[] = [];
  const check = (isRight: boolean, complaint: string) => {
    const facts = `told: ${told}, entries: ${created()}, paid: ${paid()} of ${fee}, picks left: ${picks()}`;
    if (!isRight) wrong.push(`${complaint} (${facts})`);
  };

  // With a fee of 1200, one entry must cost 1200, two 2400 and none 0.
  check(paid() === fee * created(), 'the wallet was not charged for exactly the entries that exist');
  check(agrees(told[0], created()), 'the player was told something else than what happened');
  if (!isOut) {
    const isSpent = told[0] === 'accepted' || told[0] === 'pending';
    // The banner counts only if no callback ran: two callbacks give 2, silence gives 0, and one
    // banner alone gives 1.
    check((told.length || showBanner.mock.calls.length) === 1, 'the player was not told once');
    check(picks() === (isSpent ? 0 : 3), 'picks were lost, or can be paid for again');
    // Who still has them presses once more, now that all is well.
    backend.control.calm();
    // After a failure the three picks remain and this press must create the entry. After a success
    // none remain, so nothing is pressed and the count must still be one.
    if (picks()) await act(press);
    check(created() === 1 && paid() === fee, 'pressing again did not end with one entry');
  }
  // One failed balance request is no excuse for a wrong balance on screen, but with two or more
  // the comparison is dropped.
  const isBalanceRead = troubles.filter(({request}) => request === road.balance!.request).length < 2;
  const shown = selectUserBalance(store.getState())?.currentBalance;
  if (!isOut && isBalanceRead) check(shown === money.balance(playerId), `the balance shown is ${shown}`);
  unmount();
  return wrong;
}

const troublesAt = (step: string, fault: Fault): Trouble[] => {
  // A step with `after` yields two troubles, its precondition first: the search for a lost entry
  // is staged together with a creation whose connection is lost.
  const {after, ...place} = road[step]!;
  return [...(after ? [after] : []), {...place, fault}];
};

describe(`with the seed ${seed}`, () => {
  test.each(steps.flatMap(step => allFaults.map(fault => [step, fault] as const)))(
    '%s: %s',
    async (step, fault) => {
      expect(await run(`${step} ${fault}`, troublesAt(step, fault))).toEqual([]);
    },
  );

  test.each(Array.from({length: 20}, (_, i) => i + 1))('several troubles at once, %i', async number => {
    const random = randomFor(`storm ${number}`);
    const count = random.whole(2, 4);
    const troubles = Array.from({length: count}, () =>
      troublesAt(random.pick(steps), random.pick(allFaults)),
    ).flat();
    const names = troubles.map(({request, fault}) => `${request}: ${fault}`);
    // The names stand on both sides, so they can't fail the test but do show up in the output when
    // `wrong` isn't empty.
    expect({names, wrong: await run(`storm ${number}`, troubles)}).toEqual({names, wrong: []});
  });
});
