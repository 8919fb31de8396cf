/*
 * Pays for contest entries through the app's real submission hook against the sandbox backend,
 * while faults disturb the requests. `testEntryPayments` generates the test cases, and each runs
 * `submitDuringFaults`, which prepares an entry with `prepareEntry`, presses the pay button during
 * the faults and then compares server money, server entries, remaining picks and shown messages.
 * `games` hides the differences between the two contest types. The backend, the Redux store and
 * the navigation spies are shared at module level, so results are measured as differences from a
 * starting value.
 */
import {act, renderHook, waitFor} from '@testing-library/react-native';

import {registerNavigationScreens} from '@/main/registry/registerScreens';
import {useFetchRemoteConfig} from '@/main/startup/useFetchRemoteConfig';
import {ContestTypes, type PickEmPrizeTypes} from '@/constants/schema';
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
import {draftSquad} from './draftSquad';
import {pickChoices} from './pickChoices';
import {wrapper} from './providers';

export const backend = prepareBackend({signedInAs: 'cleo', advancesTimers: true});
/**
 * Detects failed location checks. `useVerifyAndSubmitEntry` reports them with a banner instead of calling a handler.
 */
const showBanner = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');

/**
 * Has no mock implementation until `prepareEntry` installs one that fills in the identity form.
 */
const showModal = jest.spyOn(navigation, 'showModal');

beforeAll(async () => {
  registerNavigationScreens();
  // Must happen before the fetch below, so that the app already receives these polling settings
  // when it loads its configuration.
  backend.control.changeConfiguration({defaults: {settings: {polling: {entries: [40, 150]}}}});
  await backend.runHook(useFetchRemoteConfig, ({fetchRemoteConfig}) => fetchRemoteConfig({}));
});

beforeEach(() => globalThis.__sandbox!.setResult('locationPermission.check', 'granted'));

/**
 * Both games offer the same members, so `prepareEntry` can treat them alike. `usePrices` is a hook
 * and has to run during a render. `getPicks` reads the store directly and also works outside of
 * one.
 */
export const games = {
  multiLine: {
    contestType: ContestTypes.multiLine,
    // `submitDuringFaults` relies on the default of 3 when it checks that a rejected payment has
    // kept the picks.
    pick: (count = 3) => pickChoices(count),
    usePrices: (scope: ContestScope) => {
      const {rawMultipliers, getMultiLinePaytables} = useGetMultiLineMultipliers(scope);
      const selections = useReduxSelector(selectPickEmSelections(scope));
      return {
        selections,
        prices: {prizesPerGroup: rawMultipliers},
        isPriced: Boolean(rawMultipliers),
        refetchPrices: () => getMultiLinePaytables({}),
      };
    },
    getPicks: (scope: ContestScope) => selectPickEmSelections(scope)(store.getState()),
  },
  squad: {
    contestType: ContestTypes.squad,
    pick: (count = 3) => draftSquad(count),
    usePrices: (scope: ContestScope) => {
      const {thresholds, getSquadEntryThresholds} = useGetSquadEntryThresholds(scope);
      const players = useReduxSelector(selectSquadSelections(scope)) ?? {};
      return {
        selections: getSquadSelectionIds(players),
        prices: {thresholds: thresholds ?? undefined},
        isPriced: Boolean(thresholds),
        refetchPrices: () => getSquadEntryThresholds(),
      };
    },
    getPicks: (scope: ContestScope) => selectSquadSelections(scope)(store.getState()),
  },
};
export type Game = keyof typeof games;

type EntryOptions = {
  /** The contest of existing picks. By default, three new picks are made. */
  existingScope?: ContestScope;
  prizeType?: PickEmPrizeTypes;
};

