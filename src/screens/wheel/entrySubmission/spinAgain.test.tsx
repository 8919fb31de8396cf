/*
 * Drives `useWheelEntry` against the test backend and checks what a second press costs the player
 * and whether its result is reported. `spinOnce` pays for a first spin and hands back the ids of
 * the shown entries with a function that repeats the payment; the tests then set up a fault or a
 * mocked response and press again. `spinDuringFaults` does this for the generated fault cases and
 * collects messages instead of stopping at the first unmet expectation. Its checks compare with
 * the balance and counts taken after the first spin, because that spin has already added an entry.
 */
import {act, renderHook, waitFor} from '@testing-library/react-native';

import {registerNavigationScreens} from '@/main/registry/registerScreens';
import {useFetchRemoteConfig} from '@/main/startup/useFetchRemoteConfig';
import {useGetMultiLineMultipliers} from '@/operations';
import {getPendingPayments} from '@/screens/shared/pendingPayments/pendingPayments';
import {resolvePendingPayment} from '@/screens/shared/pendingPayments/resolvePendingPayment';
import {isSignedInAs, selectUserBalance, getSignedInUserId, store} from '@/store';
import {prepareBackend} from '@/testing/backend';
import {
  createRandom,
  seed,
  pickRandomFaults,
  createSingleFaultCases,
  type ScheduledFault,
} from '@/testing/faults';
import {trackPendingPayments, pollUntil} from '@/testing/trackPendingPayments';
import {pressDuringFaults, entrySteps} from '@/testing/entrySteps';
import {pickChoices} from '@/testing/pickChoices';
import {wrapper} from '@/testing/providers';
import {Decimal, sleep} from '@/utils';

import {wheels} from '../../../../sandbox/world/wheel';
import {useWheelEntry} from './useWheelEntry';

const backend = prepareBackend({signedInAs: 'cleo', advancesTimers: true});
const vendors = globalThis.__sandbox!;

/**
 * Adds the layout request to the shared steps, so that both the single-fault and the random cases
 * can disturb it too.
 */
const spinSteps = {
  ...entrySteps,
  'wheel layout request': {request: 'POST /api/v1/contests/multiLine/wheelLayout'},
};

beforeAll(async () => {
  registerNavigationScreens();
  // Has to come before the fetch below, which brings the changed polling settings to the app.
  backend.control.changeConfiguration({defaults: {settings: {polling: {entries: [40, 150]}}}});
  await backend.runHook(useFetchRemoteConfig, ({fetchRemoteConfig}) => fetchRemoteConfig({}));
});

beforeEach(() => vendors.setResult('locationPermission.check', 'granted'));

/** Pays for a spin with two picks. Returns a function that pays for another spin with the same picks. */
async function spinOnce(fee: number, rewardId?: string) {
  const scope = await pickChoices(2, 'wheels');
  // The lookup relies on `pickChoices` having stored picks under this key.
  const rawSelections = store.getState().pickEm[`${scope.contestId}:${scope.contestRenderType}`]!.selections;
  // Callers get this same array, so they also see the ids that later spins add.
  const shownEntryIds: string[] = [];
  const useSpin = () => {
    const {rawMultipliers} = useGetMultiLineMultipliers(scope);
    const entry = useWheelEntry({
      contestId: scope.contestId,
      rawSelections,
      entrySelections: [],
      entryFee: new Decimal(fee),
      prizesPerGroup: rawMultipliers,
      rewardId,
      layout: wheels.standard,
      close: async () => {},
      onSpin: ({entryId, onResultShown}) => {
        shownEntryIds.push(entryId);
        // `showSpin` waits for this call, for up to ten minutes, so without it the submission
        // would stay unfinished.
        onResultShown();
      },
      onInsufficientFunds: () => {},
      onPicksUnavailable: () => {},
    });
    return {...entry, hasPrices: Boolean(rawMultipliers)};
  };
  const {result, unmount} = renderHook(useSpin, {wrapper});
  // The payout tables are part of the submission, so the first press waits until they are loaded.
  await waitFor(() => expect(result.current.hasPrices).toBe(true));
  // Reads `result.current` at the time of the press, so that a later press uses the callback of
  // the latest render.
  const spinAgain = () => result.current.verifyAndSubmitEntry();
  await act(spinAgain);
  // Later checks rely on exactly one id here: they skip it with `slice(1)` or expect a total of
  // two.
  expect(shownEntryIds).toHaveLength(1);
  // Marks the payments as completed, because some entries stay pending forever.
  for (const {id} of getPendingPayments('entry')) resolvePendingPayment(id, {status: 'completed'});
  return {shownEntryIds, spinAgain, unmount};
}

/**
 * Counts every screen view logged so far, so it only says something when compared with an earlier
 * count.
 */
