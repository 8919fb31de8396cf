/*
 * Checks when a banner closes on its own and which taps and events close it. Fake timers move the
 * time forward, and a banner counts as closed once `dismissOverlay` has been called.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';

import {i18nService} from '@/i18n';
import type {NagAlertProps} from '@/navigation/messages';
import {navigation} from '@/platform/navigation';
import {emit} from '@/platform/navigation/events';

import {NagAlert} from './NagAlert';

/**
 * Rejects, to put each closing banner through the case where its overlay is already gone.
 * `isClosed` only looks at recorded calls, so a rejected dismissal still counts.
 */
const dismissOverlay = jest
  .spyOn(navigation, 'dismissOverlay')
  .mockRejectedValue(new Error('The overlay is already closed'));

const show = (banner: NagAlertProps) =>
  render(<NagAlert {...banner} componentId="@general/nagAlert" instanceId="n1" />);
/**
 * `act` applies the state updates caused by the timers before the next assertion runs.
 */
const wait = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
const isClosed = () => dismissOverlay.mock.calls.length > 0;

beforeEach(() => {
  jest.useFakeTimers();
  // Without this, `isClosed` would stay true after the first test that closes a banner.
  dismissOverlay.mockClear();
});
afterEach(() => jest.useRealTimers());

// An explicit `autoDismiss` takes precedence over the type: it shortens an error to 3000 ms and
// extends a warning to 10,000 ms.
test.each<[NagAlertProps, number]>([
  [{type: 'info'}, 3000],
  [{type: 'error'}, 10_000],
  [{type: 'error', autoDismiss: true}, 3000],
  [{type: 'warning', autoDismiss: false}, 10_000],
])('a banner with the props %j closes after %i ms', (banner, timeout) => {
  show(banner);
  // For a timeout of 3000 ms, the banner must be open at 2900 ms and closed by 3400 ms.
  wait(timeout - 100);
  expect(isClosed()).toBe(false);
  wait(500);
  expect(isClosed()).toBe(true);
});

test('a double tap on a link in a banner opens the link once and closes the banner', async () => {
  await i18nService.initI18n({useLocal: true, local: {en: {failed: 'Please %%contact support%%.'}}});
  const showModal = jest.spyOn(navigation, 'showModal').mockResolvedValue();
  show({type: 'error', i18nKey: 'failed'});
  // Taps are ignored while the banner slides in, so the test waits before pressing.
  wait(400);
  fireEvent.press(screen.getByText('contact support'));
  fireEvent.press(screen.getByText('contact support'));
  expect(showModal).toHaveBeenCalledTimes(1);
  wait(400);
  expect(isClosed()).toBe(true);
});

test('the close button closes the banner', () => {
  show({type: 'error'});
  wait(400);
  fireEvent.press(screen.getByRole('button', {name: 'Close'}));
  wait(400);
  expect(isClosed()).toBe(true);
});

test('a banner ignores taps while it slides in', () => {
  show({type: 'error'});
  fireEvent.press(screen.getByRole('button', {name: 'Close'}));
  // Long enough for a delayed reaction to the tap to show, but well below the 10,000 ms after
  // which an error closes by itself.
  wait(1000);
  expect(isClosed()).toBe(false);
});

test('a banner with disableDismiss has no close button and stays until the player tries to close a modal', () => {
  show({type: 'error', disableDismiss: true});
  // Twice the longest timeout in the table above.
  wait(20_000);
  expect(screen.queryByRole('button')).toBeNull();
  expect(isClosed()).toBe(false);

  act(() => emit('modalAttemptedToDismiss', {stackId: 'modal-@a/b'}));
  wait(400);
  expect(isClosed()).toBe(true);
});

test('a banner with disableModalDismiss stays open when a modal closes', () => {
  show({type: 'error', disableModalDismiss: true});
  act(() => emit('modalDismissed', {stackId: 'modal-@a/b', modalsRemaining: 0}));
  wait(1000);
  expect(isClosed()).toBe(false);
});