/** Makes three picks, renders `useVerifyAndSubmitEntry`, and waits for the prices. */
export async function prepareEntry(game: Game, fee: Decimal, {existingScope, prizeType}: EntryOptions = {}) {
  // Chosen once per call, so the rendered component calls the same hooks in the same order on each
  // render.
  const {contestType, pick, usePrices, getPicks} = games[game];
  const scope: ContestScope = existingScope ?? (await pick());
  const shownMessages: string[] = [];
  // The hook rendered below lives on in the test process after a simulated restart, but a killed
  // app could no longer show its messages. If the count was 2 here and is 3 when a handler runs,
  // the message is dropped.
  const {appRestartCount} = backend;
  const addMessage = (message: string) => {
    const hasRestarted = backend.appRestartCount > appRestartCount;
    if (!hasRestarted) shownMessages.push(message);
  };
  const usePayment = () => {
    const {selections, prices, isPriced, refetchPrices} = usePrices(scope);
    const payment = useVerifyAndSubmitEntry({
      ...scope,
      ...prices,
      contestType,
      prizeType,
      selections,
      entryFee: fee,
      onSuccess: () => addMessage('accepted'),
      onPending: () => addMessage('pending'),
      onError: ({error}) => addMessage(String(error.errorCode)),
      onInsufficientFunds: () => addMessage('insufficient funds'),
    });
    // `payment` is spread after the result of `useVerifyUser`, so its members win if names
    // collide.
    return {...useVerifyUser(), ...payment, isPriced, refetchPrices};
  };
  const {result, unmount} = renderHook(usePayment, {wrapper});
  // Without this wait, a press could submit the entry before its multipliers or thresholds have
  // arrived.
  await waitFor(() => expect(result.current.isPriced).toBe(true));

  /** Submits the identity form until it's accepted, and then continues with the payment. */
  const verifyIdentity = async (onSuccess: () => unknown) => {
    const playerId = getSignedInUserId();
    // Repeats because a fault can make an attempt fail. If the first attempt returns an error and
    // the second doesn't, `onSuccess` runs once, after the second. A logout ends the loop without
    // calling `onSuccess`, so `press` can still finish.
    while (isSignedInAs(playerId)) {
      const {error} = await result.current.verifyUser(emptyIdentityDraft);
      if (!error) return onSuccess();
    }
  };
  let identityVerification: Promise<unknown> | undefined;
  // Stands in for the player who fills in the form. The verification promise is stored rather than
  // awaited, so `showModal` resolves without waiting for it, and `press` waits for it instead.
  showModal.mockImplementation(async ({children: [form]}) => {
    expect(form?.name).toBe(NAVIGATION_SCREENS.VERIFY_IDENTITY.HOME);
    identityVerification = verifyIdentity((form!.inputs as {onSuccess: () => unknown}).onSuccess);
  });

  return {
    scope,
    /** One message per handler call, such as "accepted" or an error code. */
    shownMessages,
    unmount,
    countPicks: () => Object.keys(getPicks(scope) ?? {}).length,
    /** Presses the pay button and waits until the payment is over. */
    press: async () => {
      // The order matters: the identity form can open during this call, and only then is there a
      // verification to wait for. Otherwise the next line awaits `undefined` and passes at once.
      await result.current.verifyAndSubmitEntry();
      await identityVerification;
    },
    refetchPrices: () => result.current.refetchPrices(),
  };
}

/** Whether the message matches the number of entries that the server has created. */
function isMessageCorrect(message: string | undefined, createdCount: number) {
  // These messages promise an entry, so zero or two created entries are both wrong.
  if (message === 'accepted' || message === 'pending') return createdCount === 1;
  // Here the outcome is still open to the player, so no entry or one entry is fine, but a
  // duplicate isn't.
  if (message === undefined || message === 'localErrors.entryStillPending') return createdCount <= 1;
  // Other messages, such as an error code or "insufficient funds", tell the player that nothing
  // was bought.
  return createdCount === 0;
}

