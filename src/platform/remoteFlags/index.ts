import {vendorService} from '../vendor';
import {sdk} from './sdk';

export type FlagDefaults = Record<string, string | number | boolean>;

export interface RemoteFlags {
  setMinimumFetchInterval(milliseconds: number): Promise<void>;
  setDefaults(defaults: FlagDefaults): Promise<void>;
  fetchAndActivate(): Promise<void>;
  /** The flag's value as text, its default until a fetch brought another. */
  getText(key: string): string;
}

export const remoteFlags = vendorService<RemoteFlags>('remoteFlags', sdk, {getText: () => ''});
