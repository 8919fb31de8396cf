import {vendorService} from '../vendor';
import {sdk} from './sdk';

/** Values are strings, because the SDK would convert `true` to "1" on iOS. */
export type FlagDefaults = Record<string, string>;

export interface RemoteFlags {
  setMinimumFetchInterval(milliseconds: number): Promise<void>;
  setDefaults(defaults: FlagDefaults): Promise<void>;
  fetchAndActivate(): Promise<void>;
  /** Returns the flag's last fetched value, or its default. */
  getText(key: string): string;
}

export const remoteFlags = vendorService<RemoteFlags>('remoteFlags', sdk, {getText: () => ''});