/** Submits an entry during the scheduled faults and returns a list of problems. */
async function submitDuringFaults(game: Game, name: string, scheduledFaults: ScheduledFault[]) {
  // Seeded by game and test name, so a repeated run with the same seed gets the same delay and
  // fee.
  const random = createRandom(`${game} ${name}`);
  backend.control.setBehavior({entryDelay: random.integer(0, 120)});
  const playerId = getSignedInUserId();
  const {money, entries} = backend.world;
  // A multiple of 100 from 100 to 5000. For example, a draw of 7 gives a fee of 700.
  const fee = random.integer(1, 50) * 100;
  const initialBalance = money.getBalance(playerId);
  const initialEntryCount = entries.all.length;
  const countCreated = () => entries.all.length - initialEntryCount;
  const getPaidAmount = () => initialBalance - money.getBalance(playerId);

  const {shownMessages, countPicks, press, refetchPrices, unmount} = await prepareEntry(
    game,
    new Decimal(fee),
  );
  const tracker = trackPendingPayments();
  // Forgets banners from the preparation, because the calls are counted below. The mocked result
  // stays in place.
  showBanner.mockClear();
  const {appRestartCount} = backend;
  await pressDuringFaults(backend, scheduledFaults, press);

  const hasRestarted = backend.appRestartCount > appRestartCount;
  const isLoggedOut = !isSignedInAs(playerId);
  const problems: string[] = [];
  // Collects problems instead of throwing, so one run can report several. The facts are read when
  // a check fails and show the state at that moment.
  const check = (isCorrect: boolean, problem: string) => {
    if (isCorrect) return;
    const facts = [
      `messages: ${shownMessages}`,
      `later banners: ${tracker.shownMessages}`,
      `entries: ${countCreated()}`,
      `paid: ${getPaidAmount()} of ${fee}`,
      `picks left: ${countPicks()}`,
    ];
    problems.push(`${problem} (${facts.join(', ')})`);
  };

  // Compares money with entries, not with the expected single entry. Two entries for 700 each and
  // a payment of 1400 pass here, but `isMessageCorrect` rejects two entries for any message.
  check(
    getPaidAmount() === fee * countCreated(),
    'the player paid another amount than the fees of the entries',
  );
  check(isMessageCorrect(shownMessages[0], countCreated()), 'the first message was wrong');
  // After a logout or restart, the rendered hook no longer stands for what the player sees, so its
  // messages and picks aren't checked and nothing is submitted again.
  if (!isLoggedOut && !hasRestarted) {
    const isAccepted = shownMessages[0] === 'accepted' || shownMessages[0] === 'pending';
    // Banners count only if no handler was called. One handler message together with two banners
    // still counts as one message.
    const messageCount = shownMessages.length || showBanner.mock.calls.length;
    check(messageCount === 1, 'the player did not see exactly one message');
    check(
      countPicks() === (isAccepted ? 0 : 3),
      'picks were lost, or were kept although they are in an entry',
    );

    // Submit any remaining picks again, without faults.
    backend.control.clearResponseMocks();
    // The open payment has to settle first, because its outcome decides whether there are picks
    // left to submit below.
    if (shownMessages[0] === 'localErrors.entryStillPending') await tracker.waitUntilSettled();
    if (countPicks()) {
      // Prices may have moved during the first attempt, for example through the fault "changed
      // odds", so they are loaded again before the second press.
      await act(refetchPrices);
      await act(press);
    }
    // Holds on both paths: either the first attempt created the entry and no picks were left, or
    // the second press created it.
    check(
      countCreated() === 1 && getPaidAmount() === fee,
      'submitting again did not lead to exactly one entry',
    );
  }

  // Needed again because the block above is skipped after a logout or restart. A leftover mock,
  // such as the 401 for new tokens from "forced logout", could otherwise disturb the login or a
  // later test.
  backend.control.clearResponseMocks();
  if (isLoggedOut) await backend.logIn('cleo');
  await tracker.waitUntilSettled();
  // "pending" isn't a success message yet. A payment that is first pending counts once its later
  // banner, whose key ends in `successMessage`, has appeared.
  const successMessages = [...shownMessages, ...tracker.shownMessages].filter(message =>
    /^accepted$|successMessage$/.test(message),
  );
  check(
    successMessages.length === countCreated(),
    'the player did not see one success message for each entry',
  );
  check(!tracker.shownPrompts.length, 'the player was warned about paying twice without a reason');
  if (!isLoggedOut && !hasRestarted) {
    const getShownBalance = () => selectUserBalance(store.getState())?.currentBalance;
    const isBalanceCurrent = () => getShownBalance() === money.getBalance(playerId);
    // The balance arrives with a request of its own, so it may lag behind the payment's message.
    await pollUntil(isBalanceCurrent);
    check(isBalanceCurrent(), `the app shows the old balance ${getShownBalance()}`);
  }
  unmount();
  tracker.stop();
  return problems;
}

/** Tests entries with each fault at each step, and with random combinations of faults. */
export function testEntryPayments({game, isNewcomer = false}: {game: Game; isNewcomer?: boolean}) {
  const steps = isNewcomer ? newPlayerEntrySteps : entrySteps;
  const player = isNewcomer ? 'a new player' : 'an existing player';

  describe(`submitting a ${game} entry as ${player} (seed "${seed}")`, () => {
    beforeEach(() => {
      if (!isNewcomer) return;
      // Makes the shared account unverified again, since an earlier test may have verified it.
      backend.world.accounts.findByUsername('Cleo')!.identity = {isVerified: false, hasAttempted: false};
      const {userId, ...tokens} = backend.control.logIn('cleo');
      // The reset must come before the new tokens and user ID are stored, or it would wipe them.
      store.dispatch(resetAllStateAction());
      store.dispatch(setTokens(tokens));
      store.dispatch(setUserId({userId}));
    });

    test.each(createSingleFaultCases(steps))(
      'charges the fee once and keeps the picks until the entry is created, despite the fault "%s"',
      async (name, scheduledFaults) => {
        // Comparing with an empty list makes a failure print the problems together with their
        // facts.
        expect(await submitDuringFaults(game, name, scheduledFaults)).toEqual([]);
      },
    );

    test.each(Array.from({length: 20}, (_, i) => i + 1))(
      'charges the fee once and keeps the picks until the entry is created, despite random faults (combination %i)',
      async number => {
        const scheduledFaults = pickRandomFaults(steps, createRandom(`${game} random faults ${number}`));
        const names = scheduledFaults.map(({request, fault}) => `${request}: ${fault}`);
        const problems = await submitDuringFaults(game, `random faults ${number}`, scheduledFaults);
        // `names` is the same on both sides and can't cause a failure. It's included so that the
        // output of a failed test shows which faults were combined.
        expect({names, problems}).toEqual({names, problems: []});
      },
    );
  });
}
