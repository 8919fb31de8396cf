import {vendorService} from '../vendor';
import {sdk} from './sdk';

export type ReviewRequest = {
  appleAppId: string;
  androidPackageName: string;
  /** The app's web page, which opens if the store can't be opened. */
  fallbackURL?: string;
  /** Shows a dialog inside the app instead of opening the store. If that fails, the store doesn't open either. */
  preferInApp: boolean;
};

export interface StoreReview {
  request(review: ReviewRequest): Promise<void>;
}

export const storeReview = vendorService<StoreReview>('storeReview', sdk);
