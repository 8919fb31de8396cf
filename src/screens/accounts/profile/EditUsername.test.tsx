import {screen, waitFor, waitForElementToBeRemoved} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {selectUserUsername, store} from '@/store';
import {prepareBackend} from '@/testing/backend';
import {fill, press, renderScreen} from '@/testing/screens';

const backend = prepareBackend({signedInAs: 'ann'});

test('EditUsername saves the username even if the response to the update is lost', async () => {
  await renderScreen({name: NAVIGATION_SCREENS.PROFILE.EDIT_USERNAME});
  backend.control.mockNextResponse('PATCH', '/api/v1/users/:userId', {dropAfter: true});
  await fill('YOUR USERNAME', 'Ann_the_2nd');
  await press('SAVE & CLOSE');
  await waitForElementToBeRemoved(() => screen.queryByLabelText('YOUR USERNAME'));
  expect(screen.queryByText(/^Sorry an error/)).toBeNull();
  expect(selectUserUsername(store.getState())).toBe('Ann_the_2nd');
});

test.each([
  ['valid', true],
  ['invalid', false],
])(
  'EditUsername accepts a taken username that an earlier update has saved, and that the server calls %s',
  async (_, valid) => {
    await renderScreen({name: NAVIGATION_SCREENS.PROFILE.EDIT_USERNAME});
    backend.control.mockNextResponse('PATCH', '/api/v1/users/:userId', {dropAfter: true});
    backend.control.mockNextResponse('GET', '/api/v1/users/:userId', {status: 500});
    await fill('YOUR USERNAME', 'Ann_the_2nd');
    await press('SAVE & CLOSE');
    expect(await screen.findByText(/^Sorry an error/)).toBeOnTheScreen();
    backend.control.mockNextResponse('GET', '/api/v1/usernames/:name', {change: {valid}});
    await press('SAVE & CLOSE');
    await waitForElementToBeRemoved(() => screen.queryByLabelText('YOUR USERNAME'));
    expect(selectUserUsername(store.getState())).toBe('Ann_the_2nd');
  },
);

test('EditUsername rejects spaces inside a username and trims trailing spaces', async () => {
  await renderScreen({name: NAVIGATION_SCREENS.PROFILE.EDIT_USERNAME});
  await fill('YOUR USERNAME', 'Ann the 2nd');
  expect(screen.getByText(/^Username has to be/)).toBeOnTheScreen();
  await fill('YOUR USERNAME', 'Ann_the_2nd ');
  await press('SAVE & CLOSE');
  await waitFor(() => expect(selectUserUsername(store.getState())).toBe('Ann_the_2nd'));
});

test('EditUsername saves a username if the response to the username check lacks `valid`', async () => {
  await renderScreen({name: NAVIGATION_SCREENS.PROFILE.EDIT_USERNAME});
  backend.control.mockNextResponse('GET', '/api/v1/usernames/:name', {change: {valid: null}});
  await fill('YOUR USERNAME', 'Ann_the_2nd');
  await press('SAVE & CLOSE');
  await waitFor(() => expect(selectUserUsername(store.getState())).toBe('Ann_the_2nd'));
});
