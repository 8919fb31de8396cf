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

test('a gate follows log-in and log-out at once', () => {
  signOut();
  const gate = (
    <UngatedWrapper fallback={<Text>visitor</Text>}>
      <Text>player</Text>
    </UngatedWrapper>
  );
  render(gate, {wrapper});
  expect(screen.getByText('visitor')).toBeOnTheScreen();
  act(signIn);
  expect(screen.getByText('player')).toBeOnTheScreen();
  expect(screen.queryByText('visitor')).toBeNull();
  act(signOut);
  expect(screen.getByText('visitor')).toBeOnTheScreen();
});

const dismissModal = jest.fn();
const howToPlay = (showRules: boolean) => (
  <HowToPlayBottomBar dismissModal={dismissModal} rulesUrl="https://rules.test" showRules={showRules} />
);
const firstRun = <FTUEBottomBar dismissModal={dismissModal} />;
const rules = ['showModal', 'dismiss'];
const waysIn = ['setRoot @onboarding/home', 'setRoot @onboarding/home @onboarding/login'];

test.each([
  ['how to play, for a player', signIn, howToPlay(false), rules],
  ['how to play, for a visitor', signOut, howToPlay(false), waysIn],
  ['how to play with its rules, for a visitor', signOut, howToPlay(true), rules],
  ['the first run, for a player', signIn, firstRun, ['dismiss']],
  ['the first run, for a visitor', signOut, firstRun, waysIn],
])('%s', async (_, change, bar, effects) => {
  change();
  const seen: string[] = [];
  dismissModal.mockImplementation(() => seen.push('dismiss'));
  jest.spyOn(navigation, 'showModal').mockImplementation(async () => void seen.push('showModal'));
  jest.spyOn(navigation, 'setRoot').mockImplementation(async root => {
    const screens = 'stack' in root ? root.stack.children.map(({name}) => name) : [];
    seen.push(['setRoot', ...screens].join(' '));
  });

  render(bar, {wrapper});
  for (const button of screen.getAllByRole('button')) await act(async () => void fireEvent.press(button));
  expect(seen).toEqual(effects);
});
