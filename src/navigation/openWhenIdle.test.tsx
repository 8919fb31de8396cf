import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Text} from 'react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation, NavigationRoot} from '@/platform/navigation';
import {getModalId} from '@/utils/modals';

import {openWhenIdle} from './openWhenIdle';

const {MARKETING_MODAL} = NAVIGATION_SCREENS.GENERAL;
const {LEVEL_TAKEOVER} = NAVIGATION_SCREENS.LOYALTY;

const passes = (time: number) => act(() => new Promise<void>(resolve => setTimeout(resolve, time)));
const isShown = (text: string) => screen.queryByText(text) !== null;

/** As a message's button does that leads somewhere. */
async function leaveForDeposit() {
  await navigation.dismissModal(getModalId(MARKETING_MODAL));
  await navigation.push('lobby', {name: NAVIGATION_SCREENS.WALLET.DEPOSIT_FUNDS});
}

beforeEach(async () => {
  const pages = {
    [NAVIGATION_SCREENS.ONBOARDING.HOME]: () => <Text>Lobby</Text>,
    [MARKETING_MODAL]: () => <Text onPress={() => void leaveForDeposit()}>Deposit now</Text>,
    [LEVEL_TAKEOVER]: () => <Text>New level</Text>,
    [NAVIGATION_SCREENS.WALLET.DEPOSIT_FUNDS]: () => <Text>Deposit</Text>,
  };
  Object.entries(pages).forEach(([name, Page]) => navigation.registerComponent(name, () => Page));
  render(<NavigationRoot />);
  void navigation.setRoot({stack: {children: [{id: 'lobby', name: NAVIGATION_SCREENS.ONBOARDING.HOME}]}});
  await passes(50);
});

const open = (screen: typeof MARKETING_MODAL | typeof LEVEL_TAKEOVER) =>
  void openWhenIdle({screen, inputs: {}} as Parameters<typeof openWhenIdle>[0], {
    screenId: 'lobby',
    isStillRelevant: () => true,
  });

test('where a message leads comes before the next message', async () => {
  open(MARKETING_MODAL);
  await passes(50);
  open(LEVEL_TAKEOVER);
  fireEvent.press(screen.getByText('Deposit now'));
  await passes(600);
  expect([isShown('Deposit'), isShown('New level')]).toEqual([true, false]);
  void navigation.pop('lobby');
  await passes(1500);
  expect(isShown('New level')).toBe(true);
});

test("nothing opens beneath the system's own questions, nor as soon as these are answered", async () => {
  const device = globalThis.__sandbox!;
  device.setResult('appState.current', 'inactive');
  open(LEVEL_TAKEOVER);
  await passes(300);
  expect(isShown('New level')).toBe(false);
  device.setResult('appState.current', 'active');
  await passes(500);
  expect(isShown('New level')).toBe(false);
  await passes(1000);
  expect(isShown('New level')).toBe(true);
});
