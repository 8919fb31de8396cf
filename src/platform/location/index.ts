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

/** The token proves to the backend where the device is; only the service can sign it. */
export type XpointResult = {status: CheckStatus; jwt?: string; errors: unknown[]};

/** The service that says whether players may play for money where they are. Asked in this order. */
export interface Xpoint {
  setSafetyNetKey(key?: string): Promise<void>;
  prepare(clientKey: string): Promise<void>;
  /** Names who is located. */
  login(userId: string): Promise<void>;
  liteCheck(needsFreshLocation: boolean): Promise<XpointResult>;
}

/** Whether the system lets the client know exactly where the device is while it is used. */
export interface LocationPermission {
  check(): Promise<PermissionStatus>;
  /** Shows the system's question, if it may still be asked. */
  request(): Promise<PermissionStatus>;
}

export const xpoint = vendorService<Xpoint>('xpoint', sdk);
export const locationPermission = vendorService<LocationPermission>('locationPermission', permissionSdk);
