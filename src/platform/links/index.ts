import {vendorService} from '../vendor';
import {sdk} from './sdk';

export interface Links {
  getInitialURL(): Promise<string | null>;
  canOpen(url: string): Promise<boolean>;
  open(url: string): Promise<void>;
  /** Opens the app's page in the device settings. Rejects in browsers. */
  openSettings(): Promise<void>;
  /** Opens the device's location settings on Android, and the app's settings on iOS. */
  openLocationSettings(): Promise<void>;
  /** Calls the listener with each URL that opens the app while it is running. */
  subscribe(listener: (url: string) => void): () => void;
}

export const links = vendorService<Links>('links', sdk);
