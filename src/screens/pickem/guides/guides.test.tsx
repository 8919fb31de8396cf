/*
 * Opens the guides by screen name with nobody signed in, and checks which button the bottom bar
 * offers and what the store remembers.
 */
import {screen} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {selectShownMultiLineFtue, store} from '@/store';
import {prepareBackend} from '@/testing/backend';
import {press, renderScreen} from '@/testing/screens';

const {MULTI_LINE, PICK_SELECTION} = NAVIGATION_SCREENS;

prepareBackend();

test("the pick'em tutorial is marked as shown and offers sign-up to signed-out players", async () => {
  await renderScreen({name: MULTI_LINE.FTUE});
  expect(screen.getByRole('button', {name: 'SIGN UP'})).toBeOnTheScreen();
  expect(selectShownMultiLineFtue(store.getState())).toEqual(expect.any(String));
});

test('signed-out players can open the full rules from the info button of a discontinued contest', async () => {
  await renderScreen({name: PICK_SELECTION.PICK_EM, inputs: {contestId: 'duels'}});
  await press('Information');
  expect(await screen.findByText('How to Play: Pick ‘Em')).toBeOnTheScreen();
  // This button appears instead of sign-up because the screen's options send `showRules: true`
  // along with the info button.
  expect(screen.getByRole('button', {name: 'FULL RULES'})).toBeOnTheScreen();
  await press('CLOSE');
  // `queryByRole` gives null for a missing button, where `getByRole` would throw.
  expect(screen.queryByRole('button', {name: 'FULL RULES'})).toBeNull();
});
