import {vendorService} from '../vendor';
import {sdk} from './sdk';

export type SharedContent = {
  message: string;
  /** A data URL. */
  image?: string;
};

/** The system dialog for sharing content with people and other apps. */
export interface ShareSheet {
  /** Resolves when the sheet closes, even if the player hasn't shared anything. */
  open(content: SharedContent): Promise<void>;
}

export const shareSheet = vendorService<ShareSheet>('shareSheet', sdk);
