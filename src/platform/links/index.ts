import {vendorService} from '../vendor';
import {sdk} from './sdk';

export interface Links {
  /** The address that launched the client, if one did. */
  getInitialURL(): Promise<string | null>;
  canOpen(url: string): Promise<boolean>;
  open(url: string): Promise<void>;
  /** Shows the client's page in the device's settings; rejects where there is none. */
  openSettings(): Promise<void>;
  /** Shows where all apps are told the place or none, as far as the system leads there. */
  openLocationSettings(): Promise<void>;
  /** Tells the address of every link that the client is opened with while it runs. */
  subscribe(listener: (url: string) => void): () => void;
}

export const links = vendorService<Links>('links', sdk);
