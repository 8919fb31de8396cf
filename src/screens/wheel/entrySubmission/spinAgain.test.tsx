import {act, renderHook, waitFor} from '@testing-library/react-native';

import {registerNavigationScreens} from '@/main/registry/registerScreens';
import {useFetchRemoteConfig} from '@/main/startup/useFetchRemoteConfig';
import {useGetMultiLineMultipliers} from '@/operations';
import {resolvePendingPayment, getPendingPayments} from '@/screens/shared/pendingPayments/pendingPayments';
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
import {pickChoices} from '@/testing/picks';
import {wrapper} from '@/testing/providers';
import {Decimal} from '@/utils';

import {wheels} from '../../../../sandbox/world/wheel';
import {useWheelEntry} from './useWheelEntry';

const backend = prepareBackend({signedInAs: 'cleo', advancesTimers: true});
const vendors = globalThis.__sandbox!;

const roadToTheWheel = {
  ...entrySteps,
  layout: {request: 'POST /api/v1/contests/multiLine/wheelLayout'},
};

beforeAll(async () => {
  registerNavigationScreens();
  backend.control.changeConfiguration({defaults: {settings: {polling: {entries: [40, 150]}}}});
  await backend.runHook(useFetchRemoteConfig, ({fetchRemoteConfig}) => fetchRemoteConfig({}));
});

beforeEach(() => vendors.setResult('locationPermission.check', 'granted'));

/** Two picks that the wheel was spun for, and a way to spin it for them again. */
async function spinOnce(fee: number, rewardId?: string) {
  const scope = await pickChoices(2, 'wheels');
  const rawSelections = store.getState().pickEm[`${scope.contestId}:${scope.contestRenderType}`]!.selections;
  const shown: string[] = [];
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
        shown.push(entryId);
        onResultShown();
      },
      onInsufficientFunds: () => {},
      onPicksUnavailable: () => {},
    });
    return {...entry, isPriced: Boolean(rawMultipliers)};
  };
  const {result, unmount} = renderHook(useSpin, {wrapper});
  await waitFor(() => expect(result.current.isPriced).toBe(true));
  const press = () => result.current.verifyAndSubmitEntry();
  await act(press);
  expect(shown).toHaveLength(1);
  // Some are never decided, and nobody waits for that here.
  for (const {id} of getPendingPayments('entry')) resolvePendingPayment(id, {status: 'completed'});
  return {shown, press, unmount};
}

const banners = () => vendors.getCalls('analytics.logScreenView').length;

