import type {PermissionStatus} from '../permissions';
import {vendorService} from '../vendor';
import {sdk} from './sdk';

/** Whether the player lets advertisers follow them from app to app; only iOS asks. */
export interface AppTracking {
  check(): Promise<PermissionStatus>;
  /** Shows the system's question, if it may still be asked. */
  request(): Promise<PermissionStatus>;
}

export const appTracking = vendorService<AppTracking>('appTracking', sdk);