const getBannerCount = () => vendors.getCalls('analytics.logScreenView').length;

/** Spins the wheel a second time while the faults occur. Returns a message for each expectation that isn't met. */
async function spinDuringFaults(name: string, scheduledFaults: ScheduledFault[]) {
  // The draws below share this generator, so adding or moving one changes the values that follow
  // it.
  const random = createRandom(name);
  backend.control.setBehavior({entryDelay: random.integer(0, 120)});
  const playerId = getSignedInUserId();
  const {money, entries} = backend.world;
  // In cents, as the hook expects: a draw of 3 gives a fee of 300.
  const fee = random.integer(1, 10) * 100;
  // The entry of the first spin may still be pending during the second spin.
  backend.control.setBehavior({entryOutcome: random.pick(['accepted', 'pending'])});
  const {shownEntryIds, spinAgain, unmount} = await spinOnce(fee);
  // Entries of the second spin are accepted, so doubt about them comes from the scheduled faults.
  backend.control.setBehavior({entryOutcome: 'accepted'});

  const initialBalance = money.getBalance(playerId);
  const initialEntryCount = entries.all.length;
  const initialBannerCount = getBannerCount();
  const getNewEntryIds = () => entries.all.slice(initialEntryCount).map(({id}) => id);
  // Positive if the balance fell: from 5000 to 4700 is a payment of 300.
  const getPaidAmount = () => initialBalance - money.getBalance(playerId);

  const paymentTracker = trackPendingPayments();
  /** Whether a banner has reported the new entry. `useTrackPendingPayments` shows one if the response was lost. */
  const isReportedInBanner = () =>
    paymentTracker.shownMessages.some(text => /successMessage$|^wheels\.left$/.test(text));
  // Copies the number before the faults begin, so that a restart during them shows up as a higher
  // count.
  const {appRestartCount} = backend;
  await pressDuringFaults(backend, scheduledFaults, spinAgain);

  const hasRestarted = backend.appRestartCount > appRestartCount;
  const isSignedOut = !isSignedInAs(playerId);
  const failures: string[] = [];
  const check = (isMet: boolean, failure: string) => {
    if (isMet) return;
    // Collected when a check fails, so the message shows the state at that moment rather than at
    // the end.
    const details = [
      `shown spins: ${shownEntryIds}`,
      `banners: ${paymentTracker.shownMessages}`,
      `new entries: ${getNewEntryIds()}`,
      `paid: ${getPaidAmount()}`,
      `fee: ${fee}`,
    ];
    failures.push(`${failure} (${details.join(', ')})`);
  };

  // No entry at all is fine here, because a fault can stop the press before one is created.
  check(getNewEntryIds().length <= 1, 'one press created two entries');
  check(
    getPaidAmount() === fee * getNewEntryIds().length,
    'the charged amount differs from the fees of the new entries',
  );
  // After a sign-out or a restart there is no second press, and only the final checks below still
  // apply.
  if (!isSignedOut && !hasRestarted) {
    const newShownEntryIds = shownEntryIds.slice(1);
    const areShownEntriesNew = newShownEntryIds.every(id => getNewEntryIds().includes(id));
    check(
      newShownEntryIds.length <= 1 && areShownEntriesNew,
      'the wheel showed a spin that the player did not pay for',
    );
    check(
      newShownEntryIds.length === 1 || getBannerCount() > initialBannerCount,
      'neither the wheel nor a banner was shown',
    );
    // Removes mocks that weren't used up, so that they don't disturb the second press.
    backend.control.clearResponseMocks();
    // Waits for the result before pressing again, like a player who sees that the outcome is unconfirmed.
    if (!newShownEntryIds.length) await paymentTracker.waitUntilSettled();
    // Presses again only if neither the wheel nor a banner showed the result. Otherwise this would
    // buy another spin and break the check for exactly one payment below.
    if (!newShownEntryIds.length && !isReportedInBanner()) await act(spinAgain);
    const isSpinShown = shownEntryIds.length === 2 && getNewEntryIds().includes(shownEntryIds[1]!);
    check(isSpinShown || isReportedInBanner(), 'the player never saw the result of the spin');
    check(
      getNewEntryIds().length === 1 && getPaidAmount() === fee,
      'the player did not pay for exactly one spin after pressing again',
    );
    const getShownBalance = () => selectUserBalance(store.getState())?.currentBalance;
    // The balance in the store can lag behind the backend's, so this gives it time to catch up
    // before the comparison.
    await pollUntil(() => getShownBalance() === money.getBalance(playerId));
    check(
      getShownBalance() === money.getBalance(playerId),
      `the app shows an outdated balance of ${getShownBalance()}`,
    );
  }
  // Repeated here because the block above is skipped after a sign-out or a restart.
  backend.control.clearResponseMocks();
  if (isSignedOut) await backend.logIn('cleo');
  await paymentTracker.waitUntilSettled();
  check(!paymentTracker.shownPrompts.length, 'the app asked for an unnecessary confirmation');
  // Also passes if no entry was created, because then nothing was paid for.
  check(
    shownEntryIds.length > 1 || isReportedInBanner() || !getNewEntryIds().length,
    'the player paid for a spin without seeing a result',
  );
  unmount();
  paymentTracker.stop();
  return failures;
}

