import {hasNotch, isIPhone, readDeviceInfo} from '@/platform/device';
import {getScreenSize} from '@/platform/dimensions';

export type {DeviceInfoRecord} from '@/platform/device';

export const getDeviceInfo = readDeviceInfo;

/** Returns whether the device is an iPhone with a home indicator instead of a home button. */
export function isGestureNavigation() {
  const {width, height} = getScreenSize();
  return isIPhone() && Math.max(width, height) >= 812;
}

export const ifGestureNavigation = <Yes, No>(yes: Yes, no: No) => (isGestureNavigation() ? yes : no);

/** Returns whether a notch or another cutout covers part of the screen. */
export const isNotched = hasNotch;

export const ifNotched = <Yes, No>(yes: Yes, no: No) => (isNotched() ? yes : no);
