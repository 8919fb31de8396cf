/*
 * Runs the promotions screens against a simulated backend and checks what the player sees, along
 * with the options sent to the navigation library. Tests change the backend's data or its next
 * response, then trigger a refetch through events, the store or a button. Tab badges and tab
 * switches are read from the recorded `mergeOptions` calls, which are cleared before each test.
 */
import {act, fireEvent, renderHook, screen, waitFor} from '@testing-library/react-native';

import {rewardSeeds} from '../../../sandbox/data/rewards';

import {NAVIGATION_ROOTS, NAVIGATION_SCREENS} from '@/constants/screens';
import {openDrawer} from '@/navigation';
import {navigation} from '@/platform/navigation';
import {firebaseEventEmitter} from '@/realtime';
import {useGetLevels} from '@/screens/lobby/useGetLevels';
import {clientBackendService} from '@/services/ClientBackendService';
import {getSignedInUserId, store} from '@/store';
import {setUserBalance} from '@/store/user';
import {prepareBackend} from '@/testing/backend';
import {wrapper} from '@/testing/providers';
import {press, renderScreen} from '@/testing/screens';

const backend = prepareBackend({signedInAs: 'ann'});
const {PROMOS} = NAVIGATION_SCREENS;
const rewardsPath = '/api/v1/rewards/user/:userId';

/**
 * `spyOn` still calls the real method, so navigation keeps working while its calls are recorded.
 */
const mergeOptions = jest.spyOn(navigation, 'mergeOptions');
/**
 * Drops the component ID, the first argument of each call, and keeps the options.
 */
const getMergedOptions = () => mergeOptions.mock.calls.map(([, options]) => options);
beforeEach(() => mergeOptions.mockClear());

/**
 * Waits for the first cards, so tests that use it start after the initial fetch.
 */
const openTab = async () => {
  await renderScreen({name: PROMOS.HOME});
  await screen.findAllByRole('button', {name: 'MAKE PICKS'});
};
/**
 * Uses `queryAll` because it returns an empty array when there are no cards, where `getAll` would
 * throw.
 */
const getCards = () => screen.queryAllByRole('button', {name: 'MAKE PICKS'});

test('the promotions tab shows the number of rewards and keeps them when a refetch fails', async () => {
  await openTab();
  expect(getCards()).toHaveLength(rewardSeeds.length);
  expect(getMergedOptions()).toContainEqual({bottomTab: {badge: String(rewardSeeds.length)}});

  backend.control.mockNextResponse('GET', rewardsPath, {status: 500});
  // This event lacks `hasEarnedRewards`, so it must not cause a request. Only the next one does,
  // which makes two in total: one on mount and one here. That second request gets the 500.
  await act(async () => void firebaseEventEmitter.emit('loyaltyUserChanged', {}));
  await act(async () => void firebaseEventEmitter.emit('loyaltyUserChanged', {hasEarnedRewards: true}));
  await waitFor(() => expect(backend.getRequestBodies('GET', rewardsPath)).toHaveLength(2));
  expect(getCards()).toHaveLength(rewardSeeds.length);
  // Checks the latest badge, since an earlier call already had the right value before the failure.
  expect(getMergedOptions().at(-1)).toEqual({bottomTab: {badge: String(rewardSeeds.length)}});
});

test('rewards are refetched when the player reaches a new level, even without a push message', async () => {
  // Loads the levels first, so that the later change counts as reaching a new level and not as the
  // first load.
  const {result} = renderHook(useGetLevels, {wrapper});
  await act(() => result.current.getLevels());
  await openTab();
  const setBalance = (currentBalance: number) =>
    act(() => void store.dispatch(setUserBalance({currentBalance})));
  // Sets a starting balance before the points are added. The second call then lowers it by 50_00,
  // from 250_00 to 200_00, and no loyalty event is emitted at any point.
  setBalance(250_00);
  backend.world.levels.addPoints(backend.world.accounts.findByUsername('Ann')!, 'multiLine', 50_00);
  setBalance(200_00);
  // Counted after the points were added, so the expected badge includes any reward that came with
  // the new level.
  const badge = String(
    backend.world.rewards.all.filter(({playerId}) => playerId === getSignedInUserId()).length,
  );
  await waitFor(() => expect(getMergedOptions()).toContainEqual({bottomTab: {badge}}), {timeout: 5000});
});

