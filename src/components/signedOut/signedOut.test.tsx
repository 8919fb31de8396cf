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
  act(signIn);
  expect(screen.getByText('signed in')).toBeOnTheScreen();
  expect(screen.queryByText('signed out')).toBeNull();
  act(signOut);
  expect(screen.getByText('signed out')).toBeOnTheScreen();
});

const dismissModal = jest.fn();
const createHowToPlayBar = (showRules: boolean) => (
  <HowToPlayBottomBar dismissModal={dismissModal} rulesUrl="https://rules.test" showRules={showRules} />
);
const ftueBar = <FTUEBottomBar dismissModal={dismissModal} />;
const rulesAndClose = ['showModal', 'dismiss'];
const signUpAndLogin = ['setRoot @onboarding/home', 'setRoot @onboarding/home @onboarding/login'];

test.each([
  [
    'HowToPlayBottomBar links to the rules when a player is signed in',
    signIn,
    createHowToPlayBar(false),
    rulesAndClose,
  ],
  [
    'HowToPlayBottomBar links to sign-up and login when no player is signed in',
    signOut,
    createHowToPlayBar(false),
    signUpAndLogin,
  ],
  [
    'HowToPlayBottomBar with showRules links to the rules when no player is signed in',
    signOut,
    createHowToPlayBar(true),
    rulesAndClose,
  ],
  ['FTUEBottomBar only has a close button when a player is signed in', signIn, ftueBar, ['dismiss']],
  ['FTUEBottomBar links to sign-up and login when no player is signed in', signOut, ftueBar, signUpAndLogin],
])('%s', async (_, changeSession, bar, expectedCalls) => {
  changeSession();
  const calls: string[] = [];
  dismissModal.mockImplementation(() => calls.push('dismiss'));
  jest.spyOn(navigation, 'showModal').mockImplementation(async () => void calls.push('showModal'));
  jest.spyOn(navigation, 'setRoot').mockImplementation(async root => {
    const screens = 'stack' in root ? root.stack.children.map(({name}) => name) : [];
    calls.push(['setRoot', ...screens].join(' '));
  });

  render(bar, {wrapper});
  for (const button of screen.getAllByRole('button')) await act(async () => void fireEvent.press(button));
  expect(calls).toEqual(expectedCalls);
});
