import {vendorService} from '../vendor';
import {sdk} from './sdk';

export type SharedContent = {
  message: string;
  /** A data URL. */
  image?: string;
};

/** The system's share dialog. */
export interface ShareSheet {
  /** Resolves when the sheet closes, even if nothing was shared. */
  open(content: SharedContent): Promise<void>;
}

export const shareSheet = vendorService<ShareSheet>('shareSheet', sdk);
