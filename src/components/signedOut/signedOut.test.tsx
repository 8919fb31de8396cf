/*
 * Checks what signed-in and signed-out players are offered, by changing the session in the real
 * store and rendering the components against it. The first test changes the session while the
 * wrapper is on screen. The table test sets it before rendering, presses every button in the bar,
 * and compares the recorded navigation calls with `expectedCalls`.
 */
import {Text} from 'react-native';
import {act, fireEvent, render, screen} from '@testing-library/react-native';

import {navigation} from '@/platform/navigation';
import {wrapper} from '@/testing/providers';
import {resetAllStateAction, store} from '@/store';
import {setTokens} from '@/store/authentication';

import {FTUEBottomBar} from './FTUEBottomBar';
import {HowToPlayBottomBar} from './HowToPlayBottomBar';
import {UngatedWrapper} from './UngatedWrapper';

const signIn = () => store.dispatch(setTokens({accessToken: 'access', refreshToken: 'refresh'}));
/**
 * The tests share one store, so a session from an earlier test would remain without this reset.
 */
const signOut = () => store.dispatch(resetAllStateAction());

test('UngatedWrapper switches between its children and the fallback when a player logs in or out', () => {
  signOut();
  const wrappedText = (
    <UngatedWrapper fallback={<Text>signed out</Text>}>
      <Text>signed in</Text>
    </UngatedWrapper>
  );
  render(wrappedText, {wrapper});
  expect(screen.getByText('signed out')).toBeOnTheScreen();
  // `act` applies the re-render caused by the store update before the next assertion.
  act(signIn);
  expect(screen.getByText('signed in')).toBeOnTheScreen();
  expect(screen.queryByText('signed out')).toBeNull();
  act(signOut);
  expect(screen.getByText('signed out')).toBeOnTheScreen();
});

const dismissModal = jest.fn();
const howToPlayBar = <HowToPlayBottomBar dismissModal={dismissModal} rulesUrl="https://rules.test" />;
const howToPlayBarWithRules = (
  <HowToPlayBottomBar dismissModal={dismissModal} rulesUrl="https://rules.test" showRules />
);
const ftueBar = <FTUEBottomBar dismissModal={dismissModal} />;

/** Navigation calls for each button, from left to right. */
const expectedCalls = {
  'the rules': ['showModal', 'dismiss'],
  'sign-up and login': ['setRoot @onboarding/home', 'setRoot @onboarding/home @onboarding/login'],
  'only a close button': ['dismiss'],
};
/**
 * The keys serve both as the wording of the test titles and as the lookup for the session change.
 */
const changeSession = {'a player is signed in': signIn, 'no player is signed in': signOut};

test.each([
  ['HowToPlayBottomBar', 'the rules', 'a player is signed in', howToPlayBar],
  ['HowToPlayBottomBar', 'sign-up and login', 'no player is signed in', howToPlayBar],
  ['HowToPlayBottomBar with showRules', 'the rules', 'no player is signed in', howToPlayBarWithRules],
  ['FTUEBottomBar', 'only a close button', 'a player is signed in', ftueBar],
  ['FTUEBottomBar', 'sign-up and login', 'no player is signed in', ftueBar],
] as const)('%s offers %s when %s', async (_component, buttons, session, bar) => {
  changeSession[session]();
  const calls: string[] = [];
  // Replaces the implementation from the previous test, which would still push to that test's
  // `calls`.
  dismissModal.mockImplementation(() => calls.push('dismiss'));
  jest.spyOn(navigation, 'showModal').mockImplementation(async () => void calls.push('showModal'));
  // Records the names of the stacked screens, so that login, which puts a second screen on top of
  // the onboarding home, differs from sign-up. A root without a stack is recorded as `setRoot`
  // alone.
  jest.spyOn(navigation, 'setRoot').mockImplementation(async root => {
    const screens = 'stack' in root ? root.stack.children.map(({name}) => name) : [];
    calls.push(['setRoot', ...screens].join(' '));
  });

  render(bar, {wrapper});
  // Waits for each press before the next one, so that the calls are recorded in the order of the
  // buttons.
  for (const button of screen.getAllByRole('button')) await act(async () => void fireEvent.press(button));
  expect(calls).toEqual(expectedCalls[buttons]);
});
