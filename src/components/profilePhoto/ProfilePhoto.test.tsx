/*
 * Runs the whole photo replacement, from a tap on the photo to the resulting banner, with the
 * photo picker, the upload and the overlays replaced by fakes. Each test first sets what the
 * picker returns, and then calls `pressPopupButton`, which renders the component and triggers one
 * of the popup's buttons. The results are checked in the banners, the calls to the fakes and the
 * shared store. `beforeEach` restores the starting state, with `/old.png` as the current photo.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';

import type {PopupProps} from '@/navigation/messages';
import {navigation} from '@/platform/navigation';
import {SELECTION_CANCELED, PERMISSION_DENIED} from '@/platform/photoPicker';
import {userService} from '@/services/UserService';
import {store} from '@/store';
import {setUser} from '@/store/user';
import {wrapper} from '@/testing/providers';
import {PlayerChangedError} from '@/utils/errors';

import {ProfilePhoto} from './ProfilePhoto';

const vendors = globalThis.__sandbox!;
const photo = {path: 'file:///me.jpg', mime: 'image/jpeg'};
const upload = jest.spyOn(userService, 'uploadProfilePicture');
const showOverlay = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');

/** Presses a popup button. Returns the type and translation key of each banner that appears. */
async function pressPopupButton(index: number) {
  render(<ProfilePhoto editable height={80} />, {wrapper});
  fireEvent.press(screen.getByRole('button'));
  // The popup never appears on screen here. Its props are taken from the `showOverlay` call, and
  // the button's handler is called directly.
  const popup: PopupProps = Object(showOverlay.mock.lastCall![0].inputs);
  // Forgets the call that opened the popup, so that only banners are left in the return value.
  // `mockClear` keeps the resolved value set above.
  showOverlay.mockClear();
  // The async `act` lets the promises of the picker and the upload settle, along with the state
  // updates they cause, before the banners are read.
  await act(async () => popup.buttons?.[index]?.onPress?.());
  return showOverlay.mock.calls.map(([{inputs}]) => [
    Object(inputs).type,
    [Object(inputs).i18nKey].flat()[0],
  ]);
}

beforeEach(() => {
  vendors.reset();
  upload.mockReset().mockResolvedValue({publicUrl: '/new.png'});
  // The hook compares a photo from the user record with this path to decide whether an upload was
  // saved.
  store.dispatch(setUser({_id: 'u1', profile: {image: {path: '/old.png', status: 'approved'}}}));
});

/**
 * Returns a function, so that no rejected promise exists until it's called. A promise created in
 * the table below would already be rejected, with no handler, while the tests are being
 * registered.
 */
const rejectWith = (message: string) => () => Promise.reject(new Error(message));
const getTitleKey = (code: string) => `errorMessaging.${code}.title`;

test.each<[string, number, unknown, string[][]]>([
  ['the player closes the popup', 2, photo, []],
  ['the player cancels the selection in the photo library', 0, rejectWith(SELECTION_CANCELED), []],
  [
    'the player denies access to the camera',
    1,
    rejectWith(PERMISSION_DENIED),
    [['error', getTitleKey('localErrors.userPermissionsPhotosDenied')]],
  ],
  [
    'the camera is unavailable',
    1,
    rejectWith('No camera'),
    [['error', getTitleKey('localErrors.errorUploadingPhoto')]],
  ],
])('the profile photo stays unchanged when %s', async (_, buttonIndex, pickerResult, expectedBanners) => {
  vendors.setResult('photoPicker.pick', pickerResult);
  expect(await pressPopupButton(buttonIndex)).toEqual(expectedBanners);
  expect(upload).not.toHaveBeenCalled();
  // The cleanup runs even if nothing was picked, because it's in the hook's `finally` block.
  expect(vendors.getCalls('photoPicker.clean')).toHaveLength(1);
  expect(store.getState().user.profile?.image?.path).toBe('/old.png');
});

test('a failed photo upload shows no banner if another player has signed in during the upload', async () => {
  vendors.setResult('photoPicker.pick', photo);
  // Nobody signs in during this test. The rejection alone represents the change of player.
  upload.mockRejectedValue(new PlayerChangedError());
  expect(await pressPopupButton(0)).toEqual([]);
  expect(store.getState().user.profile?.image?.path).toBe('/old.png');
});

test('a photo upload fails if the response has no URL and the user record is unavailable', async () => {
  vendors.setResult('photoPicker.pick', photo);
  // Without `publicUrl`, the hook throws a `NoResponseError`, so the outcome depends on the user
  // record.
  upload.mockResolvedValue({});
  jest.spyOn(userService, 'getUser').mockRejectedValueOnce(new Error('down'));
  expect((await pressPopupButton(0)).map(([type]) => type)).toEqual(['error']);
  expect(store.getState().user.profile?.image?.path).toBe('/old.png');
});

test('a photo upload succeeds if the response has no URL but the user record has a new photo', async () => {
  vendors.setResult('photoPicker.pick', photo);
  upload.mockResolvedValue({});
  const user = {_id: 'u1', profile: {image: {path: '/new.png'}}};
  const getUser = jest.spyOn(userService, 'getUser').mockResolvedValue({user});
  expect((await pressPopupButton(0)).map(([type]) => type)).toEqual(['success']);
  expect(store.getState().user.profile?.image?.path).toBe('/new.png');
  // `beforeEach` doesn't reset this spy, so it's removed here to keep the stubbed user out of
  // later tests.
  getUser.mockRestore();
});

test('a photo from the camera is uploaded, replaces the old photo, and is deleted from the device', async () => {
  vendors.setResult('photoPicker.pick', photo);
  expect(await pressPopupButton(1)).toEqual([['success', 'profile.edit.photo.success']]);
  expect(vendors.getCalls('photoPicker.pick')).toEqual([[{from: 'camera', size: 400}]]);
  expect(upload.mock.calls).toEqual([[{photo}]]);
  expect(vendors.getCalls('photoPicker.clean')).toHaveLength(1);
  // The hook dispatches only `path`. The other two fields come from the store.
  expect(store.getState().user.profile?.image).toEqual({
    path: '/new.png',
    status: 'approved',
    visible: 'true',
  });
});

test('a spinner replaces the photo during the upload, and a failed upload shows an error', async () => {
  let fail: (error: Error) => void = () => {};
  // The promise's executor runs immediately, so `fail` already rejects this upload before the
  // button is pressed. Until then, the upload stays pending.
  upload.mockReturnValue(new Promise((_, reject) => (fail = reject)));
  vendors.setResult('photoPicker.pick', photo);
  expect(await pressPopupButton(0)).toEqual([]);
  expect(screen.getByLabelText('Uploading')).toBeOnTheScreen();
  // Without a button, the player can't start a second upload during the first.
  expect(screen.queryByRole('button')).toBeNull();

  await act(async () => fail(new Error('offline')));
  expect(showOverlay.mock.calls.map(([{inputs}]) => Object(inputs).type)).toEqual(['error']);
  expect(screen.getByRole('button')).toBeOnTheScreen();
});
