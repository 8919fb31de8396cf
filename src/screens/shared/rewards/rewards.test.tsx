import {act, fireEvent, render, renderHook, screen, userEvent, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {i18nService, localResourceBundle} from '@/i18n';
import {firebaseEventEmitter} from '@/realtime';
import {useGetRewards} from '@/screens/promotions/useGetRewards';
import {useGetMultiLineMultipliers} from '@/screens/pickem/prices/useGetMultiLineMultipliers';
import {selectPickEmRewardId, selectQuoteState, selectSortedRewards, store} from '@/store';
import {prepareBackend} from '@/testing/backend';
import {pickChoices} from '@/testing/pickChoices';
import {wrapper} from '@/testing/providers';
import {press, doubleTap, renderScreen} from '@/testing/screens';

import {PromoExpiration} from './PromoExpiration';

const backend = prepareBackend({signedInAs: 'ann'});

const pricesRequest = 'POST /api/v1/contests/:contestId/entries/prizes'.split(' ') as [string, string];

/** Opens the review screen with `count` picks. Also runs the hooks that the screens behind it usually run. */
async function openReview(count: number) {
  const scope = await pickChoices(count);
  renderHook(() => [useGetMultiLineMultipliers(scope), useGetRewards({isPrimary: true})], {wrapper});
  await renderScreen({name: NAVIGATION_SCREENS.MULTI_LINE.REVIEW_ENTRY, inputs: scope});
  return {scope, getSelectedRewardId: () => selectPickEmRewardId(scope)(store.getState())};
}

const keepOnlyProfitBoosts = () =>
  backend.world.rewards.all.forEach(reward => (reward.isUsed = reward.type !== 'payoutBoost'));

const findSwitch = async (name: string) => (await screen.findAllByRole('switch', {name})).at(-1)!;
async function toggleReward(name: string) {
  const control = await findSwitch(name);
  await act(async () => void fireEvent.press(control));
}

test('the player can apply one of several rewards in the drawer and remove it on the review screen', async () => {
  const {scope, getSelectedRewardId} = await openReview(4);
  await press('Apply Promotion');
  await screen.findByText('Available Promotions');
  // Simulates the second tap of a double tap on the button that opened the drawer.
  await toggleReward('25% Profit Boost');
  expect(getSelectedRewardId()).toBeFalsy();
  await doubleTap('25% Profit Boost', {role: 'switch'});
  await waitFor(() => expect(screen.queryByText('Available Promotions')).toBeNull());
  expect(await findSwitch('25% Profit Boost')).toBeChecked();
  await waitFor(() =>
    expect(backend.getRequestBodies(...pricesRequest).at(-1)).toMatchObject({
      walletDetails: {rewardIds: [getSelectedRewardId()]},
    }),
  );

  await toggleReward('25% Profit Boost');
  expect(await screen.findByText('Apply Promotion')).toBeOnTheScreen();
  expect(getSelectedRewardId()).toBe('');

  await waitFor(() => expect(selectQuoteState(scope)(store.getState())).toBe('current'));
  await press('$10');
  await press('Apply Promotion');
  await press('CANCEL');
  await waitFor(() => expect(screen.queryByText('Available Promotions')).toBeNull());
  // Simulates the second tap of a slow double tap on the cancel button.
  await userEvent.press(screen.getByText('PLACE ENTRY'));
  expect(screen.getByText('PLACE ENTRY')).toBeOnTheScreen();
});

test('the player can apply the only available reward without opening the drawer', async () => {
  keepOnlyProfitBoosts();
  await openReview(2);
  await toggleReward('25% Profit Boost');
  expect(await findSwitch('25% Profit Boost')).toBeChecked();
  expect(screen.queryByRole('button', {name: /Profit Boost/})).toBeNull();
});

test('a selected reward that becomes unavailable is removed, and the player sees one message', async () => {
  keepOnlyProfitBoosts();
  const {scope, getSelectedRewardId} = await openReview(2);
  await toggleReward('25% Profit Boost');
  // Waits for the prices, because a failed price request would show a different message.
  await waitFor(() => expect(selectQuoteState(scope)(store.getState())).toBe('current'));
  backend.world.rewards.all.forEach(reward => (reward.isUsed = true));
  await act(async () => void firebaseEventEmitter.emit('loyaltyUserChanged', {hasEarnedRewards: true}));
  expect(await screen.findAllByText('Selected promotion was removed')).toHaveLength(1);
  expect(getSelectedRewardId()).toBeFalsy();
  expect(screen.queryByRole('switch')).toBeNull();
});

test('a reward stays visible during the payment that uses it and is then removed without a message', async () => {
  keepOnlyProfitBoosts();
  backend.control.setBehavior({entryDelay: 1500});
  globalThis.__sandbox!.setResult('locationPermission.check', 'granted');
  const {scope} = await openReview(2);
  await toggleReward('25% Profit Boost');
  // Waits for the new prices before choosing a fee, because they would clear it.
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
  // The reward stays removed, even though the first request for rewards failed.
  await waitFor(() => expect(selectSortedRewards(store.getState())).toEqual([]));
});

test.each([
  [-1, 'Expires in 00:00:00'],
  [299.5, 'Expires in 04:59:30'],
  [300, 'Expires in 5 hours'],
  [1439, 'Expires in 23 hours'],
  [1440, 'Expires Sun 3/2'],
])('a reward that expires in %d minutes shows "%s"', async (minutesLeft, text) => {
  await i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}});
  const now = new Date(2025, 2, 1, 12);
  jest.useFakeTimers({now});
  render(<PromoExpiration expirationDate={new Date(now.getTime() + minutesLeft * 60_000).toISOString()} />);
  expect(screen.getByText(text)).toBeOnTheScreen();
  jest.useRealTimers();
});
