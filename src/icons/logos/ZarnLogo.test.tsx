/*
 * Checks the hidden device info popup of the logo from the first tap to the copied text. The
 * popup, the clipboard and the device data are mocked, while the store is real and supplies the
 * environment.
 */
import {fireEvent, render, screen} from '@testing-library/react-native';

import {showPopup, type PopupProps} from '@/navigation/messages';
import {clipboard} from '@/platform/clipboard';
import {store} from '@/store';
import {setLastEnvironment} from '@/store/settings';

import {ZarnLogo} from './ZarnLogo';

jest.mock('@/navigation/messages', () => ({showPopup: jest.fn()}));
jest.mock('@/platform/clipboard', () => ({clipboard: {setText: jest.fn()}}));
jest.mock('@/utils/device', () => ({
  getDeviceInfo: async () => ({
    appVersion: '5.2.0',
    appBuildNumber: '77',
    platformVersion: '18.1',
    idfv: 'F00-BA4',
  }),
}));

test('a long press after five taps on the logo shows the device info with a copy button', async () => {
  store.dispatch(setLastEnvironment({environment: 'staging'}));
  render(<ZarnLogo />);
  const logo = screen.getByRole('image');
  const tap = () => fireEvent.press(logo);
  // The popup opens only after getDeviceInfo has resolved, so the helper waits for a microtask
  // before the caller checks anything.
  const longPress = async () => {
    fireEvent(logo, 'longPress');
    await Promise.resolve();
  };

  // Four taps are one too few, so the long press must do nothing.
  for (let taps = 0; taps < 4; taps += 1) tap();
  await longPress();
  expect(showPopup).not.toHaveBeenCalled();

  tap();
  await longPress();
  // A second long press without more taps opens the popup again, which shows that the counter
  // isn't reset.
  await longPress();
  expect(showPopup).toHaveBeenCalledTimes(2);

  const {title, content, buttons}: PopupProps = jest.mocked(showPopup).mock.lastCall![0];
  expect(title).toBe('Device Info');
  expect(content).toBe(
    'Version: 5.2.0\nBuild Number: 77\n        Platform Version: 18.1\n        Device Id: F00-BA4\n        Environment: staging',
  );
  buttons?.find(({text}) => text === 'Copy')?.onPress?.();
  expect(clipboard.setText).toHaveBeenCalledWith(content);
});
