import {act, renderHook, waitFor} from '@testing-library/react-native';

import {registerNavigationScreens} from '@/main/registry/registerScreens';
import {useFetchRemoteConfig} from '@/main/startup/useFetchRemoteConfig';
import {ContestTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {emptyDraft} from '@/screens/compliance/identity/identityDetails';
import {useVerifyUser} from '@/screens/compliance/identity/useVerifyUser';
import {useGetMultiLineMultipliers} from '@/screens/pickem/prices/useGetMultiLineMultipliers';
import {useVerifyAndSubmitEntry} from '@/screens/shared/entering/useVerifyAndSubmitEntry';
import {useGetSquadEntryThresholds} from '@/screens/squad/thresholds/useGetSquadEntryThresholds';
import {
  isSignedInAs,
  resetAllStateAction,
  selectPickEmSelections,
  selectSquadSelections,
  selectUserBalance,
  signedInUserId,
  store,
  useReduxSelector,
} from '@/store';
import {setTokens, setUserId} from '@/store/authentication';
import type {ContestScope} from '@/store/contests';
import {Decimal, getSquadSelectionIds} from '@/utils';

import {prepareBackend} from './backend';
import {randomFor, seed, severalTroubles, singleTroubles, type Trouble} from './faults';
import {followPayments, waitLong} from './followPayments';
import {newcomersRoad, pressAmid, road} from './paidRoad';
import {draft, pick} from './picks';
import {wrapper} from './providers';

export const backend = prepareBackend({signedInAs: 'cleo', skipsWaiting: true});
/** The location gate tells in a banner of its own, and the caller nothing. */
const showBanner = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');

const showModal = jest.spyOn(navigation, 'showModal');

beforeAll(async () => {
  registerNavigationScreens();
  backend.control.configuration({defaults: {settings: {polling: {entries: [40, 150]}}}});
  await backend.run(useFetchRemoteConfig, ({fetchRemoteConfig}) => fetchRemoteConfig({}));
});

beforeEach(() => globalThis.__sandbox!.answer('locationPermission.check', 'granted'));

/** What each game adds to a payment: its picks, what they were shown to pay, and a way to ask for that anew. */
export const games = {
  multiLine: {
    contestType: ContestTypes.multiLine,
    pick: (count = 3) => pick(count),
    usePrices: (scope: ContestScope) => {
      const {rawMultipliers, getMultiLinePaytables} = useGetMultiLineMultipliers(scope);
      const selections = useReduxSelector(selectPickEmSelections(scope));
      return {
        selections,
        shown: {prizesPerGroup: rawMultipliers},
        isPriced: Boolean(rawMultipliers),
        reprice: () => getMultiLinePaytables({}),
      };
    },
    picksIn: (scope: ContestScope) => selectPickEmSelections(scope)(store.getState()),
  },
  squad: {
    contestType: ContestTypes.squad,
    pick: (count = 3) => draft(count),
    usePrices: (scope: ContestScope) => {
      const {thresholds, getSquadEntryThresholds} = useGetSquadEntryThresholds(scope);
      const players = useReduxSelector(selectSquadSelections(scope)) ?? {};
      return {
        selections: getSquadSelectionIds(players),
        shown: {thresholds: thresholds ?? undefined},
        isPriced: Boolean(thresholds),
        reprice: () => getSquadEntryThresholds(),
      };
    },
    picksIn: (scope: ContestScope) => selectSquadSelections(scope)(store.getState()),
  },
};
export type Game = keyof typeof games;

/** The player's picks, new ones unless their contest is named, priced, and a way to press for them. */
export async function prepare(game: Game, fee: Decimal, pickedIn?: ContestScope) {
  const {contestType, pick, usePrices, picksIn} = games[game];
  const scope: ContestScope = pickedIn ?? (await pick());
  const told: string[] = [];
  const {restarts} = backend;
  const tell = (text: string) => {
    if (backend.restarts === restarts) told.push(text);
  };
  const usePayment = () => {
    const {selections, shown, isPriced, reprice} = usePrices(scope);
    const payment = useVerifyAndSubmitEntry({
      ...scope,
      ...shown,
      contestType,
      selections,
      entryFee: fee,
      onSuccess: () => tell('accepted'),
      onPending: () => tell('pending'),
      onError: ({error}) => tell(String(error.errorCode)),
      onInsufficientFunds: () => tell('short'),
    });
    return {...useVerifyUser(), ...payment, isPriced, reprice};
  };
  const {result, unmount} = renderHook(usePayment, {wrapper});
  await waitFor(() => expect(result.current.isPriced).toBe(true));

  /** Newcomers meet a form on the way, and send it until it is accepted. What they pressed for goes on behind it. */
  let behindTheForm: Promise<unknown> | undefined;
  const proveIdentity = async (goOn: () => unknown) => {
    const playerId = signedInUserId();
    while (isSignedInAs(playerId)) {
      const {error} = await result.current.verifyUser(emptyDraft);
      if (!error) return goOn();
    }
  };
  showModal.mockImplementation(async ({children: [form]}) => {
    expect(form?.name).toBe(NAVIGATION_SCREENS.VERIFY_IDENTITY.HOME);
    behindTheForm = proveIdentity((form!.inputs as {onSuccess: () => unknown}).onSuccess);
  });

  return {
    scope,
    told,
    unmount,
    picks: () => Object.keys(picksIn(scope) ?? {}).length,
    press: async () => {
      await result.current.verifyAndSubmitEntry();
      await behindTheForm;
    },
    reprice: () => result.current.reprice(),
  };
}

/** What may be said when there are so many new entries. */
function agrees(told: string | undefined, entries: number) {
  if (told === 'accepted' || told === 'pending') return entries === 1;
  if (told === undefined || told === 'localErrors.entryStillPending') return entries <= 1;
  return entries === 0;
}

/** Presses for an entry amid these troubles. Gives everything that must not be. */
async function run(game: Game, name: string, troubles: Trouble[]) {
  const random = randomFor(`${game} ${name}`);
  backend.control.behave({entryDelay: random.whole(0, 120)});
  const playerId = signedInUserId();
  const {money, entries} = backend.world;
  const fee = random.whole(1, 50) * 100;
  const before = {balance: money.balance(playerId), entries: entries.all.length};
  const created = () => entries.all.length - before.entries;
  const paid = () => before.balance - money.balance(playerId);

  const {told, picks, press, reprice, unmount} = await prepare(game, new Decimal(fee));
  const followed = followPayments();
  showBanner.mockClear();
  const {restarts} = backend;
  await pressAmid(backend, troubles, press);

  const hasRestarted = backend.restarts > restarts;
  const isOut = !isSignedInAs(playerId);
  const wrong: string[] = [];
  const check = (isRight: boolean, complaint: string) => {
    const words = `told: ${told}, later: ${followed.told}`;
    const facts = `${words}, entries: ${created()}, paid: ${paid()} of ${fee}, picks left: ${picks()}`;
    if (!isRight) wrong.push(`${complaint} (${facts})`);
  };

  check(paid() === fee * created(), 'the wallet was not charged for exactly the entries that exist');
  check(agrees(told[0], created()), 'the player was told something else than what happened');
  if (!isOut && !hasRestarted) {
    const isSpent = told[0] === 'accepted' || told[0] === 'pending';
    check((told.length || showBanner.mock.calls.length) === 1, 'the player was not told once');
    check(picks() === (isSpent ? 0 : 3), 'picks were lost, or can be paid for again');
    // Who still has them presses once more, now that all is well; who was told to wait does so before.
    backend.control.calm();
    if (told[0] === 'localErrors.entryStillPending') await followed.untilSettled();
    if (picks()) {
      await act(reprice);
      await act(press);
    }
    check(created() === 1 && paid() === fee, 'pressing again did not end with one entry');
  }
  backend.control.calm();
  if (isOut) await backend.signIn('cleo');
  await followed.untilSettled();
  const successes = [...told, ...followed.told].filter(text => /^accepted$|successMessage$/.test(text));
  check(successes.length === created(), 'not every entry was told, or one twice');
  check(!followed.asked.length, 'the player was asked without reason');
  const shown = () => selectUserBalance(store.getState())?.currentBalance;
  if (!isOut && !hasRestarted) {
    await waitLong(() => shown() === money.balance(playerId));
    check(shown() === money.balance(playerId), `the balance shown is ${shown()}`);
  }
  unmount();
  followed.stop();
  return wrong;
}

/** Every fault at every step between the press for an entry and its end, alone and several at once. */
export function testPayments({game, isNewcomer = false}: {game: Game; isNewcomer?: boolean}) {
  const steps = isNewcomer ? newcomersRoad : road;

  describe(`with the seed ${seed}`, () => {
    beforeEach(() => {
      if (!isNewcomer) return;
      backend.world.accounts.withUsername('Cleo')!.identity = {isVerified: false, hasAttempted: false};
      const {userId, ...tokens} = backend.control.logIn('cleo');
      store.dispatch(resetAllStateAction());
      store.dispatch(setTokens(tokens));
      store.dispatch(setUserId({userId}));
    });

    test.each(singleTroubles(steps))('%s', async (name, troubles) => {
      expect(await run(game, name, troubles)).toEqual([]);
    });

    test.each(Array.from({length: 20}, (_, i) => i + 1))('several troubles at once, %i', async number => {
      const troubles = severalTroubles(steps, randomFor(`${game} storm ${number}`));
      const names = troubles.map(({request, fault}) => `${request}: ${fault}`);
      expect({names, wrong: await run(game, `storm ${number}`, troubles)}).toEqual({names, wrong: []});
    });
  });
}
