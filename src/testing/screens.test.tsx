/*
 * Checks the helpers for screens against the app's real navigation and a sandbox backend where ann
 * is signed in at first. The tests open modals and pushed screens, type and press as a player
 * would, and then look at what is rendered or stored. Timing is the subject of the later ones:
 * late buttons, popups that ignore early taps, and a response that outlives a session.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';

import {ButtonTypes} from '@/constants/presentation';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2, showPopup} from '@/navigation';
import {sleep} from '@/utils';

import {prepareBackend} from './backend';
import {fill, press, renderScreen} from './screens';

const {HELP_CENTER, PROFILE} = NAVIGATION_SCREENS;
const backend = prepareBackend({signedInAs: 'ann'});

test('renderScreen opens a modal, which shows an error for a taken username and closes after saving', async () => {
  await renderScreen({name: PROFILE.EDIT_USERNAME});
  expect(screen.getByLabelText('YOUR USERNAME')).toHaveDisplayValue('Ann');
  await fill('YOUR USERNAME', 'Cleo');
  await press('SAVE & CLOSE');
  expect(await screen.findByText('This username already exists.')).toBeOnTheScreen();

  await fill('YOUR USERNAME', 'Ann_the_2nd');
  await press('SAVE & CLOSE');
  await waitFor(() => expect(screen.queryByLabelText('YOUR USERNAME')).not.toBeOnTheScreen());
  // A closed modal alone would not prove that the name was saved, so the backend's accounts are
  // checked too.
  expect(backend.world.accounts.findByUsername('Ann_the_2nd')).toBeTruthy();
});

test('renderScreen pushes a screen, from which the player can open another one and go back', async () => {
  await renderScreen({name: HELP_CENTER.HOME});
  await press('About Zarn');
  expect(await screen.findByText(/makes games for people who love sports/)).toBeOnTheScreen();
  await press('Back');
  expect(await screen.findByText('Privacy Policy')).toBeOnTheScreen();
});

test('press waits until the button is rendered', async () => {
  await renderScreen({name: HELP_CENTER.HOME});
  // Not awaited, so that `press` starts looking for the button about 100 ms before the modal
  // opens.
  void sleep(100).then(() => openModalV2({screen: HELP_CENTER.CONTACT_SUPPORT}));
  await press('Close');
  await waitFor(() => expect(screen.queryByRole('button', {name: 'Close'})).toBeNull());
});

test('a popup ignores the second tap of the double tap that opened it, even if it replaces another popup', async () => {
  const onConfirm = jest.fn();
  const createOkButton = (onPress: () => void) => ({
    buttons: [{type: ButtonTypes.PRIMARY, text: 'OK', onPress}],
  });
  // Skips the waiting that `press` does, so the tap lands while the popup still ignores taps. The
  // last match is the newest popup.
  const pressImmediately = () =>
    act(async () => void fireEvent.press(screen.getAllByRole('button', {name: 'OK'}).at(-1)!));
  await renderScreen({name: HELP_CENTER.HOME});
  await act(async () =>
    showPopup({
      title: 'First',
      ...createOkButton(() => showPopup({title: 'Next', ...createOkButton(onConfirm)})),
    }),
  );
  await pressImmediately();
  expect(screen.queryByText('Next')).toBeNull();

  // This press waits until the first popup accepts taps. The popup that replaces it must then
  // ignore early taps anew.
  await press('OK');
  await screen.findByText('Next');
  await pressImmediately();
  expect(onConfirm).not.toHaveBeenCalled();
  await press('OK');
  expect(onConfirm).toHaveBeenCalledTimes(1);
});

test('a response that arrives after logout shows no error to the next player', async () => {
  await renderScreen({name: PROFILE.EDIT_USERNAME});
  backend.control.mockNextResponse('GET', '/api/v1/usernames/Cleo', {delay: 100});
  await fill('YOUR USERNAME', 'Cleo');
  await press('SAVE & CLOSE');
  await backend.logOut();
  expect(await screen.findByText('SIGN UP')).toBeOnTheScreen();

  await backend.logIn('ben');
  // Outlasts the 100 ms delay of the mocked response. Without this wait, the check below would
  // pass before a late error had a chance to appear.
  await act(() => sleep(200));
  expect(screen.queryByText('This username already exists.')).toBeNull();
});
