import type {PermissionStatus} from '../permissions';
import {vendorService} from '../vendor';
import {sdk} from './sdk';

/** Permission to track the player across apps for advertising. Only exists on iOS. */
export interface AppTracking {
  check(): Promise<PermissionStatus>;
  /** Shows the system dialog, unless the permission is blocked. */
  request(): Promise<PermissionStatus>;
}

export const appTracking = vendorService<AppTracking>('appTracking', sdk);
