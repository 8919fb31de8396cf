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

/** What the banners say that were shown after the choice of a button, by its position. */
async function choose(position: number) {
  render(<ProfilePhoto editable height={80} />, {wrapper});
  fireEvent.press(screen.getByRole('button'));
  const popup: PopupProps = Object(showOverlay.mock.lastCall![0].inputs);
  showOverlay.mockClear();
  await act(async () => popup.buttons?.[position]?.onPress?.());
  return showOverlay.mock.calls.map(([{inputs}]) => [
    Object(inputs).type,
    [Object(inputs).i18nKey].flat()[0],
  ]);
}

beforeEach(() => {
  vendors.reset();
  upload.mockReset().mockResolvedValue({publicUrl: '/new.png'});
  store.dispatch(setUser({_id: 'u1', profile: {image: {path: '/old.png', status: 'approved'}}}));
});

const rejecting = (message: string) => () => Promise.reject(new Error(message));
const text = (code: string) => `errorMessaging.${code}.title`;

test.each<[string, number, unknown, string[][]]>([
  ['cancelled at once', 2, photo, []],
  ['cancelled in the library', 0, rejecting(SELECTION_CANCELED), []],
  [
    'that the player lets nobody take',
    1,
    rejecting(PERMISSION_DENIED),
    [['error', text('localErrors.userPermissionsPhotosDenied')]],
  ],
  ["that can't be taken", 1, rejecting('No camera'), [['error', text('localErrors.errorUploadingPhoto')]]],
])('a photo %s leaves the old picture', async (_, button, answer, banners) => {
  vendors.setResult('photoPicker.pick', answer);
  expect(await choose(button)).toEqual(banners);
  expect(upload).not.toHaveBeenCalled();
  expect(vendors.getCalls('photoPicker.clean')).toHaveLength(1);
  expect(store.getState().user.profile?.image?.path).toBe('/old.png');
});

test('what became of a photo is not told to the next player', async () => {
  vendors.setResult('photoPicker.pick', photo);
  upload.mockRejectedValue(new PlayerChangedError());
  expect(await choose(0)).toEqual([]);
  expect(store.getState().user.profile?.image?.path).toBe('/old.png');
});

test('a reply that names no picture leaves the old one, and is no success', async () => {
  vendors.setResult('photoPicker.pick', photo);
  upload.mockResolvedValue({});
  jest.spyOn(userService, 'getUser').mockRejectedValueOnce(new Error('down'));
  expect((await choose(0)).map(([type]) => type)).toEqual(['error']);
  expect(store.getState().user.profile?.image?.path).toBe('/old.png');
});

test('a picture that only the player’s record names is there', async () => {
  vendors.setResult('photoPicker.pick', photo);
  upload.mockResolvedValue({});
  const user = {_id: 'u1', profile: {image: {path: '/new.png'}}};
  const getUser = jest.spyOn(userService, 'getUser').mockResolvedValue({user});
  expect((await choose(0)).map(([type]) => type)).toEqual(['success']);
  expect(store.getState().user.profile?.image?.path).toBe('/new.png');
  getUser.mockRestore();
});

test('a chosen photo is uploaded, takes the place of the old one and leaves no file behind', async () => {
  vendors.setResult('photoPicker.pick', photo);
  expect(await choose(1)).toEqual([['success', 'profile.edit.photo.success']]);
  expect(vendors.getCalls('photoPicker.pick')).toEqual([[{from: 'camera', size: 400}]]);
  expect(upload.mock.calls).toEqual([[{photo}]]);
  expect(vendors.getCalls('photoPicker.clean')).toHaveLength(1);
  expect(store.getState().user.profile?.image).toEqual({
    path: '/new.png',
    status: 'approved',
    visible: 'true',
  });
});

test('while a photo is on its way a spinner stands in, and a failure says so', async () => {
  let fail: (error: Error) => void = () => {};
  upload.mockReturnValue(new Promise((_, reject) => (fail = reject)));
  vendors.setResult('photoPicker.pick', photo);
  expect(await choose(0)).toEqual([]);
  expect(screen.getByLabelText('Uploading')).toBeOnTheScreen();
  expect(screen.queryByRole('button')).toBeNull();

  await act(async () => fail(new Error('offline')));
  expect(showOverlay.mock.calls.map(([{inputs}]) => Object(inputs).type)).toEqual(['error']);
  expect(screen.getByRole('button')).toBeOnTheScreen();
});
