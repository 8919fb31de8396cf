import {vendorService} from '../vendor';
import {sdk} from './sdk';

export type SharedContent = {
  message: string;
  /** As a data address. */
  image?: string;
};

/** The system's list of people and applications that a message can go to. */
export interface ShareSheet {
  /** Ends when the sheet is closed, whether the player shared or not. */
  open(content: SharedContent): Promise<void>;
}

export const shareSheet = vendorService<ShareSheet>('shareSheet', sdk);
