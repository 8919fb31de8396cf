/*
 * Drives the lobby screen the way a player does and checks what is visible, with the backend, the
 * connection listener and the modals under test control. Where a test needs a failure or special
 * content, it queues that response before it opens the screen, so that the screen's first load
 * receives it.
 */
import NetInfo from '@react-native-community/netinfo';
import {act, fireEvent, screen, waitFor, within} from '@testing-library/react-native';

import {HeroActionType} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import type {LobbyHero} from '@/services/records';
import {prepareBackend} from '@/testing/backend';
import {press, renderScreen} from '@/testing/screens';

const backend = prepareBackend();
const vendors = globalThis.__sandbox!;
const showModal = jest.spyOn(navigation, 'showModal');
const lobbyPath = '/api/v1/lobby/contests';
const openLobby = () => renderScreen({name: NAVIGATION_SCREENS.LOBBY.HOME});

test('the player can reload the contests after they fail to load', async () => {
  await backend.logIn('ann');
  backend.control.mockNextResponse('GET', lobbyPath, {status: 500});
  await openLobby();
  expect(await screen.findByText('Contests Temporarily Unavailable')).toBeOnTheScreen();

  await press('TRY AGAIN');
  // Contests are back once this button can be pressed, so the retry has replaced the error view.
  await press('Trekline');
  expect(await screen.findByText(/Draft a roster/)).toBeOnTheScreen();
  expect(screen.queryByText('Contests Temporarily Unavailable')).toBeNull();
});

test('a contest shows its title as text if its image fails to load', async () => {
  await backend.logIn('ann');
  await openLobby();
  // Several buttons can carry this name, so the last match is used.
  const row = (await screen.findAllByRole('button', {name: 'Trekline'})).at(-1)!;
  // Finds the image by its `onError` prop, so that the test can fire the load and error events
  // itself.
  const [image] = row.findAll(({props}) => 'onError' in props);
  // On slow machines, the title is visible until the image has loaded.
  fireEvent(image!, 'load');
  expect(within(row).queryByText('Trekline')).toBeNull();

  fireEvent(image!, 'error', {nativeEvent: {error: 'offline'}});
  expect(within(row).getByText('Trekline')).toBeOnTheScreen();
});

test('the loyalty levels are requested again if the first request fails', async () => {
  await backend.logIn('ann');
  const levelsPath = '/api/v1/loyalty/levels/user/:userId';
  backend.control.mockNextResponse('GET', levelsPath, {status: 500});
  await openLobby();
  // The two requests are the failed one and its repeat. The timeout is above the library's default
  // of one second, which leaves time for the repeat.
  await waitFor(() => expect(backend.control.getRequests('GET', levelsPath)).toHaveLength(2), {
    timeout: 5000,
  });
  expect((await screen.findAllByLabelText('Level 1')).length).toBeGreaterThan(0);
});

test('the offline banner appears after one second without a connection and disappears when the device is online again', async () => {
  await openLobby();
  // Takes the most recently registered listener, so that the test can report connection changes by
  // hand.
  const [listener] = jest.mocked(NetInfo.addEventListener).mock.lastCall!;
  const reportConnection = (isConnected: boolean | null) =>
    act(async () => listener({isConnected} as Parameters<typeof listener>[0]));
  const queryBanners = () => screen.queryAllByText('No internet connection.');

  await reportConnection(true);
  await reportConnection(null);
  // The device briefly goes offline when it switches to another network.
  await reportConnection(false);
  // Checked right after the offline report, so a banner without a delay would fail here.
  expect(queryBanners()).toHaveLength(0);
  // Ends the short outage and starts a second one. Repeated offline reports, with unknown states
  // (`null`) in between, must still lead to exactly one banner.
  await reportConnection(true);
  await reportConnection(false);
  await reportConnection(false);
  await reportConnection(null);
  await reportConnection(false);
  await waitFor(() => expect(queryBanners()).toHaveLength(1), {timeout: 3000});
  await reportConnection(null);
  await reportConnection(true);
  await waitFor(() => expect(queryBanners()).toHaveLength(0));
});

test('for signed-out users, the deposit hero opens the tutorial, and a contest hero without a contest opens nothing', async () => {
  const image = {path: '/heroes/season.png', type: 'image'} as const;
  // Neither hero names a contest, so the contest hero has nothing to open.
  const heroes: LobbyHero[] = [HeroActionType.contest, HeroActionType.deposit].map(action => ({
    type: 'fullImage',
    action,
    image,
  }));
  backend.control.mockNextResponse('GET', lobbyPath, {change: {heroes}});
  await openLobby();
  // Waits until the response has replaced the heroes of the previous test.
  await waitFor(() => expect(screen.queryByRole('button', {name: 'Invite friends'})).toBeNull());
  await press('News');
  await press('Deposit');
  await waitFor(() => expect(showModal.mock.lastCall?.[0].id).toBe('modal-@multiLine/ftue'));
  // Both taps are logged in order, even the one that opens nothing.
  expect(vendors.getCalls('analytics.logEvent').filter(([name]) => name === 'hero_click')).toEqual([
    ['hero_click', {type: 'contest'}],
    ['hero_click', {type: 'deposit'}],
  ]);
});
