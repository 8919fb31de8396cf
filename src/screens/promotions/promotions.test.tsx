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
const rewards = '/api/v1/rewards/user/:userId';

const mergeOptions = jest.spyOn(navigation, 'mergeOptions');
const merged = () => mergeOptions.mock.calls.map(([, options]) => options);
beforeEach(() => mergeOptions.mockClear());

const openTab = async () => {
  await renderScreen({name: PROMOS.HOME});
  await screen.findAllByRole('button', {name: 'MAKE PICKS'});
};
const cards = () => screen.queryAllByRole('button', {name: 'MAKE PICKS'});

test('the tab counts what players hold, and keeps it when it can no longer be read', async () => {
  await openTab();
  expect(cards()).toHaveLength(rewardSeeds.length);
  expect(merged()).toContainEqual({bottomTab: {badge: String(rewardSeeds.length)}});

  backend.control.mockNextResponse('GET', rewards, {status: 500});
  await act(async () => void firebaseEventEmitter.emit('loyaltyUserChanged', {}));
  await act(async () => void firebaseEventEmitter.emit('loyaltyUserChanged', {hasEarnedRewards: true}));
  await waitFor(() => expect(backend.getRequestBodies('GET', rewards)).toHaveLength(2));
  expect(cards()).toHaveLength(rewardSeeds.length);
  expect(merged().at(-1)).toEqual({bottomTab: {badge: String(rewardSeeds.length)}});
});

test('a level that is reached by playing brings its rewards, although no message says so', async () => {
  const {result} = renderHook(useGetLevels, {wrapper});
  await act(() => result.current.getLevels());
  await openTab();
  const hold = (currentBalance: number) => act(() => void store.dispatch(setUserBalance({currentBalance})));
  hold(250_00);
  backend.world.levels.addPoints(backend.world.accounts.findByUsername('Ann')!, 'multiLine', 50_00);
  hold(200_00);
  const badge = String(
    backend.world.rewards.all.filter(({playerId}) => playerId === getSignedInUserId()).length,
  );
  await waitFor(() => expect(merged()).toContainEqual({bottomTab: {badge}}), {timeout: 5000});
});

test('rewards that could not be read at first come by themselves', async () => {
  backend.control.mockNextResponse('GET', rewards, {status: 503});
  await renderScreen({name: PROMOS.HOME});
  await screen.findByRole('button', {name: 'TRY AGAIN'});
  expect(await screen.findAllByRole('button', {name: 'MAKE PICKS'}, {timeout: 5000})).not.toEqual([]);
});

test('rewards that could not be read are not called missing', async () => {
  backend.control.mockNextResponse('GET', rewards, {status: 500});
  await renderScreen({name: PROMOS.HOME});
  await press('TRY AGAIN');
  await waitFor(() => expect(cards()).toHaveLength(rewardSeeds.length));
});

test('who has no rewards is told so, also by a server that writes no list', async () => {
  backend.control.mockNextResponse('GET', rewards, {change: {rewards: null}});
  await renderScreen({name: PROMOS.HOME});
  expect(await screen.findByText('No Promotions Available')).toBeOnTheScreen();
});

test('an old answer brings no used reward back', async () => {
  const old = await clientBackendService.getUserRewards({userId: getSignedInUserId()});
  backend.control.mockNextResponse('GET', rewards, {status: 200, body: old, delay: 600});
  await renderScreen({name: PROMOS.HOME});
  act(() => void backend.world.rewards.all.forEach(reward => (reward.isUsed = reward.type !== 'safetyNet')));
  await act(async () => void firebaseEventEmitter.emit('loyaltyUserChanged', {hasEarnedRewards: true}));
  await waitFor(() => expect(cards()).toHaveLength(1));
  await act(() => new Promise(resolve => setTimeout(resolve, 800)));
  expect(cards()).toHaveLength(1);
});

test('a card with more to say opens it, and both lead to the picks', async () => {
  await openTab();
  await act(async () => void fireEvent.press(screen.getByRole('link', {name: 'More Info'})));
  expect(await screen.findByText(/Choose this boost when you review/)).toBeOnTheScreen();
  await press('MAKE PICKS');
  await waitFor(() => expect(screen.queryByText(/Choose this boost/)).toBeNull());
  expect(store.getState().ui.viewingPickEmLobby).toBe(true);
  await waitFor(() => expect(merged()).toContainEqual({bottomTabs: {currentTabIndex: 0}}));
});

test.each([
  [NAVIGATION_ROOTS.PROMOS, 'payoutBoost', 'PROFIT BOOST', false],
  [NAVIGATION_ROOTS.LOBBY, 'riskFree', 'RISK-FREE TOKEN', true],
] as const)('from %s, %s is explained', async (parentComponentId, type, name, leadsThere) => {
  await openTab();
  await act(async () =>
    openDrawer({screen: PROMOS.PROMO_EXPLAINER_OVERLAY, inputs: {type, parentComponentId}}),
  );
  await screen.findByText('You currently have:');
  expect(screen.getByText(name)).toBeOnTheScreen();
  expect(screen.queryAllByText('GO TO PROMOS')).toHaveLength(Number(leadsThere));
  await press(leadsThere ? 'GO TO PROMOS' : 'OK, CLOSE');
  await waitFor(() => expect(screen.queryByText('You currently have:')).toBeNull());
  expect(merged().some(({bottomTabs}) => bottomTabs?.currentTabIndex === 4)).toBe(leadsThere);
});
