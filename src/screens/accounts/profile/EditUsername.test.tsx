import {screen, waitFor, waitForElementToBeRemoved} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {selectUserUsername, store} from '@/store';
import {prepareBackend} from '@/testing/backend';
import {fill, press, renderScreen} from '@/testing/screens';

const backend = prepareBackend({signedInAs: 'ann'});

test('a name of which only the answer got lost is saved', async () => {
  await renderScreen({name: NAVIGATION_SCREENS.PROFILE.EDIT_USERNAME});
  backend.control.mockNextResponse('PATCH', '/api/v1/users/:userId', {dropAfter: true});
  await fill('YOUR USERNAME', 'Ann_the_2nd');
  await press('SAVE & CLOSE');
  await waitForElementToBeRemoved(() => screen.queryByLabelText('YOUR USERNAME'));
  expect(screen.queryByText(/^Sorry an error/)).toBeNull();
  expect(selectUserUsername(store.getState())).toBe('Ann_the_2nd');
});

test('a name that nobody could look for after a lost answer is not called taken', async () => {
  await renderScreen({name: NAVIGATION_SCREENS.PROFILE.EDIT_USERNAME});
  backend.control.mockNextResponse('PATCH', '/api/v1/users/:userId', {dropAfter: true});
  backend.control.mockNextResponse('GET', '/api/v1/users/:userId', {status: 500});
  await fill('YOUR USERNAME', 'Ann_the_2nd');
  await press('SAVE & CLOSE');
  expect(await screen.findByText(/^Sorry an error/)).toBeOnTheScreen();
  await press('SAVE & CLOSE');
  await waitForElementToBeRemoved(() => screen.queryByLabelText('YOUR USERNAME'));
  expect(selectUserUsername(store.getState())).toBe('Ann_the_2nd');
});

test('a blank within a name is refused with the reason, and one that a suggestion ends in is no part of it', async () => {
  await renderScreen({name: NAVIGATION_SCREENS.PROFILE.EDIT_USERNAME});
  await fill('YOUR USERNAME', 'Ann the 2nd');
  expect(screen.getByText(/^Username has to be/)).toBeOnTheScreen();
  await fill('YOUR USERNAME', 'Ann_the_2nd ');
  await press('SAVE & CLOSE');
  await waitFor(() => expect(selectUserUsername(store.getState())).toBe('Ann_the_2nd'));
});

test('a check that says nothing of a name refuses none', async () => {
  await renderScreen({name: NAVIGATION_SCREENS.PROFILE.EDIT_USERNAME});
  backend.control.mockNextResponse('GET', '/api/v1/usernames/:name', {change: {valid: null}});
  await fill('YOUR USERNAME', 'Ann_the_2nd');
  await press('SAVE & CLOSE');
  await waitFor(() => expect(selectUserUsername(store.getState())).toBe('Ann_the_2nd'));
});
