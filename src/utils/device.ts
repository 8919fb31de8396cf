import {hasNotch, isIPhone, readDeviceInfo} from '@/platform/device';
import {getScreenSize} from '@/platform/dimensions';

export type {DeviceInfoRecord} from '@/platform/device';

export const getDeviceInfo = readDeviceInfo;

/** iPhones without a home button, whose screens need room for the bar at the bottom. */
export function isGestureNavigation() {
  const {width, height} = getScreenSize();
  return isIPhone() && Math.max(width, height) >= 812;
}

export const ifGestureNavigation = <Yes, No>(yes: Yes, no: No) => (isGestureNavigation() ? yes : no);

/** Whether a notch or an island reaches into the screen. */
export const isNotched = hasNotch;

export const ifNotched = <Yes, No>(yes: Yes, no: No) => (isNotched() ? yes : no);
