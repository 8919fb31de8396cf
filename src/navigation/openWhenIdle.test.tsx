/*
 * Runs `openWhenIdle` against rendered screens and real timers, checking when a modal may appear
 * over the lobby. Before each test the pages are registered and a stack with the lobby is set as
 * root. The tests then start requests without awaiting them, and look for page texts after fixed
 * waits that are tuned to the polling interval and idle time in `openWhenIdle`.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Text} from 'react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation, NavigationRoot} from '@/platform/navigation';
import {getModalId} from '@/utils/modals';

import {openWhenIdle} from './openWhenIdle';

const {MARKETING_MODAL} = NAVIGATION_SCREENS.GENERAL;
const {LEVEL_TAKEOVER} = NAVIGATION_SCREENS.LOYALTY;

const wait = (time: number) => act(() => new Promise<void>(resolve => setTimeout(resolve, time)));
const isShown = (text: string) => screen.queryByText(text) !== null;

async function closeModalAndOpenDeposit() {
  await navigation.dismissModal(getModalId(MARKETING_MODAL));
  await navigation.push('lobby', {name: NAVIGATION_SCREENS.WALLET.DEPOSIT_FUNDS});
}

beforeEach(async () => {
  const pages = {
    [NAVIGATION_SCREENS.ONBOARDING.HOME]: () => <Text>Lobby</Text>,
    [MARKETING_MODAL]: () => <Text onPress={() => void closeModalAndOpenDeposit()}>Deposit now</Text>,
    [LEVEL_TAKEOVER]: () => <Text>New level</Text>,
    [NAVIGATION_SCREENS.WALLET.DEPOSIT_FUNDS]: () => <Text>Deposit</Text>,
  };
  Object.entries(pages).forEach(([name, Page]) => navigation.registerComponent(name, () => Page));
  render(<NavigationRoot />);
  void navigation.setRoot({stack: {children: [{id: 'lobby', name: NAVIGATION_SCREENS.ONBOARDING.HOME}]}});
  await wait(50);
});

/**
 * The result isn't awaited, because the promise stays pending until the modal opens or the lobby
 * closes.
 */
const open = (screen: typeof MARKETING_MODAL | typeof LEVEL_TAKEOVER) =>
  void openWhenIdle({screen, inputs: {}} as Parameters<typeof openWhenIdle>[0], {
    screenId: 'lobby',
    isStillRelevant: () => true,
  });

test('openWhenIdle opens no modal until the player has returned to the screen', async () => {
  open(MARKETING_MODAL);
  await wait(50);
  open(LEVEL_TAKEOVER);
  fireEvent.press(screen.getByText('Deposit now'));
  // Outlasts the 200 ms check after the lobby briefly reappears between the closed modal and the
  // pushed screen.
  await wait(600);
  expect([isShown('Deposit'), isShown('New level')]).toEqual([true, false]);
  void navigation.pop('lobby');
  await wait(1500);
  expect(isShown('New level')).toBe(true);
});

test('openWhenIdle opens the modal one second after an OS dialog has closed', async () => {
  const device = globalThis.__sandbox!;
  device.setResult('appState.current', 'inactive');
  open(LEVEL_TAKEOVER);
  await wait(300);
  expect(isShown('New level')).toBe(false);
  // The check that began at about 200 ms ends at 400 ms and restarts the idle time there. The
  // modal is therefore due between about 1400 and 1600 ms: still hidden at 800, shown by 1800.
  device.setResult('appState.current', 'active');
  await wait(500);
  expect(isShown('New level')).toBe(false);
  await wait(1000);
  expect(isShown('New level')).toBe(true);
});
