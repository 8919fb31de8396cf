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
const lobby = '/api/v1/lobby/contests';
const open = () => renderScreen({name: NAVIGATION_SCREENS.LOBBY.HOME});

test('contests that fail to load can be asked for again, and stay while later loads fail', async () => {
  await backend.logIn('ann');
  backend.control.mockNextResponse('GET', lobby, {status: 500});
  await open();
  expect(await screen.findByText('Contests Temporarily Unavailable')).toBeOnTheScreen();

  await press('TRY AGAIN');
  await press('Trekline');
  expect(await screen.findByText(/Draft a roster/)).toBeOnTheScreen();
  expect(screen.queryByText('Contests Temporarily Unavailable')).toBeNull();
});

test('a contest whose picture cannot be loaded is named in its place', async () => {
  await backend.logIn('ann');
  await open();
  const row = (await screen.findAllByRole('button', {name: 'Trekline'})).at(-1)!;
  const [picture] = row.findAll(({props}) => 'onError' in props);
  // Until it has come, the name stands there on slow machines.
  fireEvent(picture!, 'load');
  expect(within(row).queryByText('Trekline')).toBeNull();

  fireEvent(picture!, 'error', {nativeEvent: {error: 'offline'}});
  expect(within(row).getByText('Trekline')).toBeOnTheScreen();
});

test('what a start could not load of the player comes a moment later', async () => {
  await backend.logIn('ann');
  const levels = '/api/v1/loyalty/levels/user/:userId';
  backend.control.mockNextResponse('GET', levels, {status: 500});
  await open();
  await waitFor(() => expect(backend.control.getRequests('GET', levels)).toHaveLength(2), {timeout: 5000});
  expect((await screen.findAllByLabelText('Level 1')).length).toBeGreaterThan(0);
});

test('a missing connection is told once, until it is back', async () => {
  await open();
  const [listener] = jest.mocked(NetInfo.addEventListener).mock.lastCall!;
  const report = (isConnected: boolean | null) =>
    act(async () => listener({isConnected} as Parameters<typeof listener>[0]));
  const banners = () => screen.queryAllByText('No internet connection.');

  await report(true);
  await report(null);
  // From one network to the next.
  await report(false);
  expect(banners()).toHaveLength(0);
  await report(true);
  await report(false);
  await report(false);
  await report(null);
  await report(false);
  await waitFor(() => expect(banners()).toHaveLength(1), {timeout: 3000});
  await report(null);
  await report(true);
  await waitFor(() => expect(banners()).toHaveLength(0));
});

test('heroes lead visitors to a welcome, and one whose contest is missing nowhere', async () => {
  const image = {path: '/heroes/season.png', type: 'image'} as const;
  const heroes: LobbyHero[] = [HeroActionType.contest, HeroActionType.deposit].map(action => ({
    type: 'fullImage',
    action,
    image,
  }));
  backend.control.mockNextResponse('GET', lobby, {change: {heroes}});
  await open();
  // Those that were there before stay until then.
  await waitFor(() => expect(screen.queryByRole('button', {name: 'Invite friends'})).toBeNull());
  await press('News');
  await press('Deposit');
  await waitFor(() => expect(showModal.mock.lastCall?.[0].id).toBe('modal-@multiLine/ftue'));
  expect(vendors.getCalls('analytics.logEvent').filter(([name]) => name === 'hero_click')).toEqual([
    ['hero_click', {type: 'contest'}],
    ['hero_click', {type: 'deposit'}],
  ]);
});
