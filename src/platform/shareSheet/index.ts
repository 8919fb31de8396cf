import {vendorService} from '../vendor';
import {sdk} from './sdk';

export type SharedContent = {
  message: string;
  /** A data URL. */
  image?: string;
};

/** The OS's dialog that sends content to people and other apps. */
export interface ShareSheet {
  /** Resolves when the sheet closes, even if the player has shared nothing. */
  open(content: SharedContent): Promise<void>;
}

export const shareSheet = vendorService<ShareSheet>('shareSheet', sdk);