test.each([null, {}, {layout: 'none'}])(
  'the wheel spins and only one entry is created if the server sends the invalid wheel layout %j',
  async body => {
    backend.control.setBehavior({entryDelay: 0});
    const {shownEntryIds, spinAgain, unmount} = await spinOnce(500);
    const initialEntryCount = backend.world.entries.all.length;
    // Set after the first spin, so only the second one receives the invalid body. The hook still
    // has `wheels.standard` from `spinOnce` as its fallback layout.
    backend.control.mockNextResponse('POST', '/api/v1/contests/multiLine/wheelLayout', {status: 200, body});
    await act(spinAgain);
    expect(shownEntryIds).toHaveLength(2);
    expect(backend.world.entries.all).toHaveLength(initialEntryCount + 1);
    unmount();
  },
);

test('a spin with a wheel reward uses the wheel layout of the reward', async () => {
  const {rewards, accounts} = backend.world;
  const reward = rewards
    .getAvailableRewards(accounts.findByUsername('Cleo')!)
    .find(({type}) => type === 'wheelModifier');
  // The standard layout has no matching slice for this number.
  backend.control.setBehavior({entryDelay: 0, wheelNumber: 0});
  const {shownEntryIds, unmount} = await spinOnce(500, reward!.id);
  expect(shownEntryIds).toEqual([backend.world.entries.all.at(-1)!.id]);
  unmount();
});

test('the app requests the wheel layout again if the first response is lost', async () => {
  const layoutRequest = ['POST', '/api/v1/contests/multiLine/wheelLayout'] as const;
  backend.control.setBehavior({entryDelay: 0});
  const {shownEntryIds, spinAgain, unmount} = await spinOnce(500);
  const initialRequestCount = backend.control.getRequests(...layoutRequest).length;
  backend.control.mockNextResponse(...layoutRequest, {drop: true});
  await act(spinAgain);
  expect(shownEntryIds).toHaveLength(2);
  // The two additional requests are the dropped one and its repetition.
  expect(backend.control.getRequests(...layoutRequest)).toHaveLength(initialRequestCount + 2);
  unmount();
});

test('the app looks for a lost spin for only about a minute, even if the player keeps spinning', async () => {
  backend.control.setBehavior({entryDelay: 0});
  const {shownEntryIds, spinAgain, unmount} = await spinOnce(100);
  const tracker = trackPendingPayments();
  backend.control.mockNextResponse('POST', '/api/v5/contests/:contestId/entries', {drop: true});
  await act(spinAgain);
  await act(spinAgain);
  await act(async () => tracker.payAgain());
  await pollUntil(() => shownEntryIds.length === 2);
  // One of the two shown spins is from `spinOnce`. The payment whose response was dropped is still
  // being looked for.
  expect(getPendingPayments('entry')).toHaveLength(1);
  // Waits 5 * 15 = 75 seconds in total, which is longer than the minute that the search may take,
  // and spins after each wait.
  for (let spin = 0; spin < 5; spin += 1) {
    await sleep(15_000);
    await act(spinAgain);
  }
  // One spin from `spinOnce`, one from paying again and five from the loop.
  expect(shownEntryIds).toHaveLength(7);
  expect(getPendingPayments('entry')).toEqual([]);
  tracker.stop();
  unmount();
});

describe(`paying for a second spin (seed: ${seed})`, () => {
  test.each(createSingleFaultCases(spinSteps))(
    'charges for one spin and reports the result despite the fault "%s"',
    async (name, scheduledFaults) => {
      // Comparing with an empty list makes a failing test print all collected messages.
      expect(await spinDuringFaults(name, scheduledFaults)).toEqual([]);
    },
  );

  test.each(Array.from({length: 15}, (_, i) => i + 1))(
    'charges for one spin and reports the result despite several random faults (case %i)',
    async number => {
      const scheduledFaults = pickRandomFaults(spinSteps, createRandom(`spins ${number}`));
      const names = scheduledFaults.map(({request, fault}) => `${request}: ${fault}`);
      const failures = await spinDuringFaults(`spins ${number}`, scheduledFaults);
      // The names are equal on both sides and can't fail the test. They are included so that the
      // output lists the faults of the random case.
      expect({names, failures}).toEqual({names, failures: []});
    },
  );
});
