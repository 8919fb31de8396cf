import {Platform} from 'react-native';

import {vendorService} from '../vendor';
import {sdk} from './sdk';

const sharedKinds = [
  'impactLight',
  'impactMedium',
  'impactHeavy',
  'rigid',
  'soft',
  'notificationSuccess',
  'notificationWarning',
  'notificationError',
] as const;
const iosKinds = ['selection'] as const;
const androidKinds = [
  'clockTick',
  'contextClick',
  'keyboardPress',
  'keyboardRelease',
  'keyboardTap',
  'longPress',
  'textHandleMove',
  'virtualKey',
  'virtualKeyRelease',
  'effectClick',
  'effectDoubleClick',
  'effectHeavyClick',
  'effectTick',
] as const;

export type HapticKind =
  (typeof sharedKinds)[number] | (typeof iosKinds)[number] | (typeof androidKinds)[number];

/** The effects that this platform supports. The server uses these names to choose the wheel's vibrations. */
export const hapticKinds: readonly HapticKind[] = Platform.select({
  ios: [...sharedKinds, ...iosKinds],
  android: [...sharedKinds, ...androidKinds],
  default: [],
});

export interface Haptics {
  /** Does nothing on devices without haptic feedback. */
  play(kind: HapticKind): void;
}

export const haptics = vendorService<Haptics>('haptics', sdk);
