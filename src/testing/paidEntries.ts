import {act, renderHook, waitFor} from '@testing-library/react-native';

import {registerNavigationScreens} from '@/main/registry/registerScreens';
import {useFetchRemoteConfig} from '@/main/startup/useFetchRemoteConfig';
import {ContestTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {emptyIdentityDraft} from '@/screens/compliance/identity/identityDetails';
import {useVerifyUser} from '@/screens/compliance/identity/useVerifyUser';
import {useGetMultiLineMultipliers} from '@/screens/pickem/prices/useGetMultiLineMultipliers';
import {useVerifyAndSubmitEntry} from '@/screens/shared/entrySubmission/useVerifyAndSubmitEntry';
import {useGetSquadEntryThresholds} from '@/screens/squad/thresholds/useGetSquadEntryThresholds';
import {
  isSignedInAs,
  resetAllStateAction,
  selectPickEmSelections,
  selectSquadSelections,
  selectUserBalance,
  getSignedInUserId,
  store,
  useReduxSelector,
} from '@/store';
import {setTokens, setUserId} from '@/store/authentication';
import type {ContestScope} from '@/store/contests';
import {Decimal, getSquadSelectionIds} from '@/utils';

import {prepareBackend} from './backend';
import {createRandom, seed, pickRandomFaults, createSingleFaultCases, type ScheduledFault} from './faults';
import {trackPendingPayments, pollUntil} from './trackPendingPayments';
import {newPlayerEntrySteps, pressDuringFaults, entrySteps} from './entrySteps';
import {draftSquad, pickChoices} from './picks';
import {wrapper} from './providers';

export const backend = prepareBackend({signedInAs: 'cleo', advancesTimers: true});
/** The location gate tells in a banner of its own, and the caller nothing. */
const showBanner = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');

const showModal = jest.spyOn(navigation, 'showModal');

beforeAll(async () => {
  registerNavigationScreens();
  backend.control.changeConfiguration({defaults: {settings: {polling: {entries: [40, 150]}}}});
  await backend.runHook(useFetchRemoteConfig, ({fetchRemoteConfig}) => fetchRemoteConfig({}));
});

beforeEach(() => globalThis.__sandbox!.setResult('locationPermission.check', 'granted'));

/** What each game adds to a payment: its picks, what they were shown to pay, and a way to ask for that anew. */
export const games = {
  multiLine: {
    contestType: ContestTypes.multiLine,
    pick: (count = 3) => pickChoices(count),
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
    pick: (count = 3) => draftSquad(count),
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
export async function prepareEntry(game: Game, fee: Decimal, pickedIn?: ContestScope) {
  const {contestType, pick, usePrices, picksIn} = games[game];
  const scope: ContestScope = pickedIn ?? (await pick());
  const shownMessages: string[] = [];
  const {appRestartCount} = backend;
  const tell = (text: string) => {
    if (backend.appRestartCount === appRestartCount) shownMessages.push(text);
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
    const playerId = getSignedInUserId();
    while (isSignedInAs(playerId)) {
      const {error} = await result.current.verifyUser(emptyIdentityDraft);
      if (!error) return goOn();
    }
  };
  showModal.mockImplementation(async ({children: [form]}) => {
    expect(form?.name).toBe(NAVIGATION_SCREENS.VERIFY_IDENTITY.HOME);
    behindTheForm = proveIdentity((form!.inputs as {onSuccess: () => unknown}).onSuccess);
  });

  return {
    scope,
    shownMessages,
    unmount,
    countPicks: () => Object.keys(picksIn(scope) ?? {}).length,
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
async function run(game: Game, name: string, troubles: ScheduledFault[]) {
  const random = createRandom(`${game} ${name}`);
  backend.control.setBehavior({entryDelay: random.integer(0, 120)});
  const playerId = getSignedInUserId();
  const {money, entries} = backend.world;
  const fee = random.integer(1, 50) * 100;
  const before = {balance: money.getBalance(playerId), entries: entries.all.length};
  const created = () => entries.all.length - before.entries;
  const paid = () => before.balance - money.getBalance(playerId);

  const {shownMessages, countPicks, press, reprice, unmount} = await prepareEntry(game, new Decimal(fee));
  const followed = trackPendingPayments();
  showBanner.mockClear();
  const {appRestartCount} = backend;
  await pressDuringFaults(backend, troubles, press);

  const hasRestarted = backend.appRestartCount > appRestartCount;
  const isOut = !isSignedInAs(playerId);
  const wrong: string[] = [];
  const check = (isRight: boolean, complaint: string) => {
    const words = `told: ${shownMessages}, later: ${followed.shownMessages}`;
    const facts = `${words}, entries: ${created()}, paid: ${paid()} of ${fee}, picks left: ${countPicks()}`;
    if (!isRight) wrong.push(`${complaint} (${facts})`);
  };

  check(paid() === fee * created(), 'the wallet was not charged for exactly the entries that exist');
  check(agrees(shownMessages[0], created()), 'the player was told something else than what happened');
  if (!isOut && !hasRestarted) {
    const isSpent = shownMessages[0] === 'accepted' || shownMessages[0] === 'pending';
    check((shownMessages.length || showBanner.mock.calls.length) === 1, 'the player was not told once');
    check(countPicks() === (isSpent ? 0 : 3), 'picks were lost, or can be paid for again');
    // Who still has them presses once more, now that all is well; who was told to wait does so before.
    backend.control.clearResponseMocks();
    if (shownMessages[0] === 'localErrors.entryStillPending') await followed.waitUntilSettled();
    if (countPicks()) {
      await act(reprice);
      await act(press);
    }
    check(created() === 1 && paid() === fee, 'pressing again did not end with one entry');
  }
  backend.control.clearResponseMocks();
  if (isOut) await backend.logIn('cleo');
  await followed.waitUntilSettled();
  const successes = [...shownMessages, ...followed.shownMessages].filter(text =>
    /^accepted$|successMessage$/.test(text),
  );
  check(successes.length === created(), 'not every entry was told, or one twice');
  check(!followed.shownPrompts.length, 'the player was asked without reason');
  const shown = () => selectUserBalance(store.getState())?.currentBalance;
  if (!isOut && !hasRestarted) {
    await pollUntil(() => shown() === money.getBalance(playerId));
    check(shown() === money.getBalance(playerId), `the balance shown is ${shown()}`);
  }
  unmount();
  followed.stop();
  return wrong;
}

/** Every fault at every step between the press for an entry and its end, alone and several at once. */
export function testEntryPayments({game, isNewcomer = false}: {game: Game; isNewcomer?: boolean}) {
  const steps = isNewcomer ? newPlayerEntrySteps : entrySteps;

  describe(`with the seed ${seed}`, () => {
    beforeEach(() => {
      if (!isNewcomer) return;
      backend.world.accounts.findByUsername('Cleo')!.identity = {isVerified: false, hasAttempted: false};
      const {userId, ...tokens} = backend.control.logIn('cleo');
      store.dispatch(resetAllStateAction());
      store.dispatch(setTokens(tokens));
      store.dispatch(setUserId({userId}));
    });

    test.each(createSingleFaultCases(steps))('%s', async (name, troubles) => {
      expect(await run(game, name, troubles)).toEqual([]);
    });

    test.each(Array.from({length: 20}, (_, i) => i + 1))('several troubles at once, %i', async number => {
      const troubles = pickRandomFaults(steps, createRandom(`${game} storm ${number}`));
      const names = troubles.map(({request, fault}) => `${request}: ${fault}`);
      expect({names, wrong: await run(game, `storm ${number}`, troubles)}).toEqual({names, wrong: []});
    });
  });
}
