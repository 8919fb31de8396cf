import {act, fireEvent, render, renderHook, screen, userEvent, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {i18nService, localResourceBundle} from '@/i18n';
import {firebaseEventEmitter} from '@/realtime';
import {useGetRewards} from '@/screens/promotions/useGetRewards';
import {useGetMultiLineMultipliers} from '@/screens/pickem/prices/useGetMultiLineMultipliers';
import {selectPickEmRewardId, selectQuoteState, selectSortedRewards, store} from '@/store';
import {prepareBackend} from '@/testing/backend';
import {pickChoices} from '@/testing/picks';
import {wrapper} from '@/testing/providers';
import {press, pressTwice, renderScreen} from '@/testing/screens';

import {PromoExpiration} from './PromoExpiration';

const backend = prepareBackend({signedInAs: 'ann'});

const prices = 'POST /api/v1/contests/:contestId/entries/prizes'.split(' ') as [string, string];

/** The review of so many picks, with the bottom bar and the promotions tab that live beneath it. */
async function review(count: number) {
  const scope = await pickChoices(count);
  renderHook(() => [useGetMultiLineMultipliers(scope), useGetRewards({isPrimary: true})], {wrapper});
  await renderScreen({name: NAVIGATION_SCREENS.MULTI_LINE.REVIEW_ENTRY, inputs: scope});
  return {scope, chosen: () => selectPickEmRewardId(scope)(store.getState())};
}

const holdOnlyBoosts = () =>
  backend.world.rewards.all.forEach(reward => (reward.isUsed = reward.type !== 'payoutBoost'));

const findSwitch = async (name: string) => (await screen.findAllByRole('switch', {name})).at(-1)!;
async function flip(name: string) {
  const control = await findSwitch(name);
  await act(async () => void fireEvent.press(control));
}

test('of several rewards one is chosen in the drawer, and priced with the picks until it is taken back', async () => {
  const {scope, chosen} = await review(4);
  await press('Apply Promotion');
  await screen.findByText('Available Promotions');
  // The second half of the tap that opened it.
  await flip('25% Profit Boost');
  expect(chosen()).toBeFalsy();
  await pressTwice('25% Profit Boost', {role: 'switch'});
  await waitFor(() => expect(screen.queryByText('Available Promotions')).toBeNull());
  expect(await findSwitch('25% Profit Boost')).toBeChecked();
  await waitFor(() =>
    expect(backend.getRequestBodies(...prices).at(-1)).toMatchObject({
      walletDetails: {rewardIds: [chosen()]},
    }),
  );

  await flip('25% Profit Boost');
  expect(await screen.findByText('Apply Promotion')).toBeOnTheScreen();
  expect(chosen()).toBe('');

  await waitFor(() => expect(selectQuoteState(scope)(store.getState())).toBe('current'));
  await press('$10');
  await press('Apply Promotion');
  await press('CANCEL');
  await waitFor(() => expect(screen.queryByText('Available Promotions')).toBeNull());
  // The slow second half of that tap.
  await userEvent.press(screen.getByText('PLACE ENTRY'));
  expect(screen.getByText('PLACE ENTRY')).toBeOnTheScreen();
});

test('the only reward needs no drawer', async () => {
  holdOnlyBoosts();
  await review(2);
  await flip('25% Profit Boost');
  expect(await findSwitch('25% Profit Boost')).toBeChecked();
  expect(screen.queryByRole('button', {name: /Profit Boost/})).toBeNull();
});

test('a chosen reward that is gone after a reload is dropped, and the player told once', async () => {
  holdOnlyBoosts();
  const {scope, chosen} = await review(2);
  await flip('25% Profit Boost');
  // Else its price is refused first, which says something else.
  await waitFor(() => expect(selectQuoteState(scope)(store.getState())).toBe('current'));
  backend.world.rewards.all.forEach(reward => (reward.isUsed = true));
  await act(async () => void firebaseEventEmitter.emit('loyaltyUserChanged', {hasEarnedRewards: true}));
  expect(await screen.findAllByText('Selected promotion was removed')).toHaveLength(1);
  expect(chosen()).toBeFalsy();
  expect(screen.queryByRole('switch')).toBeNull();
});

test('a reward that an entry uses up stays in sight while that is decided, and nobody is told that it went', async () => {
  holdOnlyBoosts();
  backend.control.setBehavior({entryDelay: 1500});
  globalThis.__sandbox!.setResult('locationPermission.check', 'granted');
  const {scope} = await review(2);
  await flip('25% Profit Boost');
  // Another price is another offer, of which no amount is chosen yet.
  await waitFor(() => expect(selectQuoteState(scope)(store.getState())).toBe('current'));
  await press('$10');
  backend.control.mockNextResponse('GET', '/api/v1/rewards/user/:userId', {status: 503});
  await press('PLACE ENTRY');
  await waitFor(() =>
    expect(backend.getRequestBodies('POST', '/api/v5/contests/:contestId/entries')).toHaveLength(1),
  );
  await act(async () => void firebaseEventEmitter.emit('loyaltyUserChanged', {hasEarnedRewards: true}));
  await waitFor(() => expect(selectSortedRewards(store.getState())).toEqual([]));
  expect(await findSwitch('25% Profit Boost')).toBeChecked();
  await press('Close');
  expect(await screen.findByText(/successfully submitted/)).toBeOnTheScreen();
  expect(screen.queryByText(/promotion was removed/i)).toBeNull();
  // It isn't offered again, also when the first read of what is left got lost.
  await waitFor(() => expect(selectSortedRewards(store.getState())).toEqual([]));
});

const minute = 60_000;
test.each([
  [-minute, 'Expires in 00:00:00'],
  [299.5 * minute, 'Expires in 04:59:30'],
  [300 * minute, 'Expires in 5 hours'],
  [1439 * minute, 'Expires in 23 hours'],
  [1440 * minute, 'Expires Sun 3/2'],
])('what ends in %d ms says so', async (left, text) => {
  await i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}});
  const now = new Date(2025, 2, 1, 12);
  jest.useFakeTimers({now});
  render(<PromoExpiration expirationDate={new Date(now.getTime() + left).toISOString()} />);
  expect(screen.getByText(text)).toBeOnTheScreen();
  jest.useRealTimers();
});
