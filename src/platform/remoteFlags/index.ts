import {vendorService} from '../vendor';
import {sdk} from './sdk';

/** As texts: of `true` the usual SDK makes "1" on iPhones. */
export type FlagDefaults = Record<string, string>;

export interface RemoteFlags {
  setMinimumFetchInterval(milliseconds: number): Promise<void>;
  setDefaults(defaults: FlagDefaults): Promise<void>;
  fetchAndActivate(): Promise<void>;
  /** The flag's value as text, its default until a fetch brought another. */
  getText(key: string): string;
}

export const remoteFlags = vendorService<RemoteFlags>('remoteFlags', sdk, {getText: () => ''});