test('rewards load automatically after the first request fails', async () => {
  backend.control.mockNextResponse('GET', rewardsPath, {status: 503});
  await renderScreen({name: PROMOS.HOME});
  // Proves that the failure was shown. Nothing presses the button afterwards, so the cards can
  // only come from an automatic retry.
  await screen.findByRole('button', {name: 'TRY AGAIN'});
  expect(await screen.findAllByRole('button', {name: 'MAKE PICKS'}, {timeout: 5000})).not.toEqual([]);
});

test('the player can retry when the rewards fail to load', async () => {
  backend.control.mockNextResponse('GET', rewardsPath, {status: 500});
  await renderScreen({name: PROMOS.HOME});
  await press('TRY AGAIN');
  await waitFor(() => expect(getCards()).toHaveLength(rewardSeeds.length));
});

test('the promotions tab shows an empty message when the backend sends null instead of rewards', async () => {
  backend.control.mockNextResponse('GET', rewardsPath, {change: {rewards: null}});
  await renderScreen({name: PROMOS.HOME});
  expect(await screen.findByText('No Promotions Available')).toBeOnTheScreen();
});

test("a stale response doesn't bring back a used reward", async () => {
  // Captured while all rewards are still unused. The request on mount gets this body 600 ms late,
  // after the newer request has been answered.
  const staleBody = await clientBackendService.getUserRewards({userId: getSignedInUserId()});
  backend.control.mockNextResponse('GET', rewardsPath, {status: 200, body: staleBody, delay: 600});
  await renderScreen({name: PROMOS.HOME});
  // Leaves only the `safetyNet` reward unused, which is why one card is expected below.
  act(() => void backend.world.rewards.all.forEach(reward => (reward.isUsed = reward.type !== 'safetyNet')));
  await act(async () => void firebaseEventEmitter.emit('loyaltyUserChanged', {hasEarnedRewards: true}));
  await waitFor(() => expect(getCards()).toHaveLength(1));
  // 800 ms is longer than the 600 ms delay, so the stale response has arrived by the time the
  // cards are counted again.
  await act(() => new Promise(resolve => setTimeout(resolve, 800)));
  expect(getCards()).toHaveLength(1);
});

test('the player can open the details of a reward and go to the picks from there', async () => {
  await openTab();
  await act(async () => void fireEvent.press(screen.getByRole('link', {name: 'More Info'})));
  expect(await screen.findByText(/Choose this boost when you review/)).toBeOnTheScreen();
  await press('MAKE PICKS');
  // The drawer closes through `onPromoPressed`, while the flag and the tab change checked below
  // come from `openPickEmTab`.
  await waitFor(() => expect(screen.queryByText(/Choose this boost/)).toBeNull());
  expect(store.getState().ui.viewingPickEmLobby).toBe(true);
  await waitFor(() => expect(getMergedOptions()).toContainEqual({bottomTabs: {currentTabIndex: 0}}));
});

// The last value drives three checks: the number of links (`Number(true)` is 1), the button to
// press, and whether the tab with index 4 gets selected. A drawer opened from the promotions tab
// has no link to it.
test.each([
  [NAVIGATION_ROOTS.PROMOS, 'payoutBoost', 'PROFIT BOOST', false],
  [NAVIGATION_ROOTS.LOBBY, 'riskFree', 'RISK-FREE TOKEN', true],
] as const)(
  'the drawer opened from %s for a %s reward shows "%s" (with a link to the promotions tab: %s)',
  async (parentComponentId, type, name, hasLink) => {
    await openTab();
    await act(async () =>
      openDrawer({screen: PROMOS.PROMO_EXPLAINER_OVERLAY, inputs: {type, parentComponentId}}),
    );
    await screen.findByText('You currently have:');
    expect(screen.getByText(name)).toBeOnTheScreen();
    expect(screen.queryAllByText('GO TO PROMOS')).toHaveLength(Number(hasLink));
    await press(hasLink ? 'GO TO PROMOS' : 'OK, CLOSE');
    await waitFor(() => expect(screen.queryByText('You currently have:')).toBeNull());
    expect(getMergedOptions().some(({bottomTabs}) => bottomTabs?.currentTabIndex === 4)).toBe(hasLink);
  },
);
