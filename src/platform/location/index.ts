import type {PermissionStatus} from '../permissions';
import {vendorService} from '../vendor';
import {sdk as permissionSdk} from './permission';
import {sdk} from './sdk';

export const CheckStatus = {
  IDLE: 'IDLE',
  WAITING: 'WAITING',
  ALLOWED: 'ALLOWED',
  DENIED: 'DENIED',
} as const;
export type CheckStatus = (typeof CheckStatus)[keyof typeof CheckStatus];

export type XpointResult = {
  status: CheckStatus;
  /** Token that proves the device's location to the backend. */
  jwt?: string;
  errors: unknown[];
};

/** Checks whether players can legally play for money at their location. Call the methods in this order. */
export interface Xpoint {
  setSafetyNetKey(key?: string): Promise<void>;
  prepare(clientKey: string): Promise<void>;
  /** Sets the player whose location is checked. */
  login(userId: string): Promise<void>;
  liteCheck(needsFreshLocation: boolean): Promise<XpointResult>;
}

/** Permission to use the precise location while the app is in use. */
export interface LocationPermission {
  check(): Promise<PermissionStatus>;
  /** Shows the system dialog, unless the permission is blocked. */
  request(): Promise<PermissionStatus>;
}

export const xpoint = vendorService<Xpoint>('xpoint', sdk);
export const locationPermission = vendorService<LocationPermission>('locationPermission', permissionSdk);
