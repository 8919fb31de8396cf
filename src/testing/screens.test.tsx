import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';

import {ButtonTypes} from '@/constants/presentation';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2, showPopup} from '@/navigation';
import {sleep} from '@/utils';

import {prepareBackend} from './backend';
import {fill, press, renderScreen} from './screens';

const {HELP_CENTER, PROFILE} = NAVIGATION_SCREENS;
const backend = prepareBackend({signedInAs: 'ann'});

test('a modal shows its player and its messages, and closes when it is done', async () => {
  await renderScreen({name: PROFILE.EDIT_USERNAME});
  expect(screen.getByLabelText('YOUR USERNAME')).toHaveDisplayValue('Ann');
  await fill('YOUR USERNAME', 'Cleo');
  await press('SAVE & CLOSE');
  expect(await screen.findByText('This username already exists.')).toBeOnTheScreen();

  await fill('YOUR USERNAME', 'Ann_the_2nd');
  await press('SAVE & CLOSE');
  await waitFor(() => expect(screen.queryByLabelText('YOUR USERNAME')).not.toBeOnTheScreen());
  expect(backend.world.accounts.findByUsername('Ann_the_2nd')).toBeTruthy();
});

test('a pushed screen leads on to others and back', async () => {
  await renderScreen({name: HELP_CENTER.HOME});
  await press('About Zarn');
  expect(await screen.findByText(/makes games for people who love sports/)).toBeOnTheScreen();
  await press('Back');
  expect(await screen.findByText('Privacy Policy')).toBeOnTheScreen();
});

test('a press waits for its button', async () => {
  await renderScreen({name: HELP_CENTER.HOME});
  void sleep(100).then(() => openModalV2({screen: HELP_CENTER.CONTACT_SUPPORT}));
  await press('Close');
  await waitFor(() => expect(screen.queryByRole('button', {name: 'Close'})).toBeNull());
});

test('the second half of a double tap answers neither a popup nor the next one in its place', async () => {
  const answered = jest.fn();
  const ok = (onPress: () => void) => ({buttons: [{type: ButtonTypes.PRIMARY, text: 'OK', onPress}]});
  const secondHalf = () =>
    act(async () => void fireEvent.press(screen.getAllByRole('button', {name: 'OK'}).at(-1)!));
  await renderScreen({name: HELP_CENTER.HOME});
  await act(async () =>
    showPopup({title: 'First', ...ok(() => showPopup({title: 'Next', ...ok(answered)}))}),
  );
  await secondHalf();
  expect(screen.queryByText('Next')).toBeNull();

  await press('OK');
  await screen.findByText('Next');
  await secondHalf();
  expect(answered).not.toHaveBeenCalled();
  await press('OK');
  expect(answered).toHaveBeenCalledTimes(1);
});

test('who logs out in the middle leaves nothing to the next player', async () => {
  await renderScreen({name: PROFILE.EDIT_USERNAME});
  backend.control.mockNextResponse('GET', '/api/v1/usernames/Cleo', {delay: 100});
  await fill('YOUR USERNAME', 'Cleo');
  await press('SAVE & CLOSE');
  await backend.logOut();
  expect(await screen.findByText('SIGN UP')).toBeOnTheScreen();

  await backend.logIn('ben');
  await act(() => sleep(200));
  expect(screen.queryByText('This username already exists.')).toBeNull();
});