/** Spins the wheel for a second time amid these troubles. Gives everything that must not be. */
async function run(name: string, troubles: ScheduledFault[]) {
  const random = createRandom(name);
  backend.control.setBehavior({entryDelay: random.integer(0, 120)});
  const playerId = getSignedInUserId();
  const {money, entries} = backend.world;
  const fee = random.integer(1, 10) * 100;
  // The first spin's entry may still be undecided when the wheel is spun again.
  backend.control.setBehavior({entryOutcome: random.pick(['accepted', 'pending'])});
  const {shown, press, unmount} = await spinOnce(fee);
  backend.control.setBehavior({entryOutcome: 'accepted'});
  const before = {balance: money.getBalance(playerId), entries: entries.all.length, banners: banners()};
  const created = () => entries.all.slice(before.entries).map(({id}) => id);
  const paid = () => before.balance - money.getBalance(playerId);

  const followed = trackPendingPayments();
  /** In a banner, by whoever looks for lost payments: it may be quicker than the next press. */
  const isTold = () => followed.shownMessages.some(text => /successMessage$|^wheels\.left$/.test(text));
  const {appRestartCount} = backend;
  await pressDuringFaults(backend, troubles, press);

  const hasRestarted = backend.appRestartCount > appRestartCount;
  const isOut = !isSignedInAs(playerId);
  const wrong: string[] = [];
  const check = (isRight: boolean, complaint: string) => {
    const facts = `shown: ${shown}, later: ${followed.shownMessages}, entries: ${created()}, paid: ${paid()} for ${fee}`;
    if (!isRight) wrong.push(`${complaint} (${facts})`);
  };

  check(created().length <= 1, 'one press made two entries');
  check(paid() === fee * created().length, 'the wallet was not charged for exactly the new entries');
  if (!isOut && !hasRestarted) {
    const again = shown.slice(1);
    check(
      again.length <= 1 && again.every(id => created().includes(id)),
      'another spin was shown than was paid for',
    );
    check(again.length === 1 || banners() > before.banners, 'nothing was shown, and nothing said');
    backend.control.clearResponseMocks();
    // Who was told that nobody knows waits for word before another press.
    if (!again.length) await followed.waitUntilSettled();
    if (!again.length && !isTold()) await act(press);
    const isShown = shown.length === 2 && created().includes(shown[1]!);
    check(isShown || isTold(), 'the spin was lost from sight');
    check(
      created().length === 1 && paid() === fee,
      'pressing until the wheel turned did not pay for one spin',
    );
    const balance = () => selectUserBalance(store.getState())?.currentBalance;
    await pollUntil(() => balance() === money.getBalance(playerId));
    check(balance() === money.getBalance(playerId), `the balance shown is ${balance()}`);
  }
  backend.control.clearResponseMocks();
  if (isOut) await backend.logIn('cleo');
  await followed.waitUntilSettled();
  check(!followed.shownPrompts.length, 'the player was asked without reason');
  check(
    shown.length > 1 || isTold() || !created().length,
    'a spin was paid for, and its player told nothing',
  );
  unmount();
  followed.stop();
  return wrong;
}

test.each([null, {}, {layout: 'none'}])(
  'a spin is not paid for again because its layout comes as %j',
  async body => {
    backend.control.setBehavior({entryDelay: 0});
    const {shown, press, unmount} = await spinOnce(500);
    const created = backend.world.entries.all.length;
    backend.control.mockNextResponse('POST', '/api/v1/contests/multiLine/wheelLayout', {status: 200, body});
    await act(press);
    expect(shown).toHaveLength(2);
    expect(backend.world.entries.all).toHaveLength(created + 1);
    unmount();
  },
);

test('a spin with a wheel reward turns the wheel of that reward', async () => {
  const {rewards, accounts} = backend.world;
  const reward = rewards
    .getAvailableRewards(accounts.findByUsername('Cleo')!)
    .find(({type}) => type === 'wheelModifier');
  // The usual wheel has no slice of this number that pays as much.
  backend.control.setBehavior({entryDelay: 0, wheelNumber: 0});
  const {shown, unmount} = await spinOnce(500, reward!.id);
  expect(shown).toEqual([backend.world.entries.all.at(-1)!.id]);
  unmount();
});

test('the layout of a spin whose answer gets lost is asked for again', async () => {
  const layout = ['POST', '/api/v1/contests/multiLine/wheelLayout'] as const;
  backend.control.setBehavior({entryDelay: 0});
  const {shown, press, unmount} = await spinOnce(500);
  const before = backend.control.getRequests(...layout).length;
  backend.control.mockNextResponse(...layout, {drop: true});
  await act(press);
  expect(shown).toHaveLength(2);
  expect(backend.control.getRequests(...layout)).toHaveLength(before + 2);
  unmount();
});

describe(`with the seed ${seed}`, () => {
  test.each(createSingleFaultCases(roadToTheWheel))('%s', async (name, troubles) => {
    expect(await run(name, troubles)).toEqual([]);
  });

  test.each(Array.from({length: 15}, (_, i) => i + 1))('several troubles at once, %i', async number => {
    const troubles = pickRandomFaults(roadToTheWheel, createRandom(`spins ${number}`));
    const names = troubles.map(({request, fault}) => `${request}: ${fault}`);
    expect({names, wrong: await run(`spins ${number}`, troubles)}).toEqual({names, wrong: []});
  });
});
