import {Platform} from 'react-native';

import {vendorService} from '../vendor';
import {sdk} from './sdk';

const everywhere = [
  'impactLight',
  'impactMedium',
  'impactHeavy',
  'rigid',
  'soft',
  'notificationSuccess',
  'notificationWarning',
  'notificationError',
] as const;
const onlyIOS = ['selection'] as const;
const onlyAndroid = [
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
  (typeof everywhere)[number] | (typeof onlyIOS)[number] | (typeof onlyAndroid)[number];

/** What the running platform can play; the configuration names one of them by these names. */
export const hapticKinds: readonly HapticKind[] = Platform.select({
  ios: [...everywhere, ...onlyIOS],
  android: [...everywhere, ...onlyAndroid],
  default: [],
});

export interface Haptics {
  /** Nobody waits for it, and devices that can't do it keep still. */
  play(kind: HapticKind): void;
}

export const haptics = vendorService<Haptics>('haptics', sdk);
